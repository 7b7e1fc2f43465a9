import { type Fields, refuse, route } from '../core/http'
import { md5, settings } from '../core/settings'
import { options } from './shop/company'

type Action = (data: Fields, origin: string) => unknown

/** An answer that sets other fields of the reply than `MsgData` alone. */
export class RelayReply {
  constructor(readonly fields: { ErrMsg?: string; MsgData?: unknown; totalCount?: number }) {}
}

const actions = new Map<string, Action>()

/** Adds actions of the WeChat relay. What one returns is the reply's `MsgData`; `refuse` says no. */
export function relayActions(table: Record<string, Action>) {
  for (const [name, action] of Object.entries(table)) {
    if (actions.has(name)) throw new Error(`The relay action ${name} is answered twice.`)
    actions.set(name, action)
  }
}

/** The shop app signs with the shop's own word, the parts-trading app with the common one. */
function isSigned({ t, c, nonce, pentid }: Record<string, string>) {
  const word = pentid ? settings.relayWord + nonce : options.find(({ OptionNo }) => OptionNo === 400019)?.OptionValue1
  return md5(`${t}${word}`).toUpperCase() === c
}

// The WeChat-marketing server takes the same requests.
route(
  /^\/(relay|wechat\/ashx\/requestdata\.ashx)$/,
  ({ query, body, origin }) => {
    if (!isSigned(query)) refuse('签名错误')
    const action = actions.get(query.a ?? '') ?? refuse(`未知的操作：${query.a}`)
    const answer = action(body, origin)
    return { ErrCode: 0, ErrMsg: '', ...(answer instanceof RelayReply ? answer.fields : { MsgData: answer ?? null }) }
  },
  ({ message }) => ({ ErrCode: 1, ErrMsg: message }),
)
