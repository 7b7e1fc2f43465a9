import { forgetLogins } from '@shared/account/forgetLogins'
import { setStewardOnline } from '@shared/account/steward'
import { reportUnexpected } from '@shared/server/failure'
import { loginApi } from '@shared/server/shopApi'
import { leaveSession } from '../session/endSession'

/** Ends on the login page, whether or not any server answers. */
export async function logOut() {
  setStewardOnline(false)
  import('@shared/chat/imStore').then(({ imStore }) => imStore.logout())
  // The request takes the token with it; the phone does not keep it until the answer.
  await Promise.all([loginApi.LoginOut().catch(reportUnexpected), forgetLogins()])
  await leaveSession()
}
