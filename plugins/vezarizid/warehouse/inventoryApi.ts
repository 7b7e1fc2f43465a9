/*
 * Declares the server calls for stock-taking bills, from the prepared lines of a query to saving,
 * voiding and settling.
 */
import { action, actions } from '@shared/server/actions'
import type { ListQuery } from '@shared/server/listQuery'
import { shopServer } from '@shared/server/shopServer'
import type { BillKey } from '@shop/bills/records'
import type { Count, CountHead, CountLine, Listed } from './records'

/**
 * The server names these texts differently from a bill line, and `takeQuery` copies them to
 * `BaseUnit`, `PartBrand` and `PartSpec`.
 */
type PreparedLine = CountLine & Record<'Unit1' | 'Brand' | 'Spec', string>

export const inventoryApi = actions(shopServer, {
  getBillInfo: action<BillKey, Omit<Count, 'flag'>>('KC04007', { fixed: { flag: 0 }, lists: ['details'] }),
  saveBillInfo: action<Count, BillKey>('KC04008', { loading: true }),
  delBillInfo: action<BillKey>('KC04003'),
  settleBill: action<BillKey>('KC04004'),
  /** A line for each part that matches, counted as the books have it. */
  getPartByQuery: action.list<Pick<ListQuery, 'param'>, PreparedLine>('KC04006'),
  getBillList: action.page<ListQuery, Listed<CountHead>>('KC04022', { fixed: { SType: 2 } }),
  getBillDetail: action<BillKey, CountHead & { OrderLines?: CountLine[] }>('KC04001'),
})
