import { reloginRoute } from '@shared/account/handOver'
import { screenRoute } from '@shared/screens'
import { staffHandOver } from './session/handOver'

export default [
  { path: '/', redirect: '/index' },
  { ...screenRoute('/index', '首页', () => import('./home/Home.vue')), alias: '/index/work' },
  reloginRoute(staffHandOver),
  screenRoute('/operatorindex', 'operatorPicker', async () => (await import('./operatorPicker')).operatorPicker),
]
