import { action, actions } from '@shared/server/actions'
import type { ListQuery, Page } from '@shared/server/listQuery'
import { shopServer, type ActionReply } from '@shared/server/shopServer'
import type { BillKey } from '@shop/bills/records'
import type {
  PurchaseBill,
  PurchaseOrder,
  PurchaseReturn,
  PurchaseSums,
  ReturnableLine,
  SpecialPurchase,
  TradedLine,
} from './records'

type Heads<Bill extends { master: object }> = Page<Bill['master'] & { BillID: string }, PurchaseSums>
type BillQuery = ListQuery & { SType?: 2; billType?: 10103 }

const load = <Bill>(code: string) => action<BillKey, Omit<Bill, 'flag'>>(code, { fixed: { flag: 0 } })
const loading = { loading: true }

export const purchaseApi = actions(shopServer, {
  getOrderBillInfo: load<PurchaseOrder>('CG01001'),
  saveOrderBillInfo: action<PurchaseOrder, BillKey>('CG01002', loading),
  delOrderBill: action<BillKey>('CG01003', loading),
  /** Places the order. */
  settleOrderBillInfo: action<BillKey>('CG01004'),
  getOrderBillList: action<ListQuery, Heads<PurchaseOrder>>('CG01005'),
  closeOrderForce: action<BillKey>('CG01007'),

  getBillInfo: load<PurchaseBill>('CG02016'),
  saveBillInfo: action<PurchaseBill, BillKey>('CG02017', loading),
  delBill: action<BillKey>('CG02004', loading),
  settleBill: action<BillKey & { uploadVuzevUd: number }>('CG02006', loading),
  fanSettle: action<BillKey>('CG02012'),
  getSettleBill: action<BillQuery, Heads<PurchaseBill>>('CG04002'),

  getBillInfoOut: load<PurchaseReturn>('CG05011'),
  saveBillInfoOut: action<PurchaseReturn, BillKey>('CG05012', loading),
  delBillOut: action<BillKey>('CG05004', loading),
  settleBillOut: action<BillKey>('CG05006', loading),
  fanSettleOut: action<BillKey>('CG05016'),
  oldBillDetail: action<ListQuery, Page<ReturnableLine>>('CG05007'),
  getSettleBillOut: action<BillQuery, Heads<PurchaseReturn>>('CG05010'),

  getZhuancai: action<ListQuery, Page<SpecialPurchase>>('CG04004'),
  /** Resolves whatever its code: `msg` lists the goods, joined by ",". */
  getNoUsePartByCar: action<{ CarCode: string; BillID: string }, ActionReply>('CG04005'),

  purchaseHistory: action<ListQuery, Page<TradedLine>>('CG06001'),
  saleHistory: action<ListQuery, Page<TradedLine>>('XS06001'),
})
