import { action, actions } from '@shared/server/actions'
import { newJsonService } from '@shared/server/stewardServers'
import type { Warranty, WarrantyPackage } from './records'

type OfBill = { billNo: string }
type WarrantyQuery = {
  pageNo: number
  pageSize: number
  payState: number
  beginDate: string
  endDate: string
  pentid?: string
}

export const warrantyApi = actions(newJsonService, {
  getBxPackageList: action.list<void, WarrantyPackage>('v1/api/bxPackage/getBxPackageList'),
  /** Gives the bill's number. */
  addBill: action<Warranty, string>('v1/api/bxBill/addBill'),
  getBxListByClientId: action<WarrantyQuery, { records: Warranty[]; total: number }>(
    'v1/api/bxBill/getBxListByPentid',
    { lists: ['records'] },
  ),
  getBxBillByBillNo: action<OfBill, Warranty>('v1/api/bxBill/getBxBillByBillNo', { lists: ['bxBillPackageList'] }),
  updateBill: action<Warranty>('v1/api/bxBill/update'),
  deleteBill: action<{ id: string }>('v1/api/bxBill/delete'),
  /** The order, as JSON text. */
  wxPay: action<OfBill, string>('v1/bx/wxPay/appPay'),
  aliPay: action<OfBill, { data: string }>('v1/bx/aliPay/appPay'),
})
