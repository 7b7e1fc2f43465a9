import { reportUnexpected } from '@shared/server/failure'
import { collectRoutes, startApp } from '@shared/startApp'
import { tradeProfile } from './profile'
import { HAND_OVER_PATH, sessionGuard } from './session/tokenHandOver'
import { getUserInfo } from './session/user'
import TradeApp from './TradeApp.vue'

startApp({
  profile: tradeProfile,
  root: TradeApp,
  routes: collectRoutes(import.meta.glob('../**/routes.ts', { eager: true })),
  fetchLibrary: () => import('@shared/ui/lists/OtScrollView.vue'),
  guard(router) {
    router.beforeEach(sessionGuard)
    // A reload may land on any screen; the session starts all the same.
    const started = router.afterEach(({ path }, _from, failure) => {
      started()
      if (!failure && path !== HAND_OVER_PATH) getUserInfo().catch(reportUnexpected)
    })
  },
})
