import { action, actions } from '@shared/server/actions'
import type { ListQuery, Page } from '@shared/server/listQuery'
import { shopServer } from '@shared/server/shopServer'
import type { BillKey } from '@shop/bills/records'
import type { DispatchOrder, OrderProgress, OrderRecord } from './fieldWork/records'

export const waipaiApi = actions(shopServer, {
  geWaiPaiList: action<ListQuery, Page<DispatchOrder>>('FW22001'),
  geWaiPaiListSelector: action<ListQuery, Page<DispatchOrder>>('FW22000'),
  geWaiPaiDetail: action<BillKey, OrderRecord>('FW22002'),
  geWaiPaiSteps: action<BillKey, OrderProgress>('FW22006'),
  cancelWaiPai: action<BillKey & { CancelReason: string }>('FW22007'),
})
