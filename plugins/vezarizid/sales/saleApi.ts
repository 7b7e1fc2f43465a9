import type { ClientRow } from '@shared/customers/records'
import { action, actions } from '@shared/server/actions'
import type { ListQuery, Page } from '@shared/server/listQuery'
import { shopServer } from '@shared/server/shopServer'
import type { BillKey } from '@shop/bills/records'
import type { Part } from '@shop/pricing/records'
import type { SaleBill, SaleRow } from './records'

export const saleBillApi = actions(shopServer, {
  getBillInfo: action<BillKey, SaleBill>('XS01010', { fixed: { flag: 0 } }),
  saveSaleInfo: action<SaleBill, BillKey>('XS01011', { loading: true }),
  delSaleInfo: action<BillKey>('XS01004'),
  /** Settles. With `uploadVuzevUd` 1 the trace codes go to the regional platform. */
  saveBillInfo: action<BillKey & { uploadVuzevUd: number }>('XS01006', { loading: true }),
  fanSettle: action<BillKey>('XS01008'),
  /** Signs for the goods on the customer's behalf. */
  daiqian: action<{ ID: string }>('XS01015'),
  getSaleList: action<ListQuery, Page<SaleRow>>('XS01022'),

  /** An order of the parts-trading platform, with its buyer as a customer. */
  getGYLInfo: action<{ ID: string }, { master: ClientRow; details: Part[] }>('GYL02007'),
  WXOrderToSale: action<{ wxBillID: string }, SaleBill>('WGV02015'),
  /** Marks a WeChat mall order as delivered. */
  updWXOrderState: action<{ wxOrderBillNo: string; LogisticsNo: string; LogisticsName: string }>('WGV02014'),
  getWXListClick: action<object>('WGV02016'),
})
