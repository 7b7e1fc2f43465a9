/*
 * Exchanges credentials for a token. The server answers with a list, of which the first entry
 * counts; an empty list or an empty token is refused.
 */
import type { Credentials } from '@shared/account/credentials'
import { Refusal } from '@shared/server/failure'
import { webApi } from '../server/webApi'

/** Resolves with the account's token. */
export async function logIn(credentials: Credentials, loading = false): Promise<string> {
  const token = (await webApi.LoginGV(credentials, loading))[0]?.GvToken
  if (!token) throw new Refusal('')
  return token
}
