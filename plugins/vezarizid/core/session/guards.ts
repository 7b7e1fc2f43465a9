import { reloadOnAccountChange } from '@shared/account/credentials'
import { handOverGuard, RELOGIN_PATH } from '@shared/account/handOver'
import { brandingGuard, isStandalone, standaloneGuard } from '@shared/account/launchGuards'
import { samePath } from '@shared/screens'
import { isByAddress } from '@shared/screens/pageStack'
import { getUserRight, Right } from '@shared/session/rights'
import { type NavigationGuard, type RouteLocationNormalized, type Router, START_LOCATION } from 'vue-router'
import { appConfig } from '../appConfig'
import { homeScreens } from '../home/routes'
import { scanGuard } from '../scans/scanGuards'
import { forgetFormerAccount } from './endSession'
import { shopHandOver } from './handOver'
import { takeUpSession } from './loginAgin'
import { resumeSession } from './resumeSession'
import { sessionReady, untilSessionReady } from './sessionState'

/** Only a page that begins with the home logs in again. Any other goes on with the session it had, if that still stands. */
const startSession = ({ path }: RouteLocationNormalized) =>
  samePath(path, homeScreens.home.path) || !shopHandOver.hasToken() ? resumeSession.run() : takeUpSession()

/** Screens wait for a new login. A request with the old token would look as if somebody had taken the login over. */
const sessionGuard: NavigationGuard = async (to, from) => {
  if (samePath(to.path, RELOGIN_PATH)) return
  // A plug-in that is reloaded away from its launch address goes on with its session, too.
  if (!isStandalone() && from === START_LOCATION && !sessionReady.value) {
    if (!shopHandOver.hasToken()) return RELOGIN_PATH
    takeUpSession()
  }
  const waitsByItself = samePath(to.path, homeScreens.home.path) && !to.query.carcode && !to.query.cancelcode
  if (!waitsByItself) await untilSessionReady()
}

const judgeRight: NavigationGuard = (to) => {
  const { funCode, addressFunCodes = [] } = to.meta
  const accepted = funCode ? [funCode] : isByAddress(to) ? addressFunCodes : []
  return !accepted.length || accepted.some((code) => getUserRight(code, Right.open)) || '/Error'
}

export function guardShop(router: Router) {
  forgetFormerAccount()
  reloadOnAccountChange()
  const guards = [
    brandingGuard,
    handOverGuard(shopHandOver),
    standaloneGuard(appConfig.appVersion, startSession),
    sessionGuard,
    judgeRight,
    scanGuard,
  ]
  for (const guard of guards) router.beforeEach(guard)
}
