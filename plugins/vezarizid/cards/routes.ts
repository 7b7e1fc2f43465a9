import { screenRoute } from '@shared/screens'

export default [
  screenRoute('/CardSelector', () => import('./CardSelector.vue')),
  screenRoute('/CardQuery', () => import('./CardQuery.vue')),
]
