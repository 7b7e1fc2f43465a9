import { action, actions } from '@shared/server/actions'
import type { ListQuery } from '@shared/server/listQuery'
import { shopServer } from '@shared/server/shopServer'
import type { ClientRow } from '@shop/ui/customers/records'

/** An insurer is loaded and saved as any partner is; only its list is its own. */
export const insurerApi = actions(shopServer, {
  getInsurnceList: action.page<ListQuery, ClientRow>('BX01007'),
})
