import { screenRoute } from '@shared/screens'

/** Paths that screens open, but that have no screen of their own. */
const CLOSED = [
  '/AddOrganization',
  '/NoticeDetail',
  '/inquirySheet/detail',
  '/partCodeQuery',
  '/searchClient',
  '/searchSession',
]

export const coreScreens = {
  tokenHandOver: screenRoute<{ to?: string; pentid?: string }>('/', () => import('./session/TokenHandOver.vue')),
  myCenter: screenRoute('/index/mycenter', () => import('./mine/MyCenter.vue'), { tab: true, root: true }),

  releaseNotes: screenRoute('/upgradelog', () => import('./mine/ReleaseNotes.vue')),
  updatePassword: screenRoute('/updatePassword', () => import('./mine/UpdatePassword.vue')),
  updateUserInfo: screenRoute('/updateUserInfo', () => import('./mine/UpdateUserInfo.vue')),
  notOpen: { ...screenRoute('/no', () => import('./NotOpen.vue')), alias: CLOSED },
  contact: screenRoute('/contact', () => import('./mine/Contact.vue')),
}
