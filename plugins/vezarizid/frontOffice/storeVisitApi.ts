import { action, actions } from '@shared/server/actions'
import type { Page, QueryCondition } from '@shared/server/listQuery'
import { shopServer } from '@shared/server/shopServer'

export interface StoreVisit {
  ID: string
  ClockDate: string
  /** Who went, whom they met, and what it was about. */
  PersonName: string
  AccessedName: string
  ClockReason: string
}

export const storeVisitApi = actions(shopServer, {
  getList: action<{ pageindex: number; pagesize: number; param: QueryCondition[] }, Page<StoreVisit>>('JC06045'),
})
