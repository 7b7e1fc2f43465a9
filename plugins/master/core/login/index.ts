import type { PasswordReset } from '@shared/account/login/loginPage'
import { screenRoute } from '@shared/screens'
import { RequestFailure } from '@shared/server/failure'
import { startPage } from '@shared/startPage'
import { toast } from '@shared/ui/toast'
import { accountApi } from '../accountApi'
import { tradeProfile } from '../profile'
import Login from './Login.vue'

const reset: PasswordReset = {
  phoneOnly: true,
  texts: { title: '忘记密码', noPhone: '', incomplete: '请输入必填项' },
  say: toast.atBottom,
  getShortMsg: ({ mobile }) =>
    accountApi.getShortMsg({ mobile }).catch(() => {
      toast.atBottom('发送失败')
      throw new RequestFailure('发送失败')
    }),
  checkMsgCode: ({ mobile, code }) => accountApi.checkMsgCode({ mobile, code }),
  setPwd: ({ mobile, code, pass }) => accountApi.setPwd({ mobile, code, pass }),
}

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
