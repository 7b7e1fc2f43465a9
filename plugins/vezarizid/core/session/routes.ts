import { reloginRoute } from '@shared/account/handOver'
import { screenRoute } from '@shared/screens'
import { shopHandOver } from './handOver'

export default [reloginRoute(shopHandOver), screenRoute('/Error', () => import('./ErrorScreen.vue'))]
