import { action, actions } from '@shared/server/actions'
import type { ListQuery } from '@shared/server/listQuery'
import { shopServer } from '@shared/server/shopServer'
import type { BillKey } from '@shop/bills/records'
import type { Part } from '@shop/pricing/records'
import type { ClientRow } from '@shop/ui/customers/records'
import type { OrderHead, ReturnBill, SaleBill, SaleOrder, SaleRow, SoldLine } from './records'

export const saleBillApi = actions(shopServer, {
  getBillInfo: action<BillKey, SaleBill>('XS01010', {
    fixed: { flag: 0 },
    lists: ['details', 'Perf', 'PreRecvd', 'Accounts', 'quanbao', 'WXWriteOff'],
  }),
  saveSaleInfo: action<SaleBill, BillKey>('XS01011', { loading: true }),
  delSaleInfo: action<BillKey>('XS01004'),
  /** Settles. With `uploadVuzevUd` 1 the trace codes go to the regional platform. */
  saveBillInfo: action<BillKey & { uploadVuzevUd: number }>('XS01006', { loading: true }),
  fanSettle: action<BillKey>('XS01008'),
  /** Signs for the goods on the customer's behalf. */
  daiqian: action<{ ID: string }>('XS01015'),
  getSaleList: action.page<ListQuery, SaleRow>('XS01022'),

  /** An order of the parts-trading platform, with its buyer as a customer. */
  getGYLInfo: action<{ ID: string }, { master: ClientRow; details: Part[] }>('GYL02007', { lists: ['details'] }),
  WXOrderToSale: action<{ wxBillID: string }, SaleBill>('WGV02015', {
    lists: ['details', 'Perf', 'PreRecvd', 'Accounts', 'quanbao', 'WXWriteOff'],
  }),
  /** Marks a WeChat mall order as delivered. */
  updWXOrderState: action<{ wxOrderBillNo: string; LogisticsNo: string; LogisticsName: string }>('WGV02014'),

  // No screen sends this.
  getWXListClick: action<object>('WGV02016'),
})

export const refundApi = actions(shopServer, {
  getBillInfo: action<BillKey, ReturnBill>('XS02010', {
    fixed: { flag: 0 },
    lists: ['Accounts', 'PreRecvd', 'quanbao', 'details'],
  }),
  saveRefundInfo: action<ReturnBill, BillKey>('XS02011', { loading: true }),
  delRefundInfo: action<BillKey>('XS02004'),
  /** Settles. */
  saveBillInfo: action<BillKey>('XS02006', { loading: true }),
  fanSettle: action<BillKey>('XS02008'),
  getRefundList: action.page<ListQuery, SaleRow>('XS02022'),
  getRefundExportDetails: action.page<ListQuery, SoldLine>('XS02007'),
})

export const saleOrderApi = actions(shopServer, {
  getSaleOrder: action<BillKey, SaleOrder>('XS04001', { fixed: { flag: 0 }, lists: ['details'] }),
  saveSaleInfo: action<SaleOrder, BillKey>('XS04002'),
  delSaleInfo: action<BillKey>('XS04003', { loading: true }),
  settleOrder: action<BillKey>('XS04004'),
  saleOrderByBill: action.page<ListQuery, OrderHead>('XS04005'),
  closeBill: action<{ ID: string }>('XS04014', { fixed: { Flag: 1 } }),

  // No screen sends these.
  saleOrderByPart: action.page<ListQuery, Part>('XS04006'),
  getBillInfo: action<object>('XS04010'),
  shareSaleBill: action<object>('TY03032'),
})
