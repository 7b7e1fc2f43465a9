import { action, actions } from '@shared/server/actions'
import type { ListQuery } from '@shared/server/listQuery'
import { shopServer } from '@shared/server/shopServer'
import type { StatementBillRow, StatementRow } from './records'

export const accountCheckApi = actions(shopServer, {
  getClientAccount: action.page<ListQuery, StatementRow>('ZJ04001'),
  getClientAccountDetail: action.page<ListQuery, StatementBillRow>('ZJ04002'),
  getSupplierAccount: action.page<ListQuery, StatementRow>('ZJ02001'),
  getSupplierAccountDetail: action.page<ListQuery, StatementBillRow>('ZJ02002'),
})
