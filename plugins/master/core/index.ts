import { mallScreens } from '@trade/mall/routes'
import { samePath } from '@shared/screens'
import { isByAddress } from '@shared/screens/pageStack'
import { reportUnexpected } from '@shared/server/failure'
import { collectRoutes, startApp } from '@shared/startApp'
import type { NavigationGuard } from 'vue-router'
import { tradeProfile } from './profile'
import { coreScreens } from './routes'
import { HAND_OVER_PATH, sessionGuard } from './session/tokenHandOver'
import { getUserInfo } from './session/user'
import TradeApp from './TradeApp.vue'
import { tradeStore } from './tradeStore'

/** Where the trading part is closed, its screens open by no address. */
const mallGuard: NavigationGuard = (to) => {
  const isMall = Object.values(mallScreens).some(({ path }) => samePath(path, to.path))
  if (isMall && tradeStore.flagClosePtv && isByAddress(to)) return coreScreens.notOpen.path
}

startApp({
  profile: tradeProfile,
  root: TradeApp,
  routes: collectRoutes(import.meta.glob('../**/routes.ts', { eager: true })),
  fetchLibrary: () => import('@shared/ui/lists/OtScrollView.vue'),
  guard(router) {
    router.beforeEach(sessionGuard)
    router.beforeEach(mallGuard)
    // A reload may land on any screen; the session starts all the same.
    const started = router.afterEach(({ path }, _from, failure) => {
      started()
      if (!failure && path !== HAND_OVER_PATH) getUserInfo().catch(reportUnexpected)
    })
  },
})
