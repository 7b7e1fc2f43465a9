import { collectRoutes, startApp } from '@shared/startApp'
import { withMenuRoutes } from './home/menuRoutes'
import { staffProfile } from './profile'
import { guardStaff } from './session/guards'
import StaffApp from './StaffApp.vue'

startApp({
  profile: staffProfile,
  root: StaffApp,
  routes: withMenuRoutes(collectRoutes(import.meta.glob('../**/routes.ts', { eager: true }))),
  guard: guardStaff,
})
