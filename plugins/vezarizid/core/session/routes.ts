import { reloginRoute } from '@shared/account/handOver'
import { screenRoute } from '@shared/screens'
import { shopHandOver } from './handOver'

export const sessionScreens = {
  errorScreen: screenRoute<{ msg?: string }>('/Error', () => import('./ErrorScreen.vue')),
}

export default [reloginRoute(shopHandOver)]
