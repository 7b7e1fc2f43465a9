// What orders, bills and returns share on their way to the server and back.
import { currDate } from '@shared/helpers/date'
import { newGuid } from '@shared/helpers/ids'
import { blanks, isOn, put } from '@shared/helpers/records'
import { getUserRight, Right } from '@shared/session/rights'
import { stored } from '@shared/session/stored'
import { companyFields, makerFields, taxRateOf } from '@shop/bills/defaults'
import { setPartBaseAmount } from '@shop/pricing/partMoney'
import { figure } from '@shop/pricing/rounding'
import { type DeliveryHead, Freight, type PurchaseRecord } from './records'

/** These editions have no bill that moves goods later, so they always move with the settlement. */
export const alwaysMovesStock = () => ['garvioqs', 'garviolt'].includes(stored.ProductVersion.get() ?? '')
/** The `FlagSettleStorageIn` of a new purchase or return. */
export const movesStockAtFirst = () => Number(alwaysMovesStock() || getUserRight(1150, Right.open))
export const mayChooseStockIn = () => getUserRight(2573, Right.open)
export const mayPaySuppliers = () => getUserRight(1155, Right.open)

/** The function that allows 重新结算, of bills and of returns. */
export const REVERSE = 1116

export const blankHead = (BillType: number) => ({
  ID: newGuid(),
  BillType,
  BillDate: currDate(),
  BillCreateTime: currDate(),
  ...makerFields(),
  ...companyFields(),
  ...blanks('BillNo', 'SelfNo', 'InvoiceType', 'StorageID', 'StorageName', 'PersonID', 'PersonName', 'BillRemark'),
  TaxRate: 0,
  TaxInMoneySum: 0,
})

export const blankDelivery = (BillType: number) => ({
  ...blankHead(BillType),
  ...blanks('CashBankCode', 'SettleName', 'WClientName', 'WuLiuClientID', 'WuLiuClientName'),
  WuLiuFee: '0.00',
})

export function incoming(bill: Omit<PurchaseRecord, 'flag'>) {
  for (const line of bill.details) line.selected = true
  bill.master.TaxRate = taxRateOf(bill.master.InvoiceType)
  put(bill, { client: {}, Client: {} })
}

/** Servers send the flag now as a number, now as a text, and a switch keeps the form that it finds. */
export function incomingDelivery(bill: Omit<PurchaseRecord<DeliveryHead>, 'flag'>) {
  incoming(bill)
  bill.master.FlagSettleStorageIn = Number(isOn(bill.master.FlagSettleStorageIn))
}

export function outgoingDelivery<Whole extends PurchaseRecord<DeliveryHead>>(bill: Whole) {
  bill.details.forEach(setPartBaseAmount)
  bill.master.WuLiuFee ||= 0
  return bill
}

type Charges = Pick<DeliveryHead, 'TaxInMoneySum' | 'OtherFee' | 'WuLiuFee' | 'WuLiuPayType'>

export const isFreightAdvanced = ({ WuLiuPayType }: Charges) => figure(WuLiuPayType) === Freight.advanced

export const purchaseTotal = (head: Charges) =>
  figure(head.TaxInMoneySum) + figure(head.OtherFee) + (isFreightAdvanced(head) ? figure(head.WuLiuFee) : 0)
