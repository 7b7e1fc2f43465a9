import { screenRoute } from '@shared/screens'

export const mineScreens = {
  mine: screenRoute('/index/mine', () => import('./Mine.vue'), { tab: true }),
  userInfo: screenRoute('/updateUserInfo', () => import('./UserInfo.vue')),
  userPassword: screenRoute('/updateUserPassword', () => import('./UserPassword.vue')),
  personalSettings: screenRoute('/setInfo', () => import('./PersonalSettings.vue')),
  scanLogin: screenRoute<{ token: string }>('/scanLogin', () => import('./ScanLogin.vue'), { trusted: ['token'] }),
}
