// Servers of the shop app, as other apps speak to them.
import { FORM_TYPE, jsonBody } from '@shared/server/body'
import { Refusal, TransportFailure, untold } from '@shared/server/failure'
import type { Server } from '@shared/server/request'
import { ssoServer } from '@shared/server/ssoServer'
import { addressOf, signature, supplyServer } from '@shared/server/supplyServer'
import { stored } from '@shared/session/stored'
import { toast } from '@shared/ui/toast'

/** The single-sign-on service; its login is the path "api/sso/applogin". */
export const ssoLogin: Server = {
  ...ssoServer,
  timeout: 10_000,
  onFailure: (failure) => (failure instanceof Refusal ? toast.failed(failure.message) : untold(failure)),
}

/** The supply-chain server. */
export const request: Server = {
  ...supplyServer,
  request(call) {
    const { url, headers } = supplyServer.request(call)
    return { url, headers: { ClientType: 'app', ...headers }, body: jsonBody(call.data, FORM_TYPE) }
  },
  onFailure: (failure, { loading }) =>
    loading && failure instanceof TransportFailure && toast.failed(`error:${failure.message}`),
}

/** The mall of the supply-chain server, which has a token of its own. `elsewhere` has the addresses of CT001 and CarTypeSearch. */
export const requestMall = (elsewhere: Record<string, string> = {}): Server => ({
  ...supplyServer,
  timeout: 20_000,
  request({ action, data }) {
    if (!stored.operatorbaseinfo.get()?.MainOutUrl) throw new Refusal('错误:供应链商城地址未配置')
    return {
      url: elsewhere[action] ?? addressOf(action),
      headers: action === '1006' ? {} : signature(action, stored.gylMallToken.get()),
      body: jsonBody(data),
    }
  },
  onFailure: ({ message }) => message && toast.failed(message),
})
