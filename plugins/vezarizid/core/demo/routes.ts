import { screenRoute } from '@shared/screens'

// Nothing in the app links to these: they show the library's pieces together.
export default [
  screenRoute('/carListDemo', 'carListDemo', () => import('./CarListDemo.vue')),
  screenRoute('/cardAdd', 'cardAdd', () => import('./CardAdd.vue')),
  screenRoute('/billDemo', 'billDemo', () => import('./BillDemo.vue')),
  screenRoute('/partyDemo', 'partyDemo', () => import('./PartyDemo.vue')),
]
