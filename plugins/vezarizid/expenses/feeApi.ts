import { action, actions } from '@shared/server/actions'
import type { ListQuery, Page } from '@shared/server/listQuery'
import { shopServer } from '@shared/server/shopServer'

export const feeApi = actions(shopServer, {
  billSearch: action<ListQuery, Page<unknown>>('FY01008'),
})
