import type { Credentials } from '../account/credentials'
import { ssoBase } from '../account/update'
import type { SsoUser } from '../session/records'
import { stored } from '../session/stored'
import { toast } from '../ui/toast'
import { action, actions } from './actions'
import { formBody } from './body'
import { Refusal, TransportFailure, untold } from './failure'
import { post, type Server } from './request'
import { ssoSignedHeaders } from './signatures'
import { asWritten } from './writtenRecords'

/** The single-sign-on service. Only a call that shows the busy sign tells the user of a refusal. */
export const ssoServer: Server<{ code: number; msg?: string }> = {
  timeout: 30_000,
  request: ({ action, data }) => ({ url: ssoBase() + action, headers: ssoSignedHeaders(), body: formBody(data) }),
  read(reply) {
    if (reply.code !== 0) throw new Refusal(reply.msg, reply)
    return reply
  },
  onFailure(failure, { loading }) {
    if (loading) toast.failed(failure instanceof Refusal ? `${failure.message}!` : `操作有误${failure.message}`)
    else if (failure instanceof TransportFailure) untold(failure)
  },
}

export const ssoApi = actions(ssoServer, {
  applogin: action<Credentials, { user: SsoUser }>('api/sso/applogin'),
  getLastVersion: action<void, { files?: { versionname: string }[] }>('api/v2/sso/getLastVersion', {
    fixed: { kind: 'web' },
  }),
})

const accountCall = (name: string, data: object) =>
  post<{ users: SsoUser[] }>(ssoServer, { action: `api/sso/${name}`, data, loading: true })
const ownCode = () => stored.ssoUser.get()?.logincode

export const getUserList = async () => (await accountCall('getUserList', { logincode: ownCode(), flag: 1 })).users
export const getUser = async (logincode: string) => (await accountCall('getUser', { logincode })).users
export const modifyUser = async (user: SsoUser) =>
  void (await accountCall('modifyUser', { form: JSON.stringify(asWritten(ssoBase(), user)) }))
export const modifyPwd = async (oldPwd: string, newPwd: string) =>
  void (await accountCall('modifyPwd', { logincode: ownCode(), oldPwd, newPwd }))
