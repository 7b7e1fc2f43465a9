/*
 * Ties the purchase calls to their action codes on the shop server, and types what each one sends
 * and gets back. Orders, bills and returns have parallel sets of calls to load, save, delete,
 * settle and list. The loads give a record without `flag`, and the saves give back only a key, so
 * a caller that wants the stored bill has to load it.
 */
import { action, actions } from '@shared/server/actions'
import type { ListQuery } from '@shared/server/listQuery'
import { type ActionReply, shopServer } from '@shared/server/shopServer'
import type { BillKey } from '@shop/bills/records'
import { PURCHASE_RETURN } from '@shop/core/billTypes'
import type {
  PurchaseBill,
  PurchaseOrder,
  PurchaseReturn,
  PurchaseSums,
  ReturnableLine,
  SpecialPurchase,
  TradedLine,
} from './records'

/**
 * A list row is the head of its bill with `BillID` beside it.
 */
type HeadOf<Bill extends { master: object }> = Bill['master'] & { BillID: string }
/**
 * Both extra fields may be left out, but each allows a single value.
 */
type BillQuery = ListQuery & { SType?: 2; billType?: typeof PURCHASE_RETURN }

/**
 * `as const` keeps the type at the literal 'details', where it would otherwise widen to string.
 */
const lists = ['details' as const]
/**
 * Shared by the loads of orders and returns. `getBillInfo` fixes no flag and lets its caller pass
 * one.
 */
const whole = { fixed: { flag: 0 }, lists }
/**
 * Shared by saves, deletions and the settling of bills and returns. Placing an order, closing it
 * by force and both reversals go without.
 */
const loading = { loading: true }

export const purchaseApi = actions(shopServer, {
  getOrderBillInfo: action<BillKey, Omit<PurchaseOrder, 'flag'>>('CG01001', whole),
  saveOrderBillInfo: action<PurchaseOrder, BillKey>('CG01002', loading),
  delOrderBill: action<BillKey>('CG01003', loading),
  /** Places the order. */
  settleOrderBillInfo: action<BillKey>('CG01004'),
  getOrderBillList: action.page<ListQuery, HeadOf<PurchaseOrder>, PurchaseSums>('CG01005'),
  closeOrderForce: action<BillKey>('CG01007'),

  getBillInfo: action<BillKey & { flag?: 0 }, Omit<PurchaseBill, 'flag'>>('CG02016', { lists }),
  saveBillInfo: action<PurchaseBill, BillKey>('CG02017', loading),
  delBill: action<BillKey>('CG02004', loading),
  settleBill: action<BillKey & { uploadVuzevUd: number }>('CG02006', loading),
  fanSettle: action<BillKey>('CG02012'),
  getSettleBill: action.page<BillQuery, HeadOf<PurchaseBill>, PurchaseSums>('CG04002'),

  getBillInfoOut: action<BillKey, Omit<PurchaseReturn, 'flag'>>('CG05011', whole),
  saveBillInfoOut: action<PurchaseReturn, BillKey>('CG05012', loading),
  delBillOut: action<BillKey>('CG05004', loading),
  settleBillOut: action<BillKey>('CG05006', loading),
  fanSettleOut: action<BillKey>('CG05016'),
  oldBillDetail: action.page<ListQuery, ReturnableLine>('CG05007'),
  getSettleBillOut: action.page<BillQuery, HeadOf<PurchaseReturn>, PurchaseSums>('CG05010'),

  getZhuancai: action.page<ListQuery, SpecialPurchase>('CG04004'),
  /** Resolves whatever its code: `msg` lists the goods, joined by ",". */
  getNoUsePartByCar: action<{ CarCode: string; BillID: string }, ActionReply>('CG04005'),

  purchaseHistory: action.page<ListQuery, TradedLine>('CG06001'),
  saleHistory: action.page<ListQuery, TradedLine>('XS06001'),
})
