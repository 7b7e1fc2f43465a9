import type { Registration } from '../accountApi'

export const phoneFault = (phone: string) => (/^1[3-9]\d{9}$/.test(phone) ? '' : '手机号格式有误！请重填')

const REQUIRED: [keyof Registration, string][] = [
  ['validNo', '请输入验证码'],
  ['password', '请输入密码'],
  ['clientName', '请输入企业名称'],
  ['master', '请输入负责人姓名'],
  ['province', '请选择省市县'],
]

/** The first thing that is wrong with the form. A code is sent only once all the rest is filled in. */
export function registrationFault(form: Registration, purpose: 'askCode' | 'submit') {
  const missing = REQUIRED.find(([field]) => !form[field] && (field !== 'validNo' || purpose === 'submit'))
  return phoneFault(form.mobile) || (missing?.[1] ?? '')
}
