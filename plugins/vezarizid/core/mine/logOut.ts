import { setStewardOnline } from '@shared/account/steward'
import { reportUnexpected } from '@shared/server/failure'
import { loginApi } from '@shared/server/shopApi'
import { forgetOperator, leaveSession } from '../session/endSession'

/** Ends on the login page, whether or not any server answers. */
export async function logOut() {
  setStewardOnline(false)
  import('@shared/chat/imStore').then(({ imStore }) => imStore.logout())
  await forgetOperator()
  await loginApi.LoginOut().catch(reportUnexpected)
  leaveSession()
}
