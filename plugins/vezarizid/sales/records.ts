import { currDate } from '@shared/helpers/date'
import { newGuid } from '@shared/helpers/ids'
import { blanks, zeros } from '@shared/helpers/records'
import { stored } from '@shared/session/stored'
import type { BillRecord, WriteOff } from '@shop/bills/records'
import type { CardInfo } from '@shop/cards/records'
import { SALE, SALE_ORDER, SALE_RETURN } from '@shop/core/billTypes'
import type { Part } from '@shop/pricing/records'
import type { CommissionShare } from '@shop/service/records'
import type { AccountRow, AdvanceUse, CouponUse } from '@shop/settle/records'
import type { BillParty } from '@shop/ui/bills/billParty'

// prettier-ignore
const newSaleHead = () => ({
  ID: newGuid(),
  BillType: SALE,
  BillDate: currDate(),
  BillCreateTime: currDate(),
  ...blanks('BillNo', 'SelfNo', 'BillRemark', 'RecommendNo', 'SaleOutUrl'),
  ...blanks('PersonID', 'PersonName', 'InvoiceType', 'SettleName', 'CashBankCode'),
  ...zeros('TaxRate', 'BillKind', 'FlagEHealth', 'TaxOutMoney'),
  ItemManageRate: 0.1,
  PartManageRate: 0.1,

  ...blanks(
    'ClientID', 'ClientCode', 'ClientName', 'ClientNameSpell', 'ClientLinkMan', 'ClientLinkManSpell', 'ClientTel',
    'ClientMobile', 'ClientAddr', 'ClientTypeInnerCode', 'ClientTypeCode', 'ClientTypeName',
  ),

  // Where the goods leave from, and how they travel.
  ...blanks('StorageID', 'StorageCode', 'StorageName', 'WuLiuAddr', 'WuLiuRecvName', 'WuLiuRecvTel', 'WuLiuBillNo'),
  ...blanks(
    'WClientID', 'WClientName', 'WClientCode', 'WClientNameSpell', 'WClientLinkMan', 'WClientLinkManSpell', 'WClientTel',
    'WClientMobile', 'WClientAddr', 'WClientTypeInnerCode', 'WClientTypeCode', 'WClientTypeName',
  ),
  /** Settling also takes the goods out of stock. */
  FlagSettleStorageOut: 1,

  // The order that the bill was made from.
  ...zeros('OpBillType'),
  ...blanks('OpBillID', 'OpBillNo'),

  ...zeros('TaxInMoneySum', 'TaxOutMoneySum', 'OtherFee', 'BillMoneySum', 'BillCheapMoney', 'ShouldMoney'),
  ...zeros('NormPerfSum', 'ActualPerfSum'),

  // The member card, and the card whose stored value pays.
  ...blanks('MCardID', 'MCardCode', 'MCardTypeID', 'MCardTypeName', 'SCardID', 'SCardCode', 'SCardTypeID', 'SCardTypeName'),
  ...zeros('MCardMoney', 'MCardItemPartMoney', 'MCardIntegral', 'SCardMoney', 'SCardItemPartMoney', 'SCardIntegral'),
  MCardIntegralRate: 1,
  MCardIntegralExchgRate: 1,

  // The settlement.
  ...zeros(
    'ThisRecvMoney', 'PreRecvMoney', 'QuanBaoMoneySum', 'UseCardMoneySum', 'UseSCardMoney', 'UseMCardItemPartMoney',
    'UseMCardIntegralAsMoney', 'AddMCardIntegral', 'AddSCardIntegral',
  ),
  ...blanks('OutTradeNo', 'AuthCode', 'TradeStatus'),

  // Kept by the server.
  ...zeros(
    'BillState', 'FlagUnSettle', 'QryExamine', 'QryExamineOK', 'WuLiuFee', 'AmountSum', 'BAmountSum', 'OldMoneySum',
    'TaxMoneySum', 'CostMoneySum', 'StorageOutAmountSum', 'BStorageOutAmountSum', 'SaleInAmountSum', 'BSaleInAmountSum',
    'SaleInCostMoneySum', 'RecvAmountSum', 'RecvMoneySum', 'RecvCheapMoney', 'ThisPayInvoiceMoney', 'PayInvoiceMoneySum',
    'PayInvoiceCheapMoney',
  ),
  ...blanks(
    'BillSettleTime', 'BillSettlePerson', 'QryExamineReMark', 'QryExaminePerson', 'OperatorID', 'OperatorName',
    'DeptInnerCode', 'DeptName', 'EntInnerCode', 'EntCode', 'EntName',
  ),
})

