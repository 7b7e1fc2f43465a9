import { protectedStore } from '@shared/host/protectedStore'
import { loginApi } from '@shared/server/shopApi'
import { stored } from '@shared/session/stored'
import { deviceIdentity } from './deviceIdentity'
import { loginAgin } from './loginAgin'

/** The silent login of a standalone start. */
export async function resumeSession() {
  const [logincode, password] = [stored.loginName.get(), await protectedStore.get('loginPassword')]
  if (!logincode || !password) return
  const offers = await loginApi.LoginGV({ logincode, password, UniqueIdentity: deviceIdentity() })
  const offer =
    offers.length === 1
      ? offers[0]
      : offers.find(({ ProductVersion }) => ProductVersion === stored.ProductVersion.get())
  if (offer) await loginAgin(offer)
}
