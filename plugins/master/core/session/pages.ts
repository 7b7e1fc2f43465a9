import * as page from '@shared/session/page'
import { reportUnexpected } from '@shared/server/failure'
import { tradeStored } from '../stored'

/** Opens the index page after a login. */
export const turnPage = () => page.turnPageToIndex(`/${tradeStored.to.get() ?? 'index'}`)

/** On the login page the user stays, with what was typed. */
export function turnPageToLogin() {
  if (!isOnLoginPage()) page.turnPageToLogin('/')
}

const isOnLoginPage = () => location.pathname.endsWith('/login.html')

let opening: Promise<unknown> | undefined

/** Leads a user who has no current company to the choice of one. Several requests may ask for it at once. */
export function turnToCompanies() {
  if (isOnLoginPage()) return
  opening ??= import('./companyChoice')
    .then(({ openCompanies }) => openCompanies())
    .catch(reportUnexpected)
    .finally(() => (opening = undefined))
}
