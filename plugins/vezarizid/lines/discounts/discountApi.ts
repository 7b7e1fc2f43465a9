import { action, actions } from '@shared/server/actions'
import type { ListQuery } from '@shared/server/listQuery'
import { shopServer } from '@shared/server/shopServer'

/** Somebody who may grant discounts, down to these factors. */
export interface Authoriser {
  EmpID: string
  EmpName: string
  PartAgio: number
  ItemAgio: number
}

export const discountApi = actions(shopServer, {
  giveAgioPerson: action.page<ListQuery, Authoriser>('JC09007', {
    fixed: { pageSize: -1, pageNumber: -1, pageIndex: -1, flag: 0 },
  }),
  checkAuthoriser: action<{ EmpID: string; Password: string }>('JC09041', { loading: false }),
})
