import { md5 } from '@shared/helpers/md5'
import { type Body, FORM_TYPE, formBody, jsonBody } from '@shared/server/body'
import { Refusal, TransportFailure, untold } from '@shared/server/failure'
import type { Call, Server, WireRequest } from '@shared/server/request'
import { newNonce, signedKey } from '@shared/server/signatures'
import type { RelayReply } from '@shared/server/stewardServers'
import { settings } from '@shared/settings'
import { toast } from '@shared/ui/toast'
import { turnPageToLogin } from '../session/pages'
import { tradeStored } from '../stored'

export interface PartsReply<Data = unknown> {
  code: number
  msg?: string
  data: Data
}

export interface PagedReply<Row> extends PartsReply {
  /** Read it with `recordsOf`: without entries a server may leave any of it out. */
  page?: { records?: Row[] | null; total?: number } | null
}

export interface EpcReply<Data = unknown> {
  success?: boolean
  statusCode?: number
  message?: string
  desc?: string
  data: Data
}

type Reply = Partial<PartsReply & EpcReply>

const TOKEN_FREE_PATHS = ['v1/client/login/login', 'v1/client/login/notShiro/login', 'v1/client/user/notShiro/insert']

const JSON_BODY_PATHS = [
  'v1/client/bill/insert',
  'v1/client/clock/insert',
  'v1/client/operateSetting/insert',
  'v1/client/operateSetting/update',
  '/v1/client/company/insert',
  '/v1/client/company/update',
  '/v1/client/goods/queryAll',
  '/v1/api/mall/floor/selectAll',
  '/v1/api/mall/brand/getBrand',
]

/** A path may be asked for without the slash that it is listed with. */
const isListed = (paths: string[], path: string) => paths.some((listed) => listed.includes(path))

const session = () => ({ token: tradeStored.token.get(), clientid: tradeStored.clientid.get() })

function signedHeaders() {
  const { appKey, currTime, checkSum } = signedKey()
  return { appKey, dataTime: currTime, checkCode: checkSum.toUpperCase() }
}

/** These two read the refusal out of a reply. Undefined if there is none. */
const partsRefusal =
  (...successCodes: number[]) =>
  ({ code = 0, msg }: Reply) => {
    if (successCodes.includes(code)) return
    return code === 500 ? '内部服务器错误' : (msg ?? '')
  }

const epcRefusal = ({ success, statusCode, message }: Reply) =>
  (success ?? true) === true && (statusCode ?? 1) === 1 ? undefined : (message ?? '')

interface ClientOptions {
  timeout?: number
  headers?: (call: Call) => WireRequest['headers']
  body?: (data: unknown, path: string) => Body
  refusal: (reply: Reply) => string | undefined
  result?: (reply: Reply, path: string) => unknown
  /** A refusal brings no toast. */
  quiet?: true
  /** The server has two ways of saying that the login is lost. */
  on401?: LoginLost
  onInvalidToken?: LoginLost
}

/** Open the login page, or reject quietly with `{ isLogin: false }` as the reply. Absent: a refusal like any other. */
type LoginLost = 'leave' | 'report'

/** Describes one way of speaking to the parts-trading server. */
function client(options: ClientOptions): Server<Reply> {
  const { timeout = 10_000, headers = session, body = formBody, refusal, result, quiet } = options
  return {
    timeout,
    request: (call) => ({
      url: settings.partsServerBase + call.action,
      headers: { ClientType: 'app', ...headers(call) },
      body: body(call.data, call.action),
    }),
    read(reply, { action }) {
      const message = refusal(reply)
      if (message === undefined) return result ? result(reply, action) : reply

      const lost = (reply.code === 401 && options.on401) || (message === 'invalid token' && options.onInvalidToken)
      if (lost === 'report') throw new Refusal(message, { isLogin: false })
      if (lost === 'leave') turnPageToLogin()
      if (message && !quiet) toast.info(message)
      throw new Refusal(message, reply)
    },
    onFailure: (failure) => failure instanceof TransportFailure && untold(failure),
  }
}

const core: ClientOptions = {
  timeout: 20_000,
  headers: ({ action }) => (isListed(TOKEN_FREE_PATHS, action) ? {} : session()),
  body: (data, path) => (isListed(JSON_BODY_PATHS, path) ? jsonBody(data) : formBody(data)),
  refusal: partsRefusal(200),
  on401: 'leave',
  onInvalidToken: 'leave',
}

const json: ClientOptions = {
  headers: () => (Object.values(session()).every(Boolean) ? session() : {}),
  body: (data) => jsonBody(data),
  // 402 is a success with a condition, which the caller judges.
  refusal: partsRefusal(200, 402),
  on401: 'leave',
  onInvalidToken: 'leave',
}

const catalogue: ClientOptions = { refusal: epcRefusal, onInvalidToken: 'leave' }

const signed: ClientOptions = {
  refusal: (reply) => epcRefusal({ ...reply, message: reply.message || reply.desc }),
  quiet: true,
}

/** The WeChat relay, signed for the current company. Callers judge the reply by its `ErrCode`. */
const weiXinSupport: Server<RelayReply> = {
  timeout: 10_000,
  request({ action, data }) {
    const pentid = tradeStored.pentid.get()
    if (!pentid) throw new Refusal('')
    const nonce = newNonce()
    const t = Math.floor(Date.now() / 1000)
    const endpoint = pentid === settings.altRelayPentId ? settings.altRelayEndpoint : settings.relayEndpoint
    const company = `a=${encodeURIComponent(action)}&pentid=${encodeURIComponent(pentid)}`
    const checksum = md5(t + settings.relayWord + nonce).toUpperCase()
    return { url: `${endpoint}?nonce=${nonce}&t=${t}&${company}&c=${checksum}`, body: jsonBody(data, FORM_TYPE) }
  },
  read: (reply) => reply,
  onFailure: (failure) => failure instanceof TransportFailure && toast.failedAtBottom(`error:${failure.message}`),
}

/** Give one to `actions`; each row of the table says whether the busy sign shows. */
export const clients = {
  fetch: client(core),
  fetchHistory: client({ ...core, on401: undefined, onInvalidToken: undefined }),
  fetchNoJump: client({ ...core, on401: 'report' }),
  /** Asks with a token that is not the session's yet. */
  tokenCheck: client({ ...core, headers: ({ data }) => ({ ...session(), token: (data as { token: string }).token }) }),

  fetchJson: client(json),
  fetchJsonHistory: client({ ...json, on401: undefined, onInvalidToken: 'report' }),

  epcFetch: client(catalogue),
  epcFetchJson: client({ ...catalogue, body: json.body }),
  fetchEpc: client({ ...signed, timeout: 20_000, headers: () => ({ ...session(), ...signedHeaders() }) }),
  inquiryPrice: client({ ...signed, headers: signedHeaders }),

  serviceManagerAxios: client({
    ...signed,
    headers: () => ({}),
    body: (data) => formBody({ ...(data as object), ...signedKey() }),
    refusal: ({ code, message }) => (code === 200 ? undefined : (message ?? '')),
    result: (reply, path) => (path.includes('getMessageHistory') ? reply : reply.data),
  }),
  weiXinSupport,
}
