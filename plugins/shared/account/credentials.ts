import { protectedStore } from '../host/protectedStore'
import { turnPageToLogin } from '../session/page'
import { stored } from '../session/stored'

export interface Credentials {
  logincode: string
  password: string
}

/** What the index page logs in with, each time it is loaded. */
export async function keptCredentials(): Promise<Credentials | undefined> {
  const logincode = stored.loginName.get()
  const password = await protectedStore.get('loginPassword')
  return logincode && password ? { logincode, password } : undefined
}

export async function keepCredentials({ logincode, password }: Credentials) {
  stored.loginName.set(logincode)
  await protectedStore.set('loginPassword', password)
}

const hasToken = () => !!(stored.gvToken.get() ?? stored.sfToken.get())

/**
 * The apps share one account. A page from the browser's back-forward cache reloads when the account has changed since.
 */
export function reloadOnAccountChange() {
  const account = () => hasToken() && stored.loginName.get()
  let before: ReturnType<typeof account>
  addEventListener('pagehide', () => (before = account()))
  addEventListener('pageshow', ({ persisted }) => persisted && before !== account() && location.reload())
}

/** Goes to the login page. The user chooses the edition again there. */
export function leaveForLogin() {
  stored.ProductVersion.remove()
  turnPageToLogin()
}
