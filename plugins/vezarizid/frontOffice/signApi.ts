import { action, actions } from '@shared/server/actions'
import type { ListQuery } from '@shared/server/listQuery'
import { shopServer } from '@shared/server/shopServer'
import type { CheckIn, CheckInHead } from './fieldWork/records'

/** The check-ins of those who work out of the house. */
export const outsourceSignApi = actions(shopServer, {
  addSign: action<CheckIn>('JC10020'),
  signList: action.page<ListQuery, CheckInHead>('JC10022'),
  signDetail: action<{ ID: string }, CheckIn>('JC10023', { lists: ['details'] }),
})
