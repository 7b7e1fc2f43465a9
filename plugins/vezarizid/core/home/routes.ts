import { screenRoute } from '@shared/screens'

export default [
  { path: '/', redirect: '/index/work' },
  { path: '/index', redirect: '/index/work' },
  screenRoute('/index/work', '工作台', () => import('./Home.vue'), { tab: true }),
]
