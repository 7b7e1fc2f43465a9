import type { Credentials } from '../account/credentials'
import { base64 } from '../helpers/base64'
import { md5 } from '../helpers/md5'
import { turnPageToLogin } from '../session/page'
import type { SupplyPerson } from '../session/records'
import { stored } from '../session/stored'
import { toast } from '../ui/toast'
import { type Body, jsonBody } from './body'
import { Refusal } from './failure'
import { post, type Server } from './request'

interface SupplyReply {
  code: number
  msg?: string
  data?: unknown
  outData?: unknown
}

const Code = { refused: -200, refusedQuietly: -1000, loggedInElsewhere: -2000 }
const UNSIGNED = 'jc001'
const ORDER_FOR_CUSTOMER = '002001011'

export function addressOf(action: string) {
  const base = stored.operatorbaseinfo.get()?.MainOutUrl
  if (!base) throw new Refusal('错误:供应链地址未配置')
  return `${base}/Service/Handler.ashx?action=${action}`
}

export function signature(action: string, token?: string) {
  if (!token || action === UNSIGNED) return {}
  const Timestamp = Date.now()
  return { token, Timestamp, checkcode: md5(token + Timestamp + action).toUpperCase(), action }
}

/** The one sentence for the user, out of a message with several kinds of line break. */
function headline(msg: string) {
  const [, after] = msg.split('<br>')[0]!.split('</br>')
  return after?.split('<br/>')[0] ?? msg.replace(/<\/?br\/?>/g, ' ')
}

/** A call without data is sent without a text, too: not even `{}`. */
const NO_BODY: Body = { ...jsonBody({}), encode: () => '' }

/** The company's supply-chain server. Any other code is a soft answer, which the caller judges. */
export const supplyServer: Server<SupplyReply> = {
  timeout: 10_000,
  request: ({ action, data }) => ({
    url: addressOf(action),
    headers: signature(action, stored.gylToken.get()),
    body: data === undefined ? NO_BODY : jsonBody(data),
  }),
  read(reply) {
    const { code, msg, data, outData } = reply
    if (code === Code.loggedInElsewhere) {
      toast.info('账号已在其他设备登录,请重新登录')
      setTimeout(() => turnPageToLogin(), 1500)
      throw new Refusal('', reply)
    }
    if (code === Code.refused) toast.info(headline(msg ?? ''))
    if (code === Code.refused || code === Code.refusedQuietly) throw new Refusal(msg, reply)
    return data && outData ? reply : data || outData || msg || {}
  },
  onFailure({ message }, { loading }) {
    if (loading && message) toast.failed(message)
  },
}

const loginGate: Server<SupplyReply> = {
  request: ({ action, data }) => ({ url: addressOf(action), headers: { action }, body: jsonBody(data) }),
  read(reply) {
    if (reply.code !== 0) throw new Refusal(reply.msg, reply)
    return reply.msg
  },
}

async function getGYLPersonInfo() {
  stored.gylUserInfo.set(await post<SupplyPerson>(supplyServer, { action: 'JK025', data: undefined }))
}

async function checkDaiKeRight() {
  stored.daikeright.set('0')
  const held = await post<string[]>(supplyServer, { action: 'JK030', data: { innerCode: ORDER_FOR_CUSTOMER } })
  if (held[0] === ORDER_FOR_CUSTOMER) stored.daikeright.set('1')
}

/** The supply-chain login. It says nothing when it fails: the entries that need it just stay hidden. */
export async function formLogin({ logincode, password }: Credentials) {
  const data = {
    loginCode: logincode,
    isForceLogin: true,
    passWord: base64.encode(password),
    authCode: '',
    rememberPwd: 1,
    issupplier: 1,
    isclient: 1,
    loginType: 'app',
  }
  stored.gylToken.set(await post<string>(loginGate, { action: 'JK001', data }))
  await Promise.all([getGYLPersonInfo(), checkDaiKeRight()])
}
