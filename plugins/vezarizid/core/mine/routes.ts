import { screenRoute } from '@shared/screens'

export default [
  screenRoute('/index/mine', '我的', () => import('./Mine.vue'), { tab: true }),
  screenRoute('/updateUserInfo', '个人信息', () => import('./UserInfo.vue')),
  screenRoute('/updateUserPassword', '修改密码', () => import('./UserPassword.vue')),
  screenRoute('/setInfo', '个人设置', () => import('./PersonalSettings.vue')),
  screenRoute('/scanLogin', '扫码登录', () => import('./ScanLogin.vue')),
]
