import { screenRoute } from '@shared/screens'

// These screens show the library's pieces together. Nothing in the app links to them.
export const demoScreens = {
  carListDemo: screenRoute('/carListDemo', () => import('./CarListDemo.vue'), { addressFunCodes: [2070] }),
  cardAdd: screenRoute('/cardAdd', () => import('./CardAdd.vue')),
}
