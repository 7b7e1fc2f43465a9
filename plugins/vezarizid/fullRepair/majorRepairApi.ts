import { action, actions } from '@shared/server/actions'
import { shopServer } from '@shared/server/shopServer'

export const majorRepairApi = actions(shopServer, {
  getJiShiDataDetail: action<{ empid: string }, unknown[]>('TY04016'),
})
