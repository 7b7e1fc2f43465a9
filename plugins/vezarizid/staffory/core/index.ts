import { collectRoutes, startApp } from '@shared/startApp'
import { staffProfile } from './profile'
import { guardStaff } from './session/guards'
import StaffApp from './StaffApp.vue'

startApp({
  profile: staffProfile,
  root: StaffApp,
  routes: collectRoutes(import.meta.glob('../**/routes.ts', { eager: true })),
  fetchLibrary: () => import('../lists/StaffList.vue'),
  guard: guardStaff,
})
