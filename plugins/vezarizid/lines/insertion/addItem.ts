import { newGuid } from '@shared/helpers/ids'
import { clone } from '@shared/helpers/records'
import { where } from '@shared/server/listQuery'
import type { SelectorItem } from '@shop/parts/items/records'
import { serviceItemApi } from '@shop/parts/serviceItemApi'
import { clientItemPrice, getCardAgio } from '@shop/pricing/discounts'
import { itemManHour, itemOldMoney, itemTaxInMoney, itemTaxInMoney2 } from '@shop/pricing/itemMoney'
import { getItemManHour, isByTheHour, priceItem } from '@shop/pricing/itemPrice'
import { isCardLine, isWeChatLine } from '@shop/pricing/lineKinds'
import { WorkState, blankItem, type CardDiscounts, type Item, type Other, type Repairer } from '@shop/pricing/records'
import { asMoney, asPrice, figure, negative, quotient } from '@shop/pricing/rounding'
import { delRepairer } from '@shop/pricing/shares'
import {
  cardOf,
  isPackageKind,
  makeEach,
  packageOf,
  startingValues,
  tellNotFound,
  type LinesHead,
  type SourceOf,
} from './newLine'

/** A record that becomes an item line. */
export interface ItemSource extends SourceOf<Item> {
  CardPackgeID?: string
}

/** Records of these kinds only name an item. */
const LOADED = ['card', 'examination', 'yuyue', 'others'] as const

/** Where an item line comes from. */
export type ItemSourceKind =
  (typeof LOADED)[number] | 'selector' | 'zbwxSelector' | 'adjust' | 'meal' | 'cardMeal' | 'serviceChargeback'

/** The bills that may hold one item twice. */
const REPEATING = ['service', 'majorservice', 'serviceChargeback']

interface ItemBill {
  master: LinesHead
  Repairer?: Repairer[]
}

function listValues(item: SelectorItem, ManHour: number) {
  if (isByTheHour(item))
    return { OldPrice: asPrice(item.TaxInPrice), OldMoney: asMoney(figure(item.TaxInPrice) * ManHour) }
  const OldMoney = asMoney(item.TaxInMoney)
  return { OldMoney, OldPrice: quotient(OldMoney, ManHour, asPrice) ?? 0 }
}

/** The item on file, at the price that its source gives it. */
async function getItemDetail(
  source: ItemSource,
  kind: ItemSourceKind,
  head: LinesHead,
  cardInfo?: CardDiscounts,
): Promise<ItemSource | undefined> {
  const param = [where('ItemCode', '()', source.ItemCode ?? '')]
  const item = source.ItemCode ? (await serviceItemApi.getItemDetailList({ param }))?.rows?.[0] : undefined
  if (!item) return tellNotFound('项目', source.ItemName)
  if (kind === 'yuyue') {
    const { TaxInPrice, TaxInMoney, CostMoney, ManHour } = source
    return { ...item, Agio: 1, TaxInPrice, OldPrice: TaxInPrice, TaxInMoney, OldMoney: TaxInMoney, CostMoney, ManHour }
  }
  const ManHour = getItemManHour(item, head.ManHourKind)
  const listed = { ...item, ...listValues(item, ManHour), ManHour, Agio: getCardAgio('item', item, cardInfo) }
  if (kind === 'card') return { ...listed, ...cardOf(source), CardItemID: source.ID, TaxInMoney: source.TaxInPrice }
  return {
    ...listed,
    TaxInPrice: asPrice(listed.OldPrice * listed.Agio),
    TaxInMoney: asMoney(listed.OldMoney * listed.Agio),
  }
}

/** What was charged is what is given back. Its signs are turned by the bill's sums. */
function asReturned(line: Item, source: ItemSource) {
  line.optBillType = 'serviceChargeback'
  line.OldMoney = figure(isCardLine(source) ? source.OldMoney : source.TaxInMoney)
  if (isByTheHour(line)) line.OldPrice = figure(source.TaxInPrice)
  // Where the list values are the charged ones, the discount is in them already.
  if (isByTheHour(line) || !isCardLine(source)) line.Agio = 1
}

