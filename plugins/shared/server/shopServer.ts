import { leaveForLogin } from '../account/credentials'
import { profile } from '../profile'
import { stored } from '../session/stored'
import { settings } from '../settings'
import { toast } from '../ui/toast'
import { jsonBody } from './body'
import { Refusal, TransportFailure, untold } from './failure'
import { post, type Server } from './request'

export interface ActionReply<Data = unknown> {
  code: number
  msg?: string
  data?: Data
}

interface ReplyRule {
  /** The caller gets the whole reply: always, or when it carries this code. */
  whole?: true | number
  /** A refusal brings no information toast. */
  quiet?: true
  /** What an empty answer says, where it is one. */
  ifEmpty?: object
  /** What to say in place of the server's "查询无结果". */
  noResult?: string
}

const REPLY_RULES: Record<string, ReplyRule> = {
  CG04005: { whole: true },
  // A stored file. For one that does not exist some servers send nothing at all.
  YY05003: { whole: true, ifEmpty: {} },
  YY05009: { whole: true },
  ZJ20001: { whole: true },
  ZJ20002: { whole: true },
  TXCX001: { whole: 1002 },
  JC03008: { quiet: true },
  JC06036: { quiet: true },
  JC09041: { quiet: true },
  JC10019: { quiet: true },
  HY02031: { quiet: true },
  FW02021: { quiet: true },
  TY01020: { quiet: true },
  ZJ03028: { quiet: true },
  WGV03012: { quiet: true },
  FW20001: { noResult: '' },
  FW20004: { noResult: '通用车型: 抱歉,查询无结果' },
  FW20006: { noResult: '替换件: 抱歉,查询无结果' },
}

const UNSPOKEN = '该客户没有关联微信信息'
const LOGIN_LOST = '该用户已被迫下线或非法请求'

const isLoginAction = (action: string) => /^LG00[1-5]$/.test(action)

export const shopServerBase = () => stored.garvioIP.get() ?? settings.shopServerBase

/** Callers are not told whether it was the account or the password that was wrong. */
export const loginRefusalText = (msg?: string | null) =>
  /密码错误|无法找到该账号/.test(msg ?? '') ? '用户名或密码错误' : msg

function spokenText(msg: string | undefined, { quiet, noResult }: ReplyRule) {
  if (!msg || quiet || msg === UNSPOKEN) return ''
  return noResult !== undefined && msg.includes('查询无结果') ? noResult : msg
}

function onEditionRefused() {
  stored.gvToken.empty()
  if (stored.appType.get() === 'plug') return
  setTimeout(leaveForLogin, 1500)
}

export const shopServer: Server<ActionReply> = {
  timeout: 30_000,

  request({ action, data, extra }) {
    const anonymous = isLoginAction(action)
    const gate = anonymous ? '/login' : action === 'LoginOut' ? '/loginOut' : ''
    return {
      url: `${shopServerBase()}/web${gate}?action=${action}`,
      headers: { token: anonymous ? undefined : stored.gvToken.get() },
      body: jsonBody({
        action,
        data,
        extra: extra || location.hash.split('?')[0],
        clienttype: 'app',
        appversion: profile.shopClientVersion,
        sessionid: anonymous ? undefined : stored.loginMess.get()?.OperatorID,
      }),
      ifEmpty: REPLY_RULES[action]?.ifEmpty,
    }
  },

  read(reply, { action }) {
    const rule = REPLY_RULES[action] ?? {}
    if (rule.whole === true || (rule.whole && rule.whole === reply.code)) return reply
    if (reply.code === 0) return reply.data

    // The server writes "null" where it has nothing to say.
    const msg = reply.msg === 'null' ? '' : reply.msg
    const text = spokenText(msg, rule)
    if (text) toast.info(text)
    if (text && action === 'LG002') onEditionRefused()
    throw new Refusal(loginRefusalText(msg), reply)
  },

  onFailure(failure, { action, loading }) {
    const { message } = failure
    // JC06036 leaves every refusal to its caller.
    if (message === LOGIN_LOST && action !== 'JC06036' && profile.onShopLoginLost) {
      toast.failed(message)
      setTimeout(profile.onShopLoginLost, 3000)
    } else if (loading) toast.failed(message || '操作失败')
    else if (failure instanceof TransportFailure) untold(failure)
  },
}

/** Posts one shop-server action. A refusal rejects with a `Refusal` that holds the whole reply. */
export const fetchPost = <Result>(action: string, data: unknown, loading?: boolean, extra?: string) =>
  post<Result>(shopServer, { action, data, loading, extra })
