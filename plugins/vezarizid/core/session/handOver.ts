import { deviceIdentity } from '@shared/account/deviceIdentity'
import type { HandOver } from '@shared/account/handOver'
import { Refusal } from '@shared/server/failure'
import { loginApi } from '@shared/server/shopApi'
import type { EditionOffer } from '@shared/session/records'
import { storedText } from '@shared/session/storage'
import { stored } from '@shared/session/stored'
import { loginAgin } from './loginAgin'

export const shopHandOver: HandOver<EditionOffer[]> = {
  account: storedText('gv_name'),
  version: storedText('gv_version'),
  password: 'gv_password',
  toPath: storedText('toPath'),
  hasToken: () => !!stored.loginMess.get()?.GvToken,
  dropToken: stored.loginMess.empty,
  logIn: (credentials) => loginApi.LoginGV({ ...credentials, UniqueIdentity: deviceIdentity() }, true),

  async startSession(offers, credentials) {
    const offer = offers.find(({ ProductVersion }) => ProductVersion === shopHandOver.version.get())
    if (!offer) throw new Refusal('该账号未开通此版本')
    await loginAgin(offer, credentials)
  },
}
