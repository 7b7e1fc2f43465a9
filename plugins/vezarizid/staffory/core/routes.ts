/*
 * Gives the routes of the home, of the renewed login and of the picker of people. The home also
 * answers to `VISIT_HOME`, so a look at another company uses the same component under a second
 * path.
 */
import { reloginRoute } from '@shared/account/handOver'
import { screenRoute } from '@shared/screens'
import Home from './home/Home.vue'
import type { PickedUser } from './records'
import { staffHandOver } from './session/handOver'
import { VISIT_HOME } from './staffStore'

/**
 * The picker is imported only when its screen is opened.
 */
export const coreScreens = {
  operatorindex: screenRoute<object, { item: PickedUser }>(
    '/operatorindex',
    async () => (await import('./operatorPicker')).operatorPicker,
  ),
}

export default [
  { path: '/', redirect: '/index' },
  // Not lazy, so that the login page fetches it ahead.
  { path: '/index', alias: VISIT_HOME, name: 'index', component: Home },
  reloginRoute(staffHandOver),
]
