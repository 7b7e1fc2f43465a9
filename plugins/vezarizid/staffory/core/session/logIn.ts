import type { Credentials } from '@shared/account/credentials'
import { Refusal } from '@shared/server/failure'
import { webApi } from '../server/webApi'
import { staffStored } from '../stored'

/** Resolves with the account's token. What another account has left is removed first, even if the login then fails. */
export async function logIn(credentials: Credentials, loading = false): Promise<string> {
  if (staffStored.sfAccount.get() !== credentials.logincode) {
    staffStored.sfToken.remove()
    if (staffStored.userInfo.get()?.UserID) staffStored.userInfo.remove()
  }
  const token = (await webApi.LoginGV(credentials, loading))[0]?.GvToken
  if (!token) throw new Refusal('')
  return token
}
