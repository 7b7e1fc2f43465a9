import { screenRoute } from '@shared/screens'
import { startPage } from '@shared/startPage'
import { tradeProfile } from '../profile'
import Login from './Login.vue'

startPage({
  // Whatever an earlier launch noted, this page is never a plug-in.
  profile: { ...tradeProfile, launchMode: undefined },
  routes: [
    { path: '/', name: '登录', component: Login },
    screenRoute('/Register', '注册', () => import('./Register.vue')),
    screenRoute('/ResetPwd', '忘记密码', () => import('./ResetPwd.vue')),
    { path: '/:unknown(.*)*', redirect: '/' },
  ],
})
