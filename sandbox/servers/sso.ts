import { refuse, route, type Fields } from '../core/http'
import { md5, settings } from '../core/settings'
import { authenticate } from './shop/login'
import { PENT_ID, people, type Person } from './shop/people'

const userOf = ({ ID, loginCode, EmpName, EntName, Mobile }: Person) => ({
  id: ID,
  companyname: EntName,
  authid: ID,
  logincode: loginCode,
  pentid: PENT_ID,
  username: EmpName,
  mobile: Mobile,
})

const accounts = () => people.filter(({ loginCode }) => loginCode)

/** This service keeps passwords of its own; the sandbox lets them be the shop server's. */
const CALLS: Record<string, (fields: Fields) => object | void> = {
  'sso/applogin': ({ logincode, password }) => ({ user: userOf(authenticate(logincode, password)) }),
  'sso/getUserList': () => ({ users: accounts().map(userOf) }),
  'sso/getUser': ({ logincode }) => ({
    users: accounts()
      .filter((one) => one.loginCode === logincode)
      .map(userOf),
  }),
  'sso/modifyPwd': ({ logincode, oldPwd, newPwd }) => void (authenticate(logincode, oldPwd).password = newPwd),
  'sso/modifyUser'({ form }) {
    const { authid, username: EmpName, mobile: Mobile } = JSON.parse(form)
    Object.assign(accounts().find(({ ID }) => ID === authid) ?? refuse('无法找到该账号'), { EmpName, Mobile })
  },
  'v2/sso/getLastVersion': () => ({ files: [{ versionname: '4.56' }] }),
}

for (const [path, call] of Object.entries(CALLS))
  route(
    `/api/${path}`,
    ({ headers: { appkey, nonce, curtime, checksum }, body }) => {
      if (appkey !== settings.ssoAppKey || checksum !== md5(`${settings.ssoMixIn}${nonce}${curtime}`))
        refuse('签名错误')
      return { code: 0, ...call(body) }
    },
    ({ message }) => ({ code: 1, msg: message }),
  )
