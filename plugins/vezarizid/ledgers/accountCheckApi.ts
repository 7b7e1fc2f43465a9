import { action, actions } from '@shared/server/actions'
import type { ListQuery, Page } from '@shared/server/listQuery'
import { shopServer } from '@shared/server/shopServer'
import type { StatementBillRow, StatementRow } from './records'

export const accountCheckApi = actions(shopServer, {
  getClientAccount: action<ListQuery, Page<StatementRow>>('ZJ04001'),
  getClientAccountDetail: action<ListQuery, Page<StatementBillRow>>('ZJ04002'),
  getSupplierAccount: action<ListQuery, Page<StatementRow>>('ZJ02001'),
  getSupplierAccountDetail: action<ListQuery, Page<StatementBillRow>>('ZJ02002'),
})
