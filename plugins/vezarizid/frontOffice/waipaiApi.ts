import { action, actions } from '@shared/server/actions'
import type { ListQuery } from '@shared/server/listQuery'
import { shopServer } from '@shared/server/shopServer'
import type { BillKey } from '@shop/bills/records'
import type { DispatchOrder, OrderProgress, OrderRecord } from './fieldWork/records'

export const waipaiApi = actions(shopServer, {
  geWaiPaiList: action.page<ListQuery, DispatchOrder>('FW22001'),
  geWaiPaiDetail: action<BillKey, OrderRecord>('FW22002', { lists: ['pics', 'voices', 'solutions'] }),
  geWaiPaiSteps: action<BillKey, OrderProgress>('FW22006', { lists: ['steps'] }),
  cancelWaiPai: action<BillKey & { CancelReason: string }>('FW22007'),

  // No screen sends this.
  geWaiPaiListSelector: action.page<ListQuery, DispatchOrder>('FW22000'),
})
