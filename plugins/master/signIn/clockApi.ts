/*
 * Declares the sign-in requests: the server's time, a new sign-in, the history of a date and the
 * details of one.
 */
import { action, actions } from '@shared/server/actions'
import type { Id } from '../core/records'
import { clients, type PartsReply } from '../core/server/clients'
import type { HistoryEntry, NewSignIn, SignIn } from './signIn'

const on = { loading: true }

/**
 * The history and detail lists may be null. Dates travel as plain strings, and `clockBy` may be
 * left out when asking for details.
 */
export const clockApi = actions(clients.fetch, {
  /** The server's time, and the user's sign-ins of that day. */
  getInfo: action<void, PartsReply<{ date: string; count: number }>>('v1/client/clock/getInfo', on),
  addSign: action<NewSignIn>('v1/client/clock/insert', on),
  getSignHistory: action<{ date: string }, PartsReply<HistoryEntry[] | null>>('v1/client/clock/lookHistory', on),
  getSignInfo: action<{ date: string; clockBy?: Id }, PartsReply<SignIn[] | null>>(
    'v1/client/clock/lookHistoryDetail',
    on,
  ),
})
