// What the records of a sale, an order and a return have in common.
import { getUserRight, Right } from '@shared/session/rights'
import { stored } from '@shared/session/stored'
import { taxRateOf } from '@shop/bills/defaults'
import type { BillRecord } from '@shop/bills/records'
import type { OrderHead, SaleBill } from '../records'

type SharedField = Extract<keyof OrderHead, `Storage${string}` | `Person${string}` | `Bill${'No' | 'Date' | 'Type'}`>
type Terms = 'ID' | 'ClientID' | 'ClientName' | 'InvoiceType' | 'TaxRate' | 'TaxInMoneySum'

export interface CounterHead extends Pick<OrderHead, SharedField | Terms> {
  MCardID?: string
  MCardCode?: string
  MCardTypeName?: string
}

export interface CounterBill
  extends BillRecord<CounterHead>, Pick<SaleBill, 'details' | 'Client'>, Partial<Pick<SaleBill, 'CardInfo'>> {}

const MOVE_ON_SETTLING = 1475

/** This edition knows no bill whose goods move later. */
export const alwaysMovesGoods = () => stored.ProductVersion.get() === 'garvioqs'

/** The `FlagSettleStorageOut` of a new sale or return. */
export const movesGoodsAtFirst = () => Number(alwaysMovesGoods() || getUserRight(MOVE_ON_SETTLING, Right.open))

export function incoming({ master, details }: Pick<CounterBill, 'master' | 'details'>) {
  for (const line of details) line.selected = true
  master.TaxRate = taxRateOf(master.InvoiceType)
}

export function withBaseAmounts<Whole extends CounterBill>(bill: Whole) {
  for (const line of bill.details) line.BaseUnitAmount = line.Amount * line.UnitMultiple
  return bill
}
