import { md5 } from '../helpers/md5'
import { shopOption } from '../session/options'
import { settings } from '../settings'
import { toast } from '../ui/toast'
import { FORM_TYPE, formBody, jsonBody } from './body'
import { Refusal, TransportFailure } from './failure'
import type { Server } from './request'
import { newNonce, signedKey } from './signatures'

interface StewardReply {
  code?: number
  success?: boolean
  message?: string
  msg?: string
  data?: unknown
}

export interface RelayReply<Data = unknown> {
  ErrCode: number
  ErrMsg: string
  MsgData: Data
  totalCount?: number
}

const timeout = 10_000
const sayError = ({ message }: Error) => toast.failed(`error:${message}`)

/** The authentication and news service. */
export const serviceManagerAxios: Server<StewardReply> = {
  timeout,
  request({ action, data }) {
    const [key, nonce, time] = [settings.newsAppKey, newNonce(), Date.now()]
    const sum = md5(key + time + nonce + settings.newsMixIn)
    const signature = { appkey: key, appKey: key, nonce, curtime: time, dateTime: time, checksum: sum, checkCode: sum }
    return { url: settings.newsServiceBase + action, body: formBody({ ...(data as object), ...signature }) }
  },
  read(reply) {
    if (reply.success !== true) throw new Refusal(reply.message, reply)
    return reply.data
  },
}

/** Paths whose paging fields stand beside `data`. */
const WHOLE_REPLY = /getMessageHistory|getMyCarOwnersPage|getMyCarOwnerStatsList/

/** The customer steward's back office on the parts-trading server. */
export const newService: Server<StewardReply> = {
  timeout,
  request: ({ action, data }) => ({
    url: settings.partsServerBase + action,
    body: formBody({ ...(data as object), ...signedKey() }),
  }),
  read(reply, { action }) {
    if (reply.code !== 200) throw new Refusal(reply.message ?? reply.msg, reply)
    return WHOLE_REPLY.test(action) ? reply : reply.data
  },
  onFailure: sayError,
}

/** The same, for paths that take JSON. */
export const newJsonService: Server<StewardReply> = {
  ...newService,
  request: ({ action, data }) => ({
    url: settings.partsServerBase + action,
    headers: signedKey(),
    body: jsonBody(data),
  }),
}

/** The WeChat relay, signed with the shop's own account. Callers judge the reply by its `ErrCode`. */
export const weiXinSupport: Server<RelayReply> = {
  timeout,
  request({ action, data }) {
    const [account, word] = [shopOption(400018), shopOption(400019)]
    if (!account || !word) throw new Refusal('')
    const t = Math.floor(Date.now() / 1000)
    const query = `nonce=${newNonce()}&t=${t}&a=${encodeURIComponent(action)}&w=${encodeURIComponent(account)}&c=${md5(t + word).toUpperCase()}`
    return { url: `${settings.relayEndpoint}?${query}`, body: jsonBody(data, FORM_TYPE) }
  },
  read: (reply) => reply,
  onFailure: (failure) => failure instanceof TransportFailure && sayError(failure),
}
