// How wash items become lines, and how the washers share what those earn.
import { currDate } from '@shared/helpers/date'
import { newGuid } from '@shared/helpers/ids'
import { put } from '@shared/helpers/records'
import { type CardInfo, type CardItem, idOfCard } from '@shop/cards/records'
import { isUnlimited } from '@shop/lines/cardContents'
import { cardOf } from '@shop/lines/insertion/newLine'
import type { SelectorItem } from '@shop/parts/items/records'
import { getItemPerf } from '@shop/pricing/commission'
import { type Categorised, checkItemAgio, getCardAgio, getMaxAgio, isCardInUse } from '@shop/pricing/discounts'
import { itemAgio } from '@shop/pricing/itemMoney'
import { isGift } from '@shop/pricing/lineKinds'
import type { Item, Technician } from '@shop/pricing/records'
import { asFactor, asMoney, asPrice, figure, quotient, sumOf } from '@shop/pricing/rounding'
import { listTyped } from '@shop/pricing/typedPrices'
import { type WashBill, type WashHead, WASHING } from '../records'

export type WashItem = SelectorItem & { FlagWashDefault?: number }

export const usableContents = ({ cardItems }: CardInfo) =>
  (cardItems ?? []).filter((row) => row.Amount > 0 || isUnlimited(row))

/** The card's factor, where the first category that fits wins; without a card the customer's own. */
const factorOf = ({ ItemTypeInnerCode }: Categorised, cardInfo: CardInfo) =>
  isCardInUse(cardInfo) ? checkItemAgio({ ItemTypeInnerCode }, cardInfo) : getCardAgio('item', {})

interface Origin {
  /** The line whose place it takes, and whose list price it keeps. */
  former?: Item
  /** Without it, the card's last usable row of the item pays. */
  content?: Pick<CardItem, 'ID'>
}

export function washLine(
  item: WashItem,
  { ID: BillID, TaxRate }: WashHead,
  cardInfo: CardInfo,
  { former, content }: Origin = {},
) {
  const { ItemID, ItemCode, ItemName, ItemTypeName, ItemTypeInnerCode, ItemMainTain, CostMoney } = item
  const { SellerPerfType, SellerPerfTypeVal, WorkerPerfType, WorkerPerfTypeVal } = item
  const { ID, OldPrice, OldMoney } = former ?? {
    ID: newGuid(),
    OldPrice: figure(item.TaxInMoney),
    OldMoney: figure(item.TaxInMoney),
  }
  const paying = usableContents(cardInfo)
    .filter((row) => (content ? row.ID === content.ID : row.ItemID === ItemID))
    .pop()
  const Agio = paying
    ? (quotient(asMoney(paying.TaxInPrice), asMoney(OldMoney), asFactor) ?? 1)
    : factorOf(item, cardInfo)
  const TaxInPrice = asPrice(OldMoney * Agio)
  const TaxInMoney = paying ? figure(paying.TaxInPrice) : asMoney(OldMoney * Agio)
  const TaxOutMoney = asMoney(TaxInMoney / (1 + TaxRate))
  // prettier-ignore
  const line: Item & { maxAgio: number } = {
    ID, BillID, ItemID, ItemCode, ItemName, ItemTypeName, ItemTypeInnerCode, ItemMainTain,
    ManHour: 1, OldPrice, OldMoney, Agio, maxAgio: getMaxAgio('item', item, cardInfo), AgioMoney: 0, CostMoney,
    TaxRate, TaxInPrice, TaxInMoney, TaxOutMoney,
    TaxOutPrice: asPrice(TaxInPrice / (1 + TaxRate)),
    TaxMoney: asMoney(TaxInMoney - TaxOutMoney),
    FlagCard: paying ? 1 : 0,
    CardItemID: paying?.ID ?? '',
    ...cardOf(paying ? { ...cardInfo.card, CardID: idOfCard(cardInfo.card ?? {}) } : {}),
    BusinessCategory: WASHING, State: '', Process: 0, FlagFalse: 0, FlagSend: 0, WorkStation: '', SellerID: '', SellerName: '',
    SellerPerfType, SellerPerfTypeVal, WorkerPerfType, WorkerPerfTypeVal, SellerActualPerf: 0, WorkerActualPerf: 0,
  }
  getItemPerf(line)
  return line
}

/** After another card. Gifts, and lines whose item is no longer offered, stay as they are. */
export function rebuildLines(bill: WashBill, offered: WashItem[], cardInfo: CardInfo) {
  bill.items = bill.items.map((former) => {
    const item = offered.find(({ ItemID }) => ItemID === former.ItemID)
    if (!item || isGift(former)) return former
    listTyped(former)
    return washLine(item, bill.master, cardInfo, { former })
  })
}

/** After another customer. What is given away stays free. */
export function discountLines(items: Item[]) {
  for (const line of items) if (!isGift(line)) itemAgio(put(line, { Agio: factorOf(line, {}) }))
}

/** Every washer gets the same rounded share, even if the shares then do not add up to the whole. */
export function shareOut({ items, persons }: WashBill) {
  const share = asMoney(sumOf(items, (line) => line.WorkerNormPerf) / (persons.length || 1))
  for (const washer of persons) washer.WorkerNormPerf = washer.WorkerActualPerf = share
}

/** As `shareOut`, and an allocation that was made by hand, or audited, no longer holds. */
export function splitAnew(bill: WashBill) {
  bill.master.AuditID = ''
  bill.Perf = []
  shareOut(bill)
}

// prettier-ignore
export const newWasher = ({ EmpID, EmpCode, EmpName, GroupInnerCode, GroupName }: Technician, BillID: string) => ({
  ID: newGuid(), BillID, ItemDetailID: '', EmpID, EmpCode, EmpName, GroupInnerCode, GroupName,
  AssignManHour: '0.00', AssignItemMoney: '0.00', StandardWorkTime: 0, FactWorkTime: 0, WorkerNormPerf: 0, WorkerActualPerf: 0,
  DisspatchDate: currDate(), CompletionDate: '', Progress: 0, DetailRemark: '', selected: true,
})
