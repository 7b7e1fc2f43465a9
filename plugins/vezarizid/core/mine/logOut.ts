import { leaveForLogin } from '@shared/account/credentials'
import { forgetLogins, forgetShopLogin } from '@shared/account/forgetLogins'
import { setStewardOnline } from '@shared/account/steward'
import { nativeBridge } from '@shared/host/nativeBridge'
import { reportUnexpected } from '@shared/server/failure'
import { loginApi } from '@shared/server/shopApi'

/** Ends on the login page, whatever the server answers. */
export async function logOut() {
  setStewardOnline(false)
  import('@shared/chat/imStore').then(({ imStore }) => imStore.logout())
  // The request already holds its token, so the phone can forget the token without waiting for the answer.
  const ended = loginApi.LoginOut().catch(reportUnexpected)
  await forgetLogins()
  nativeBridge.LoginOut()
  await ended
  // The steward's service may have answered meanwhile, and its answer is stored.
  await forgetShopLogin()
  leaveForLogin()
}
