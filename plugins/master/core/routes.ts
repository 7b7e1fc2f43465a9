import { screenRoute } from '@shared/screens'
import Workbench from './work/Workbench.vue'

const rootTab = { tab: true, root: true }

/** Paths that screens open, but that have no screen of their own. */
const CLOSED = ['/AddOrganization', '/NoticeDetail', '/inquirySheet/detail', '/partCodeQuery', '/searchClient']

export default [
  screenRoute('/', () => import('./session/TokenHandOver.vue')),
  { path: '/index', redirect: '/index/work' },
  // Not lazy: as one of the page's own files, it is fetched while the user types the password.
  { path: '/index/work', component: Workbench, meta: rootTab },
  screenRoute('/index/mycenter', () => import('./mine/MyCenter.vue'), rootTab),

  screenRoute('/upgradelog', () => import('./mine/ReleaseNotes.vue')),
  screenRoute('/updatePassword', () => import('./mine/UpdatePassword.vue')),
  screenRoute('/updateUserInfo', () => import('./mine/UpdateUserInfo.vue')),
  screenRoute('/contact', () => import('./mine/Contact.vue')),

  { ...screenRoute('/no', () => import('./NotOpen.vue')), alias: CLOSED },
  ...['/mall/myOrder', '/xbj/xjOrder'].map((path) => ({ path, redirect: '/orderList' })),
]
