import { screenRoute } from '@shared/screens'
import type { Notice, NoticeHead } from './news'

export const newsScreens = {
  newsList: screenRoute('/newsList', () => import('./NewsList.vue')),
  newsDetail: screenRoute<{ info: Notice; noticeId: NoticeHead['id'] }>('/News', () => import('./NewsDetail.vue')),
  releaseNotes: screenRoute('/upgradelog', () => import('./ReleaseNotes.vue')),
}
