import { screenRoute } from '@shared/screens'

/** Paths that screens open, but that have no screen of their own. */
const CLOSED = ['/AddOrganization', '/NoticeDetail', '/inquirySheet/detail', '/partCodeQuery', '/searchClient']

export default [
  screenRoute('/', () => import('./session/TokenHandOver.vue')),
  screenRoute('/index/mycenter', () => import('./mine/MyCenter.vue'), { tab: true, root: true }),

  screenRoute('/upgradelog', () => import('./mine/ReleaseNotes.vue')),
  screenRoute('/updatePassword', () => import('./mine/UpdatePassword.vue')),
  screenRoute('/updateUserInfo', () => import('./mine/UpdateUserInfo.vue')),
  screenRoute('/contact', () => import('./mine/Contact.vue')),

  { ...screenRoute('/no', () => import('./NotOpen.vue')), alias: CLOSED },
  ...['/mall/myOrder', '/xbj/xjOrder'].map((path) => ({ path, redirect: '/orderList' })),
]
