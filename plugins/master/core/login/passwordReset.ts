import type { PasswordReset } from '@shared/account/login/loginPage'
import { RequestFailure, untold } from '@shared/server/failure'
import { accountApi } from '../accountApi'

export const reset: PasswordReset = {
  phoneOnly: true,
  texts: { title: '忘记密码', noPhone: '', incomplete: '请输入必填项' },
  getShortMsg: ({ mobile }) =>
    accountApi.getShortMsg({ mobile }).catch(() => Promise.reject(untold(new RequestFailure('发送失败')))),
  checkMsgCode: ({ mobile, code }) => accountApi.checkMsgCode({ mobile, code }),
  setPwd: ({ mobile, code, pass }) => accountApi.setPwd({ mobile, code, pass }),
}
