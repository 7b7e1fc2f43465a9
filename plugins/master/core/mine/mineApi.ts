import { action, actions } from '@shared/server/actions'
import { clients, type PartsReply } from '../server/clients'

type OrderCounts = Record<'noConfirm' | 'noSendOut' | 'sendOut' | 'complete', number>

export const mineApi = actions(clients.fetch, {
  getBillNum: action<void, PartsReply<OrderCounts>>('v1/client/index/getBillNum'),
})
