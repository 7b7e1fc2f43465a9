import { sameId } from '@shared/helpers/records'
import { Refusal, reportUnexpected } from '@shared/server/failure'
import type { NavigationGuard } from 'vue-router'
import { accountApi } from '../accountApi'
import { tradeStored } from '../stored'
import { tradeStore } from '../tradeStore'
import { chooseCompany, forgetOffers } from './company'
import { turnPageToLogin } from './pages'
import { openSession } from './session'
import { getUserInfo } from './user'

export const HAND_OVER_PATH = '/'

let handedToken: string | undefined

/** Takes a handed token out of the address before the history or the page stack can keep it. Others need a login. */
export const sessionGuard: NavigationGuard = ({ path, query: { token, ...query } }) => {
  if (token !== undefined) {
    handedToken = typeof token === 'string' ? token : undefined
    return { path: HAND_OVER_PATH, query, replace: true }
  }
  if (path === HAND_OVER_PATH || (path !== '/login' && tradeStored.token.get())) return
  turnPageToLogin()
  return false
}

/** What the hand-over screen was opened with; what is missing is taken from the stored session. */
export function takeCredentials(handedPentid?: string) {
  const token = handedToken || tradeStored.token.get()
  const pentid = handedPentid || tradeStored.pentid.get()
  handedToken = undefined
  return token && pentid ? { token, pentid } : undefined
}

/** The stored session stays as it is until the server has confirmed the token. */
export async function adoptToken(credentials: { token: string; pentid: string }, to: string) {
  const reply = await accountApi.getTokenInfo(credentials)
  const owner = reply.token ?? reply.data?.token
  if (!owner) throw new Refusal('登录已失效，请重新登录')

  const { userId, clientId } = owner
  await openSession({ token: credentials.token, userId })
  tradeStore.updateUserInfo()
  if (clientId) {
    if (!sameId(clientId, tradeStored.clientid.get())) forgetOffers()
    tradeStored.clientid.set(String(clientId))
    tradeStored.lastClientOf(userId).set(String(clientId))
  }
  const companyChosen = chooseCompany(clientId).catch(reportUnexpected)
  if (to !== 'vavivave') await getUserInfo()
  return { companyChosen }
}
