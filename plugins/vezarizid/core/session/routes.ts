import { reloginRoute } from '@shared/account/handOver'
import { screenRoute } from '@shared/screens'
import { shopHandOver } from './handOver'

export default [reloginRoute(shopHandOver), screenRoute('/Error', '提示', () => import('./ErrorScreen.vue'))]
