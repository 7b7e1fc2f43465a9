// What the two selectors of bills make of a listed row, and what they hand back.
import { priceItem } from '@shop/pricing/itemPrice'
import { pricedAmount } from '@shop/pricing/partMoney'
import { asMoney, asPrice, figure } from '@shop/pricing/rounding'
import type { ItemSelectorLine, SelectorItem } from '../items/records'
import type { ItemSelectorQuery, PartSelectorQuery } from '../pickers'
import type { PartSelectorLine, PartUnit, SelectorPart } from '../records'
import { discountOf } from './discount'

export type ListedPart = SelectorPart & { PartBrand: string; PartSpec: string; PartAttr?: string }

export interface OfferedPart extends ListedPart, PartUnit, ReturnType<typeof discountOf> {
  /** Pairs the row with the answer about its price. */
  ID: string
  /**
   * The part's own unit, kept apart because `Unit` holds the one that is offered or chosen.
   */
  BaseUnit: string
  num: number
  /** Before and after the discount; both are absent until the server has said. */
  oldPrice?: number
  nowPrice?: number
}

/**
 * A field that the row lacks still becomes a key, holding undefined; the cast hides that from the
 * type.
 */
const only = <Row, Field extends keyof Row>(row: Row, fields: readonly Field[]) =>
  Object.fromEntries(fields.map((field) => [field, row[field]])) as Pick<Row, Field>

const COMMISSION = ['SellerPerfType', 'SellerPerfTypeVal', 'WorkerPerfType', 'WorkerPerfTypeVal'] as const

export const unitOf = (unit: PartUnit) => only(unit, ['Unit', 'BarCode', 'UnitMultiple'])

/**
 * Offers the part in its usual unit for the stock type. With prices for 瓶 (1) and 箱 (12) and a
 * BuyDefault of 2, 'buy' offers 箱 with a UnitMultiple of 12. Without a stock type `usual` is
 * undefined and the first unit is taken.
 */
export function offerPart(part: ListedPart, ID: string, query: Partial<PartSelectorQuery>): OfferedPart {
  const usual = query.stockType && { sale: part.SaleDefault, buy: part.BuyDefault }[query.stockType]
  // A part without prices gets its own unit with a multiple of 1, and one with a single price uses
  // it as `second` too, so a default of 2 still finds a unit.
  const [first = { Unit: part.Unit, BarCode: '', UnitMultiple: 1 }, second = first] = part.Prices ?? []
  const unit = Number(usual) === 2 ? second : first
  // The spreads must follow `part`, so that the offered unit replaces the part's own. `num` starts
  // at 0: the row is listed but not chosen.
  return { ...part, ...unitOf(unit), ...discountOf('part', part, query), ID, BaseUnit: part.Unit, num: 0 }
}

/** The stock of the warehouse that the user chose, or else of all warehouses. */
export const stockText = ({ StorageName, ChooseStorageAmount, StorageAmount }: Partial<OfferedPart>) =>
  StorageName && ChooseStorageAmount != null ? `${StorageName} ${ChooseStorageAmount}` : `库存 ${StorageAmount ?? 0}`

/**
 * Changes the row in place, so that a reactive row and the lines computed from it follow. A list
 * price of 100 at a factor of 0.85 gives a `nowPrice` of 85.
 */
export function setListPrice(row: OfferedPart, price: number) {
  row.oldPrice = price
  row.nowPrice = asPrice(price * row.currCardAgio)
}

/** What a bill keeps of a part. */
export const PART_FIELDS = [
  'PartID',
  'PartCode',
  'PartName',
  'PartNameSpell',
  'PartTypeCode',
  'PartTypeInnerCode',
  'PartTypeName',
  'PartBrand',
  'PartSpec',
  'OriginalCode',
  'ReplaceCode',
  'Quality',
  'Produce',
  'PackingSpec',
  'Spec',
  'CarType',
  'CommonCarType',
  'BrandCode',
  'BrandModel',
  'BrandSeries',
  'Prices',
  'CostPrice',
  'Location',
  'StorageCode',
  'StorageID',
  'StorageName',
  'BarCode',
  'UnitMultiple',
  'BaseUnit',
  'Unit',
  'MaxAgio',
  ...COMMISSION,
] as const

/**
 * Later spreads win over the copied PART_FIELDS. Two at 100 with a factor of 0.85 become a
 * TaxInPrice of 85, a TaxInMoney of 170 and an OldMoney of 200. StorageAmount is the stock of the
 * chosen warehouse, or empty without one, and not the row's own total.
 */
export function partSelectorLine(row: OfferedPart, { BillInfo }: Partial<PartSelectorQuery>): PartSelectorLine {
  const Amount = figure(row.num)
  return {
    ...only(row, PART_FIELDS),
    Pic: row.MainPic,
    PartAttr: row.PartAttr ?? '',
    BusinessCategory: row.BusinessCategory ?? '',
    ...pricedAmount(Amount, row, figure(row.oldPrice), figure(row.nowPrice)),
    StorageAmount: row.ChooseStorageAmount ?? '',
    CostMoney: asMoney(row.CostPrice * Amount),
    TaxRate: figure(BillInfo?.master?.TaxRate),
  }
}

const ITEM_FIELDS = [
  'ItemID',
  'ItemCode',
  'ItemName',
  'ItemNameSpell',
  'ItemTypeCode',
  'ItemTypeInnerCode',
  'ItemTypeName',
  'ItemMainTain',
  'RecvMoneyType',
  'CostMoney',
  ...COMMISSION,
] as const

/**
 * An item gets its discount here, when its line is made, while a part already carries it from
 * `offerPart`. ItemKind and its weight, taken from RowWeight, are added only for openers that ask
 * with `addItemKind`.
 */
export function itemSelectorLine(row: SelectorItem, query: Partial<ItemSelectorQuery>): ItemSelectorLine {
  const { currCardAgio, MaxAgio } = discountOf('item', row, query)
  return {
    ...only(row, ITEM_FIELDS),
    ...(query.addItemKind && { ItemKind: row.ItemKind, ItemKindWeight: row.RowWeight }),
    ...priceItem(row, query.ManHourKind, currCardAgio),
    MaxAgio,
    FlagNoLimit: false,
    BusinessCategory: row.BusinessCategory ?? '',
  }
}
