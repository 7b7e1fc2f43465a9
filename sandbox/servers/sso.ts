/*
 * Registers the sign-on calls under `/api/`, all behind one signature check. The checksum is the
 * MD5 of the mix-in, nonce and time joined in that order. An accepted call has its result spread
 * beside `code: 0`, and an error is answered as code 1 with its message.
 */
import { type Fields, refuse, route } from '../core/http'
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

/** This service keeps passwords of its own; the sandbox lets them be the shop server's. */
const CALLS: Record<string, (fields: Fields) => object> = {
  'sso/applogin': ({ logincode, password }) => ({ user: userOf(authenticate(logincode, password)) }),
  'sso/getUserList': () => ({ users: people.filter(({ loginCode }) => loginCode).map(userOf) }),
  'v2/sso/getLastVersion': () => ({ files: [{ versionname: '4.56' }] }),
}

for (const [path, call] of Object.entries(CALLS))
  route(
    `/api/${path}`,
    ({ headers: { appkey, nonce, curtime, checksum }, body }) => {
      // `refuse` throws, so neither a wrong key nor a wrong checksum gets as far as `call(body)`.
      if (appkey !== settings.ssoAppKey || checksum !== md5(`${settings.ssoMixIn}${nonce}${curtime}`))
        refuse('签名错误')
      return { code: 0, ...call(body) }
    },
    ({ message }) => ({ code: 1, msg: message }),
  )
