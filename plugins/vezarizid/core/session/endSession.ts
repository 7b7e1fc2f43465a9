import { leaveForLogin } from '@shared/account/credentials'
import { forgetShopLogin } from '@shared/account/forgetLogins'
import { nativeBridge } from '@shared/host/nativeBridge'
import { isPlugIn } from '@shared/profile'
import { SHOP_RECORDS } from '@shared/session/lifetimes'
import { forgetStored } from '@shared/session/storage'
import { stored } from '@shared/session/stored'
import { shopStored } from '../stored'

/** After a login of another account, perhaps in the employee app, nothing of the former session is shown or used. */
export function forgetFormerAccount() {
  const former = shopStored.sessionAccount.get()
  if (!former || former === stored.loginName.get()) return
  forgetStored(SHOP_RECORDS)
}

/** The login was taken over. As a plug-in the app only drops the token: the session is the host's. */
export async function forceLogOut() {
  stored.gvToken.empty()
  if (isPlugIn()) return
  await forgetShopLogin()
  nativeBridge.LoginOut()
  leaveForLogin()
}
