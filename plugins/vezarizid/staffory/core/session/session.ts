import { keptCredentials, leaveForLogin } from '@shared/account/credentials'
import { useStart } from '@shared/account/useStart'
import { nativeBridge } from '@shared/host/nativeBridge'
import { isPlugIn } from '@shared/profile'
import { turnPageToLogin } from '@shared/session/page'
import { userOf } from '../records'
import { webApi } from '../server/webApi'
import { staffStore } from '../staffStore'
import { staffStored } from '../stored'
import { logIn } from './logIn'

/** Every way in ends here, and screens ask for nothing before it has. */
export async function startSession(token: string) {
  staffStored.sfToken.set(token)
  const { IsAgency, ...userInfo } = userOf(await webApi.GetUserPermissions())
  staffStored.userInfo.set(userInfo)
  staffStore.userInfo = { ...userInfo, IsAgency }
}

/** The silent login of a start that is not the host's. */
export const resumeSession = useStart(async () => {
  const credentials = await keptCredentials()
  if (!credentials) return leaveForLogin()
  const token = await logIn(credentials).catch((failure) => {
    nativeBridge.CloseLoading()
    setTimeout(() => isPlugIn() || turnPageToLogin(), 500)
    throw failure
  })
  await startSession(token)
})
