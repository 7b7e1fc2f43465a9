import { action, actions } from '@shared/server/actions'
import type { ListQuery, Page } from '@shared/server/listQuery'
import { shopServer } from '@shared/server/shopServer'

export const waipaiApi = actions(shopServer, {
  geWaiPaiList: action<ListQuery, Page<unknown>>('FW22001'),
})
