/*
 * Starts the staff app with the routes of all its trades.
 */
import { collectRoutes, startApp } from '@shared/startApp'
import { staffProfile } from './profile'
import { guardStaff } from './session/guards'
import { noteEntries } from './session/offered'
import StaffApp from './StaffApp.vue'

/**
 * The pattern also matches this folder's own `routes.ts`. A new trade joins by having such a file,
 * without being listed here.
 */
const trades = import.meta.glob('../**/routes.ts', { eager: true })

startApp({
  profile: staffProfile,
  root: StaffApp,
  routes: Object.values(trades).flatMap((trade) => noteEntries(collectRoutes({ trade }))),
  fetchLibrary: () => import('../lists/StaffList.vue'),
  guard: guardStaff,
})
