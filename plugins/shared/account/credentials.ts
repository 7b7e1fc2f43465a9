import { protectedStore } from '../host/protectedStore'
import { turnPageToLogin } from '../session/page'
import { textsOf } from '../session/storage'
import { stored } from '../session/stored'

export interface Credentials {
  logincode: string
  password: string
}

/** What the index page logs in with, each time it is loaded. */
export async function keptCredentials(): Promise<Credentials | undefined> {
  const [logincode, password] = [stored.loginName.get(), await protectedStore.get('loginPassword')]
  return logincode && password ? { logincode, password } : undefined
}

export async function keepCredentials({ logincode, password }: Credentials) {
  stored.loginName.set(logincode)
  await protectedStore.set('loginPassword', password)
}

/** The stored keys that say whom a page works for. */
interface Identity {
  owner: readonly string[]
  /** Without any of them, nobody is logged in. */
  tokens: readonly string[]
}

const SHARED_ACCOUNT: Identity = { owner: ['loginName'], tokens: ['gvToken', 'sfToken'] }

/**
 * Reloads the page when someone else has logged in, or the user has logged out, in another tab or while the browser kept
 * this page frozen. It would otherwise go on with one person's screens and another's token.
 */
export function reloadOnAccountChange({ owner, tokens }: Identity = SHARED_ACCOUNT) {
  const account = () => textsOf(tokens) && textsOf(owner)
  let before: ReturnType<typeof account>
  addEventListener('pagehide', () => (before = account()))
  addEventListener('pageshow', ({ persisted }) => persisted && before !== account() && location.reload())

  addEventListener('storage', ({ key, oldValue, newValue }) => {
    if (!key || !oldValue || oldValue === newValue) return
    if (owner.includes(key) || (tokens.includes(key) && !textsOf(tokens))) location.reload()
  })
}

/** Gives way to the login page, after which the edition is chosen anew. */
export function leaveForLogin() {
  stored.ProductVersion.remove()
  turnPageToLogin()
}
