/*
 * Turns chosen service items, and extra fees, into lines at the end of a bill's list. The record's
 * origin decides the way: some origins first read the item on file by its code, and names that are
 * not found there are told to the user. After that, the sources are handled one by one: checked
 * against the list, built, priced and pushed before the next is looked at. The caller's list and
 * `Repairer` array are changed in place.
 */
import { newGuid } from '@shared/helpers/ids'
import { clone } from '@shared/helpers/records'
import { where } from '@shared/server/listQuery'
import { serviceItemApi } from '@shop/parts/serviceItemApi'
import { agreedHour, getCardAgio } from '@shop/pricing/discounts'
import { itemManHour, itemOldMoney, itemTaxInMoney } from '@shop/pricing/itemMoney'
import { getItemManHour, isByTheHour } from '@shop/pricing/itemPrice'
import { isWeChatLine } from '@shop/pricing/lineKinds'
import { blankItem, type CardDiscounts, type Item, type Other, type Repairer, WorkState } from '@shop/pricing/records'
import { asMoney, asPrice, figure, negative, quotient } from '@shop/pricing/rounding'
import { delRepairer } from '@shop/pricing/shares'
import type { ItemKind } from '../items/itemKinds'
import { ITEM_ORIGINS, type ItemOrigin, type ItemSource, type ItemTerms, type ListedItem } from './itemSources'
import { type LinesHead, makeEach, packageOf, startingValues, tellNotFound } from './newLine'

/** What the bill that the lines come to decides. */
export type BillTerms = Pick<ItemKind, 'repeats' | 'isCard' | 'keepsFixedSums'>

/**
 * `Repairer` must be the bill's own array, not a copy: replacing a line also removes its
 * technicians from it.
 */
interface ItemBill {
  master: LinesHead
  Repairer?: Repairer[]
}

/**
 * Resolves with undefined for a record without a code as well as for a code that finds nothing;
 * the caller reports both as not found.
 */
async function listedItem({ ItemCode }: ItemSource, head: LinesHead, cardInfo?: CardDiscounts) {
  if (!ItemCode) return
  const { rows } = await serviceItemApi.getItemDetailList({ param: [where('ItemCode', '()', ItemCode)] })
  const item = rows[0]
  if (!item) return
  const ManHour = getItemManHour(item, head.ManHourKind)
  // At 100 an hour, 2 hours list at 200. For a fixed sum it goes the other way: the sum is given,
  // and the hourly price is divided out of it, or is 0 where no quotient comes.
  const OldMoney = asMoney(isByTheHour(item) ? figure(item.TaxInPrice) * ManHour : item.TaxInMoney)
  const OldPrice = isByTheHour(item) ? asPrice(item.TaxInPrice) : (quotient(OldMoney, ManHour, asPrice) ?? 0)
  return { ...item, ManHour, OldPrice, OldMoney, Agio: getCardAgio('item', item, cardInfo) } satisfies ListedItem
}

function newItem(source: ItemSource, { take, isPackage, count }: ItemTerms, head: LinesHead, bill: BillTerms) {
  // Later entries win: the record overrides the blanks, the resets below override the record, and
  // the origin's `take` has the last word.
  const line: Item = {
    ...blankItem(),
    ...(clone(source) as Partial<Item>),
    ...startingValues('item', head, source),
    ...packageOf(isPackage ? source : {}),
    // Only goods carry the package's code.
    PackageCode: '',
    ManHour: figure(source.ManHour),
    TaxOutPrice: 0,
    CardItemID: '',
    Process: WorkState.open,
    RepairerS: '',
    WorkStation: '',
    FlagSelfCheck: 0,
    ...take?.(source),
  }
  // An origin's own count settles the money alone. Otherwise 2 hours listed at 100 come to 240 for
  // a customer who pays 120 an hour.
  if (count) count(line)
  // A card's contents are priced by hand, whatever hourly price the customer has.
  else if (isByTheHour(line)) itemManHour(line, bill.isCard ? 0 : agreedHour())
  else if (bill.keepsFixedSums) itemTaxInMoney(line)
  else itemOldMoney(line, 'add')
  return line
}

/** Whether the item may join a bill that holds each item once. A package's item takes the place of a single one. */
function makeRoom(bill: ItemBill, list: Item[], { ItemID }: ItemSource, { isPackage }: ItemTerms) {
  const [same, ...more] = list.filter((line) => line.ItemID === ItemID)
  if (!same) return true
  // Where the item is there twice already, or was ordered through WeChat, the newcomer is dropped.
  if (!isPackage || more.length || isWeChatLine(same)) return false
  list.splice(list.indexOf(same), 1)
  delRepairer(bill, same.ID)
  return true
}

/** Makes item lines of chosen records and appends them. Resolves with the lines that came of it. */
export async function addItem(
  bill: ItemBill,
  list: Item[],
  records: readonly ItemSource[],
  origin: ItemOrigin = 'selector',
  cardInfo?: CardDiscounts,
  into: BillTerms = {},
) {
  const terms = ITEM_ORIGINS[origin]
  const missing: (string | undefined)[] = []
  async function load(record: ItemSource) {
    // Spares the lookup for an item that the bill already holds.
    if (!into.repeats && list.some(({ ItemID }) => ItemID === record.ItemID)) return
    const listed = await listedItem(record, bill.master, cardInfo)
    return listed ? terms.load!(record, listed) : void missing.push(record.ItemName)
  }
  const sources = terms.load ? await makeEach(records, load) : records
  tellNotFound('项目', missing)
  return sources.flatMap((source) => {
    // Checked again because the list grows within the loop: a second record of the same item in
    // one batch is caught here.
    if (!into.repeats && !makeRoom(bill, list, source, terms)) return []
    const line = newItem(source, terms, bill.master, into)
    list.push(line)
    return line
  })
}

type Fee = Pick<Other, 'ItemID' | 'ItemCode' | 'ItemName' | 'ItemNameSpell' | 'TaxInMoney' | 'CostMoney'>

export function addOtherItem({ master }: ItemBill, list: Other[], fee: Fee, isReturn: boolean) {
  const { ItemID, ItemCode, ItemName, ItemNameSpell } = fee
  // For a return, a fee of 30 is booked as -30, and its cost likewise.
  const signed = (money: number) => (isReturn ? asMoney(negative(money)) : figure(money))
  list.push({
    ID: newGuid(),
    BillID: master.ID,
    RowNO: list.length + 1,
    ItemID,
    ItemCode,
    ItemName,
    ItemNameSpell,
    TaxInMoney: signed(fee.TaxInMoney),
    CostMoney: signed(fee.CostMoney),
    DetailRemark: '',
    selected: true,
  })
}
