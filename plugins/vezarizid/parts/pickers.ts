import type { Numeric } from '@shared/helpers/numbers'
import { type Opening, type Screen, usePicker } from '@shared/screens'
import type { CardDiscounts } from '@shop/pricing/records'
import { partScreens } from './routes'

/** Which further conditions the part selector offers. */
export type MoreConditionInfo = Partial<
  Record<
    | 'showFlagClientUsed'
    | 'showFlagClientBuyIn'
    | 'showFlagClientSale'
    | 'showFlagClientSaleOut'
    | 'showSaleDate'
    | 'showBuyDate',
    boolean
  >
>

export interface SelectorQuery {
  /** Comes back unchanged. A few tags allow one choice only. */
  paramName: string
  cardInfo?: CardDiscounts
  clientInfo?: { ClientPartAgio?: Numeric; ClientItemAgio?: Numeric }
  /** "serviceChargeback": goods and work come back at list prices. */
  billType?: string
  /** Lists only what belongs to this car. */
  CarID?: string
  /** The inner code of the category that a card's or a package's line stands for. */
  type?: string
}

export interface PartSelectorQuery extends SelectorQuery {
  BillType?: Numeric
  ClientId?: string
  BillInfo?: { master?: { TaxRate?: Numeric } }
  PriceNewRight?: boolean
  stockType?: 'sale' | 'buy'
  moreConditionInfo?: MoreConditionInfo
}

export interface ItemSelectorQuery extends SelectorQuery {
  ManHourKind?: Numeric
  addItemKind?: boolean
}

/** Opens the catalogue's pickers; `take` runs when one comes back with a choice. */
export function useCataloguePickers() {
  const pick = usePicker()
  const opener =
    <Given extends object, Item>(screen: Screen<Given, { item: Item }>, paramName: string) =>
    (query: Given & Opening, take: (choice: Item) => unknown) =>
      pick(screen, { isSelector: true, paramName, ...query }, take)

  return {
    pickParts: opener(partScreens.partSelector, 'service_select_part'),
    pickItems: opener(partScreens.itemSelector, 'service_select_item'),
    /** Without prices and quantities. */
    pickPlainParts: opener(partScreens.generalPartSelector, 'selectParts'),
    pickSuitParts: opener(partScreens.suitParts, 'suitPart'),
    pickReplacement: opener(partScreens.replacementPicker, 'replacePart'),
  }
}
