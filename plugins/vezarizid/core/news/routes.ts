import { screenRoute } from '@shared/screens'

export default [
  screenRoute('/newsList', () => import('./NewsList.vue')),
  screenRoute('/News', () => import('./NewsDetail.vue')),
  screenRoute('/upgradelog', () => import('./ReleaseNotes.vue')),
]
