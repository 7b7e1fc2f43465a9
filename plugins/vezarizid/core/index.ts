import { collectRoutes, startApp } from '@shared/startApp'
import { shopProfile } from './profile'
import { resumeSession } from './session/resumeSession'
import ShopApp from './ShopApp.vue'

startApp({
  profile: shopProfile,
  root: ShopApp,
  routes: collectRoutes(import.meta.glob(['../**/routes.ts', '!../staffory/**'], { eager: true })),
})
resumeSession()
