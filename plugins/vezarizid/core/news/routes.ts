import { screenRoute } from '@shared/screens'

export default [
  screenRoute('/newsList', '新闻公告', () => import('./NewsList.vue')),
  screenRoute('/News', '公告详情', () => import('./NewsDetail.vue')),
  screenRoute('/upgradelog', '升级日志', () => import('./ReleaseNotes.vue')),
]
