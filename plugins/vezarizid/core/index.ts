/*
 * Starts the shop app with the routes of all trades, extended by the menu's.
 */
import { collectRoutes, startApp } from '@shared/startApp'
import { watch } from 'vue'
import { withMenuRoutes } from './menus/menuRoutes'
import { shopProfile } from './profile'
import { guardShop } from './session/guards'
import { sessionReady } from './session/sessionState'
import ShopApp from './ShopApp.vue'

/**
 * Matches are loaded eagerly because the routes must be known at the start. The staffory folder is
 * left out.
 */
const trades = import.meta.glob(['../**/routes.ts', '!../staffory/**'], { eager: true })

startApp({
  profile: shopProfile,
  root: ShopApp,
  routes: withMenuRoutes(Object.values(trades).map((trade) => collectRoutes({ trade }))),
  fetchLibrary: () => import('../ui/lists/OtListScreen.vue'),
  guard: guardShop,
})

// Loaded at the first change of the session state only; later changes do not start it again.
watch(sessionReady, async () => (await import('./washMachine')).watchWashMachine(), { once: true })
