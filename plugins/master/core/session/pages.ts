import * as page from '@shared/session/page'
import { tradeStored } from '../stored'

/** Opens the index page after a login. */
export const turnPage = () => page.turnPageToIndex(`/${tradeStored.to.get() ?? 'index'}`)

/** On the login page the user stays, with what was typed. */
export function turnPageToLogin() {
  if (!isOnLoginPage()) page.turnPageToLogin('/')
}

const isOnLoginPage = () => location.pathname.endsWith('/login.html')
