import { screenRoute } from '@shared/screens'

export default [
  screenRoute('/index/mine', () => import('./Mine.vue'), { tab: true }),
  screenRoute('/updateUserInfo', () => import('./UserInfo.vue')),
  screenRoute('/updateUserPassword', () => import('./UserPassword.vue')),
  screenRoute('/setInfo', () => import('./PersonalSettings.vue')),
  screenRoute('/scanLogin', () => import('./ScanLogin.vue')),
]
