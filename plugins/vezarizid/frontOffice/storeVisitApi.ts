import { action, actions } from '@shared/server/actions'
import type { ListQuery } from '@shared/server/listQuery'
import { shopServer } from '@shared/server/shopServer'
import type { StoreVisit, VisitRecord } from './fieldWork/records'

export const storeVisitApi = actions(shopServer, {
  getDetail: action<{ ID: string }, VisitRecord>('JC06044', { lists: ['pics'] }),
  getList: action.page<ListQuery & { pageindex?: number; pagesize?: number }, StoreVisit>('JC06045'),
  saveInfo: action<VisitRecord>('JC06046'),
  delBill: action<{ ID: string }>('JC06047'),
})
