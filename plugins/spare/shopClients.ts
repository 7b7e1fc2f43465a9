// Servers of the shop app, as this app speaks to them. Apart from `clients.ts`, which every page loads.
import { FORM_TYPE, jsonBody } from '@shared/server/body'
import { Refusal, TransportFailure, untold } from '@shared/server/failure'
import type { Server } from '@shared/server/request'
import { ssoServer } from '@shared/server/ssoServer'
import { supplyServer } from '@shared/server/supplyServer'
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
