// Items and goods that are sold together at one price, and those packages that cards hold.
import { type Fields, refuse } from '../../../core/http'
import { listPage } from '../../../core/listQuery'
import { cents, goodsLine, itemLine, moneyOf, sum } from '../books'
import { shopActions } from '../server'
import { drawable, serves } from './cardLists'
import { cardById } from './cards'

interface Package {
  ID: string
  PackageCode: string
  PackageName: string
  /**
   * One factor for the whole package: packageById hands it to every item line and every goods
   * line.
   */
  Agio: number
  items: number[]
  /** Quantities, by the part's number. */
  parts: Record<number, number>
}

const PACKAGES: Package[] = [
  { ID: 'package-1', PackageCode: 'TC001', PackageName: '小保养套餐', Agio: 0.85, items: [1], parts: { 1: 1, 16: 1 } },
  { ID: 'package-2', PackageCode: 'TC002', PackageName: '洗车加玻璃水', Agio: 0.8, items: [26], parts: { 12: 1 } },
]

/**
 * Builds the package afresh on each call and refuses an unknown id. No price is stored:
 * PackageMoney comes from the built lines, and PackageOldMoney adds up their OldMoney.
 */
export function packageById(id: string) {
  const { Agio, items, parts, ...names } = PACKAGES.find(({ ID }) => ID === id) ?? refuse('该套餐不存在')
  const Items = items.map((item) => itemLine(`item-${item}`, { Agio }))
  // The part numbers are the keys, so package-1 yields lines for part-1 and part-16, each with
  // amount 1.
  const Parts = Object.entries(parts).map(([part, amount]): Fields => {
    const line = goodsLine(`part-${part}`, amount, { Agio })
    return { ...line, Unit1: line.Unit }
  })
  const lines = [...Items, ...Parts]
  const money = { PackageMoney: moneyOf(lines), PackageOldMoney: sum(lines, (line) => line.OldMoney) }
  return { ...names, ...money, ValidInfo: '长期有效', BeginTime: '', EndTime: '', Items, Parts }
}

/**
 * Going through packageById keeps the list's money equal to that of the detail.
 */
function headOf({ ID }: Package) {
  const { Items, Parts, ...head } = packageById(ID)
  return head
}

/**
 * Turns used money into used units: 60 used at a price of 30 gives 2. A line without a price gets
 * 0, which avoids dividing by zero.
 */
const withUses = (line: Fields): Fields => ({
  ...line,
  ClientID: cardById(line.CardID).card.ClientID,
  UsedAmount: line.TaxInPrice ? cents(line.UsedMoney / line.TaxInPrice) : 0,
})

shopActions({
  JC20006: (query) => listPage(PACKAGES.map(headOf), query),
  JC20005: ({ ID }) => packageById(ID),
  JC20009: (query) =>
    listPage(drawable('cardPackages').map(withUses), query, { CarID: (line, carId) => serves(line.CardID, carId) }),
})
