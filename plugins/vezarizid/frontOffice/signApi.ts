import { action, actions } from '@shared/server/actions'
import type { ListQuery, Page } from '@shared/server/listQuery'
import { shopServer } from '@shared/server/shopServer'

export const signApi = actions(shopServer, {
  /** The check-ins of those who work out of the house. */
  signList: action<ListQuery, Page<object>>('JC10022'),
})