export interface SaleHead extends ReturnType<typeof newSaleHead> {
  /** The audit of the bill's commission. */
  AuditID?: string
  /** The WeChat mall order that it was made from, as that conversion spells them. */
  opBillNo?: string
  opBillType?: number
  CarCode?: string
}

export interface SaleBill extends BillRecord<SaleHead> {
  details: Part[]
  /** The shares of the commission. */
  Perf: CommissionShare[]
  PreRecvd: AdvanceUse[]
  Accounts: AccountRow[]
  quanbao: CouponUse[]
  Client: Partial<BillParty>
  CardInfo: CardInfo
  WXWriteOff: WriteOff[]
}

export const newSale = (): SaleBill => ({
  flag: 1,
  master: newSaleHead(),
  details: [],
  Perf: [],
  PreRecvd: [],
  Accounts: [],
  quanbao: [],
  Client: {},
  CardInfo: {},
  WXWriteOff: [],
})

/** A row of the sale list. */
export interface SaleRow extends SaleHead {
  BillID: string
  /** What the customer still owes of it. */
  RemainMoney: number
}

function newReturnHead() {
  const { WuLiuAddr, WuLiuRecvName, WuLiuRecvTel, WuLiuBillNo, SaleOutUrl, NormPerfSum, ActualPerfSum, ...head } =
    newSaleHead()
  // The money of the card's goods that come back, and the stored value that goes back onto it.
  return { ...head, BillType: SALE_RETURN, ...zeros('UseCardItemPartMoney', 'UseMCardMoney') }
}

export type ReturnHead = ReturnType<typeof newReturnHead>

export interface ReturnBill extends BillRecord<ReturnHead>, Omit<SaleBill, 'master' | 'Perf' | 'WXWriteOff'> {}

export function newReturn(): ReturnBill {
  const { Perf, WXWriteOff, ...lists } = newSale()
  return { ...lists, master: newReturnHead() }
}

/** A line of a settled sale, with what may still come back of it: in its own unit, and in the base unit. */
export interface SoldLine extends Part {
  DetailID: string
  BillNo: string
  CanSaleInAmount: number
  CanSaleInBaseUnitAmount?: number
}

// prettier-ignore
const newOrderHead = () => ({
  ID: newGuid(),
  BillType: SALE_ORDER,
  BillDate: currDate(),
  BillCreateTime: currDate(),
  BillSettlePerson: stored.loginMess.get()?.OperatorName ?? '',
  PriorityLevel: '0',
  ...blanks('BillNo', 'SelfNo', 'BillRemark', 'RecommendNo', 'ExceptDate'),
  ...blanks('PersonID', 'PersonName', 'InvoiceType', 'SettleName', 'CashBankCode'),
  ...zeros('BillKind', 'TaxRate', 'TaxInMoneySum', 'TaxOutMoneySum', 'UseMCardItemPartMoney'),
  ...blanks(
    'ClientID', 'ClientCode', 'ClientName', 'ClientNameSimple', 'ClientNameSpell', 'ClientLinkMan', 'ClientLinkManSpell',
    'ClientTel', 'ClientMobile', 'ClientAddr', 'ClientTypeInnerCode', 'ClientTypeCode', 'ClientTypeName',
  ),
  ...blanks('StorageID', 'StorageCode', 'StorageName', 'DeliveryMethod'),
  ...blanks('WuLiuClientID', 'WuLiuClientCode', 'WuLiuClientName', 'WuLiuAddr', 'WuLiuRecvName', 'WuLiuRecvTel'),

  // Kept by the server.
  ...zeros('BillState', 'FlagFinish', 'AmountSum', 'BAmountSum', 'TaxMoneySum', 'FinishAmountSum', 'BFinishAmountSum'),
  ...blanks('OperatorID', 'OperatorName', 'DeptInnerCode', 'DeptName', 'EntInnerCode', 'EntCode', 'EntName'),
})

export type OrderHead = ReturnType<typeof newOrderHead>

export interface SaleOrder extends BillRecord<OrderHead>, Pick<SaleBill, 'details' | 'Client'> {}

export const newOrder = (): SaleOrder => ({ flag: 1, master: newOrderHead(), details: [], Client: {} })