function newItem(source: ItemSource, kind: ItemSourceKind, head: LinesHead, billKind: string) {
  const line: Item = {
    ...blankItem(),
    ...(clone(source) as Partial<Item>),
    ...startingValues('item', head, source),
    ...packageOf(isPackageKind(kind) ? source : {}),
    ManHour: figure(source.ManHour),
    TaxOutPrice: 0,
    CardItemID: '',
    Process: WorkState.open,
    RepairerS: '',
    WorkStation: '',
    FlagSelfCheck: 0,
  }
  if (kind === 'adjust') Object.assign(line, { FlagFalse: 1, CostMoney: 0 })
  if (kind === 'card') Object.assign(line, cardOf(source), { FlagCard: 1, CardItemID: source.CardItemID })
  if (kind === 'cardMeal')
    Object.assign(line, {
      FlagCard: 1,
      CardID: source.CardID,
      CardCode: source.CardCode,
      CardItemID: source.CardPackgeID,
    })
  if (kind === 'serviceChargeback') asReturned(line, source)

  if (kind === 'card') itemTaxInMoney(line)
  // A package has its price, and what was ordered through WeChat is paid for.
  else if (isPackageKind(kind) || kind === 'zbwxSelector') itemTaxInMoney2(line)
  // A card's contents are priced by hand, whatever hourly price the customer has.
  else if (isByTheHour(line)) itemManHour(line, billKind === 'openCard' ? 0 : clientItemPrice())
  else if (billKind === 'reserve') itemTaxInMoney(line)
  else itemOldMoney(line, 'add')
  return line
}

/** Whether the item may join a bill that holds each item once. A package's item takes the place of a single one. */
function makeRoom(bill: ItemBill, list: Item[], { ItemID }: ItemSource, kind: ItemSourceKind) {
  const [same, ...more] = list.filter((line) => line.ItemID === ItemID)
  if (!same) return true
  if (!isPackageKind(kind) || more.length || isWeChatLine(same)) return false
  list.splice(list.indexOf(same), 1)
  delRepairer(bill, same.ID)
  return true
}

/** Makes item lines of chosen records and appends them. Resolves with the lines that came of it. */
export async function addItem(
  bill: ItemBill,
  list: Item[],
  records: ItemSource | readonly ItemSource[],
  kind: ItemSourceKind = 'selector',
  cardInfo?: CardDiscounts,
  billKind = '',
) {
  const sources = LOADED.some((loaded) => loaded === kind)
    ? await makeEach(records, (record: ItemSource) => getItemDetail(record, kind, bill.master, cardInfo))
    : [records].flat()
  return sources.flatMap((source) => {
    if (!REPEATING.includes(billKind) && !makeRoom(bill, list, source, kind)) return []
    const line = newItem(source, kind, bill.master, billKind)
    list.push(line)
    return line
  })
}

/** The server gives no more rows than this, however many ids it is asked for. */
const PAGE = 20

async function itemsOnFile(ids: string[]) {
  const groups = Array.from({ length: Math.ceil(ids.length / PAGE) }, (_, page) =>
    ids.slice(page * PAGE, (page + 1) * PAGE),
  )
  const ask = (group: string[]) =>
    serviceItemApi.getItemDetailList({
      param: [where('ID', '()', group.join(','))],
      pageSize: PAGE,
      pageNumber: -1,
      pageIndex: 1,
    })
  return (await Promise.all(groups.map(ask))).flatMap((page) => page?.rows ?? [])
}

/** The hours and the price that were agreed become the list values. */
const agreedValues = ({ ManHour, TaxInPrice, TaxInMoney, CostMoney }: ItemSource, Agio: number) => ({
  Agio,
  ManHour,
  CostMoney,
  OldPrice: TaxInPrice,
  OldMoney: TaxInMoney,
  TaxInPrice: asMoney(figure(TaxInPrice) * Agio),
  TaxInMoney: asMoney(figure(TaxInMoney) * Agio),
})

/** Prices items that are only named, for this bill and its card, as the item selector would. */
export async function getItemsList(
  bill: ItemBill,
  chosen: readonly ItemSource[],
  cardInfo?: CardDiscounts,
  mode?: 'keep',
) {
  const items = await itemsOnFile([...new Set(chosen.flatMap(({ ItemID }) => ItemID || []))])
  return chosen.flatMap((source): ItemSource | [] => {
    const item = items.find(({ ItemID }) => ItemID === source.ItemID)
    if (!item) return tellNotFound('项目', source.ItemName) ?? []
    const factor = getCardAgio('item', item, cardInfo)
    const priced = mode === 'keep' ? agreedValues(source, factor) : priceItem(item, bill.master.ManHourKind, factor)
    return { ...item, ...priced, State: source.State, DetailRemark: source.DetailRemark, FlagNoLimit: false }
  })
}

type Fee = Pick<Other, 'ItemID' | 'ItemCode' | 'ItemName' | 'ItemNameSpell' | 'TaxInMoney' | 'CostMoney'>

export function addOtherItem({ master }: ItemBill, list: Other[], fee: Fee, kind?: string) {
  const { ItemID, ItemCode, ItemName, ItemNameSpell } = fee
  const signed = (money: number) => (kind === 'serviceChargeback' ? asMoney(negative(money)) : figure(money))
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
