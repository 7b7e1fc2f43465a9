import type { Operation } from '@shared/server/actions'
import { jsonBody } from '@shared/server/body'
import { existing, Refusal } from '@shared/server/failure'
import { post, type Server } from '@shared/server/request'
import { type ActionReply, loginRefusalText } from '@shared/server/shopServer'
import { stored } from '@shared/session/stored'
import { settings } from '@shared/settings'
import { toast } from '@shared/ui/toast'
import { staffStored } from '../stored'

/** How requests name a company: by its code and its id. */
export type OfCompany = { Name: string; ID: string }

export type ByID = { nameOrID: string }

/** What `status` and `remark` mean is each path's own matter. */
export type Remarked = ByID & { status: number; remark: string }

/** What a path with "returnAll=1" gives: a page, and in `msg` a figure over all pages. */
export type WholeReply<Row> = { msg?: string | number | null; data?: Row[] | null }

export const staffServerBase = () => stored.stafforyIP.get() ?? settings.staffServerBase

/** The employee server. Unlike the shop server it says 1 for success, and every failure is told. */
export const staffServer: Server<ActionReply> = {
  timeout: 30_000,
  request: ({ action, data }) => ({
    url: staffServerBase() + action,
    headers: { token: staffStored.sfToken.get() },
    body: jsonBody(data),
  }),
  read(reply, { action }) {
    if (reply.code !== 1) throw new Refusal(loginRefusalText(reply.msg), reply)
    return action.includes('returnAll=') ? reply : reply.data
  },
  onFailure: ({ message }) => toast.failed(message),
}

export const fetchPost = <Result>(path: string, data: unknown, loading?: boolean) =>
  post<Result>(staffServer, { action: path, data, loading })

/**
 * For a row of an action table that gives one stored record: a colleague may have deleted it. A record in parts may then
 * come all the same, only without its head.
 */
export const stillThere =
  <Data, Result>(row: (server: Server) => Operation<Data, Result>) =>
  (server: Server): Operation<Data, NonNullable<Result>> => {
    const ask = row(server)
    return async (data, loading) => {
      const record = existing(await ask(data, loading))
      const { detail = true, main = true } = record as { detail?: unknown; main?: unknown }
      existing(detail && main)
      return record
    }
  }
