import { screenRoute } from '@shared/screens'

// Nothing links to these two: they show the library's pieces together.
export default [
  screenRoute('/carListDemo', 'carListDemo', () => import('./CarListDemo.vue')),
  screenRoute('/cardAdd', 'cardAdd', () => import('./CardAdd.vue')),
]
