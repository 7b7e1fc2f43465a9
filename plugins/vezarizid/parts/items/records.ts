import type { Numeric } from '@shared/helpers/numbers'
import type { Company } from '@shared/session/records'
import type { CommissionTerms } from '../records'

export const HOUR_CLASSES = [1, 2, 3, 4, 5, 6] as const
export type HourField = `ManHour${(typeof HOUR_CLASSES)[number]}`

export interface ItemFacts {
  ItemCode: string
  ItemName: string
  ItemNameSpell: string
  ItemTypeCode: string
  /** Absent until a category is chosen. */
  ItemTypeInnerCode?: string
  ItemTypeName: string
  ItemKind: string
  BusinessCategory?: string
  /** The item is recommended if this is not empty. */
  Sort: Numeric
}

/** Set for the chain, and again by each company. */
export interface ItemRates extends Record<HourField, Numeric> {
  /** The price of one man-hour. */
  ItemPrice: Numeric
  ItemCost: Numeric
  ItemMoney: Numeric
  Remark: string
}

export interface ServiceItemRecord extends ItemFacts, ItemRates {
  ID: string
  /** 0 by man-hours, 1 by `ItemMoney`. */
  RecvMoneyType: Numeric
  /** Days until it is due again. */
  MainTain: Numeric
  MaintainKM: Numeric
  FlagWashDefault: Numeric
  FlagKey: Numeric
  FlagShare: Numeric
  FlagMainData?: number
  ItemShare: Company[]
  changeBill?: '0' | '1'
  itemEnt: ItemRates &
    CommissionTerms &
    Record<`${'Seller' | 'Worker'}Perf${'B' | 'E'}Date`, string> & { NotVipPoint: number }
}

export interface ItemRow extends ItemFacts {
  ID: string
  OpenCardDate?: string
}

/** An item as bills find it. */
export interface SelectorItem extends ItemFacts, CommissionTerms, Record<HourField, Numeric> {
  ID: string
  ItemID: string
  ItemMainTain: Numeric
  RowWeight: Numeric
  RecvMoneyType: Numeric
  /** The price of one man-hour. */
  TaxInPrice: Numeric
  TaxInMoney: Numeric
  CostMoney: number
}

/** What the bills' item selector hands back. */
export interface ItemSelectorLine extends Omit<ItemFacts, 'ItemKind' | 'Sort'>, CommissionTerms {
  ItemID: string
  ItemMainTain: Numeric
  RecvMoneyType: Numeric
  BusinessCategory: string
  /** These two come only when they were asked for. */
  ItemKind?: string
  ItemKindWeight?: Numeric
  ManHour: number
  OldPrice: number
  OldMoney: number
  TaxInPrice: number
  TaxInMoney: number
  CostMoney: number
  Agio: number
  AgioMoney: number
  MaxAgio: number
  FlagNoLimit: boolean
}
