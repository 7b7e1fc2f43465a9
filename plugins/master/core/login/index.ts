import { screenRoute } from '@shared/screens'
import { startPage } from '@shared/startPage'
import { tradeProfile } from '../profile'
import Login from './Login.vue'
import { reset } from './passwordReset'

startPage({
  // Whatever an earlier launch noted, this page is never a plug-in.
  profile: { ...tradeProfile, launchMode: undefined },
  routes: [
    { path: '/', name: '登录', component: Login },
    screenRoute('/Register', () => import('./Register.vue')),
    {
      path: '/ResetPwd',
      name: '忘记密码',
      component: () => import('@shared/account/login/ResetPwd.vue'),
      props: { reset },
    },
    { path: '/:unknown(.*)*', redirect: '/' },
  ],
})
