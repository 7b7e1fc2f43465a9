import { screenRoute } from '@shared/screens'

// Nothing in the app links to these: they show the library's pieces together.
export default [
  screenRoute('/carListDemo', () => import('./CarListDemo.vue')),
  screenRoute('/cardAdd', () => import('./CardAdd.vue')),
  screenRoute('/billDemo', () => import('./BillDemo.vue')),
  screenRoute('/partyDemo', () => import('./PartyDemo.vue')),
]
