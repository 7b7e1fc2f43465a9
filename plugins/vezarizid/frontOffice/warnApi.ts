import { action, actions } from '@shared/server/actions'
import type { ListQuery, Page } from '@shared/server/listQuery'
import { shopServer } from '@shared/server/shopServer'

export const warnApi = actions(shopServer, {
  getWarnAll: action<ListQuery & { num: number }, Page<{ Item: string; Cnt: number }>>('KH03025'),
  getBirthdayList: action<ListQuery & { FirstTime: 0; flag: 1 }, unknown[]>('KH03003'),
})
