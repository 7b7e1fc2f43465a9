import type { ClientRow } from '@shared/customers/records'
import { action, actions } from '@shared/server/actions'
import type { ListQuery, Page } from '@shared/server/listQuery'
import { shopServer } from '@shared/server/shopServer'

/** An insurer is loaded and saved as any partner is; only its list is its own. */
export const insurerApi = actions(shopServer, {
  getInsurnceList: action<ListQuery, Page<ClientRow>>('BX01007'),
})
