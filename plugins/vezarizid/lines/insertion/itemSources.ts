import type { SelectorItem } from '@shop/parts/items/records'
import { itemTaxInMoney, itemTaxInMoney2 } from '@shop/pricing/itemMoney'
import { isByTheHour } from '@shop/pricing/itemPrice'
import { isCardLine } from '@shop/pricing/lineKinds'
import type { Item } from '@shop/pricing/records'
import { asMoney, asPrice, figure } from '@shop/pricing/rounding'
import { cardOf, type SourceOf } from './newLine'

/** A record that becomes an item line. */
export interface ItemSource extends SourceOf<Item> {
  CardPackgeID?: string
}

/** An item on file at its list price, with the customer's factor. */
export type ListedItem = SelectorItem & Pick<Item, 'ManHour' | 'OldPrice' | 'OldMoney' | 'Agio'>

export interface ItemTerms {
  /** For a record that only names an item: gives the item on file, at the price that this source asks for. */
  load?(source: ItemSource, listed: ListedItem): ItemSource
  /** What the line takes from its record, beyond the common fields. */
  take?(source: ItemSource): Partial<Item>
  isPackage?: true
  /** Works out the line's money, whatever hourly price the customer has and whatever the bill says. */
  count?(line: Item): void
}

const atPriceOfToday = (_source: ItemSource, listed: ListedItem) => ({
  ...listed,
  TaxInPrice: asPrice(listed.OldPrice * listed.Agio),
  TaxInMoney: asMoney(listed.OldMoney * listed.Agio),
})

const atAgreedPrice = ({ TaxInPrice, TaxInMoney, CostMoney, ManHour }: ItemSource, listed: ListedItem) => ({
  ...listed,
  Agio: 1,
  ManHour,
  CostMoney,
  TaxInPrice,
  TaxInMoney,
  OldPrice: TaxInPrice,
  OldMoney: TaxInMoney,
})

/** What was charged is given back. The amounts are positive here; the bill's sums make them negative. */
const asReturned = (source: ItemSource): Partial<Item> => ({
  optBillType: 'serviceChargeback',
  OldMoney: figure(isCardLine(source) ? source.OldMoney : source.TaxInMoney),
  ...(isByTheHour(source) && { OldPrice: figure(source.TaxInPrice) }),
  // Here the list values are the charged ones, so the discount is in them already.
  ...((isByTheHour(source) || !isCardLine(source)) && { Agio: 1 }),
})

const ORIGINS = {
  selector: {},
  // What was ordered through WeChat is paid for.
  zbwxSelector: { count: itemTaxInMoney2 },
  adjust: { take: () => ({ FlagFalse: 1, CostMoney: 0 }) },
  serviceChargeback: { take: asReturned },
  meal: { isPackage: true, count: itemTaxInMoney2 },
  cardMeal: {
    isPackage: true,
    take: ({ CardID, CardCode, CardPackgeID }) => ({ FlagCard: 1, CardID, CardCode, CardItemID: CardPackgeID }),
    count: itemTaxInMoney2,
  },

  others: { load: atPriceOfToday },
  examination: { load: atPriceOfToday },
  yuyue: { load: atAgreedPrice },
  card: {
    load: (source, listed) => ({
      ...listed,
      ...cardOf(source),
      CardItemID: source.ID,
      TaxInMoney: source.TaxInPrice,
    }),
    take: (source) => ({ ...cardOf(source), FlagCard: 1, CardItemID: source.CardItemID }),
    count: itemTaxInMoney,
  },
} satisfies Record<string, ItemTerms>

/** Where an item line comes from. */
export type ItemOrigin = keyof typeof ORIGINS
export const ITEM_ORIGINS: Record<ItemOrigin, ItemTerms> = ORIGINS
