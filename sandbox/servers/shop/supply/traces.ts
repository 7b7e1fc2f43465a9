// The regional platform that traces parts from their sellers, and the numbers that are typed on bills.
import { type Fields, refuse } from '../../../core/http'
import { listPage } from '../../../core/listQuery'
import { collection, register } from '../../../core/world'
import { cents, ofPartner } from '../books'
import { partOf } from '../parts/catalogue'
import { shopActions } from '../server'
import { earlierToday, orderedLine, partTie, partyTie } from './outside'

const SELLER = { SaleEntNo: 'ZS330108', SaleEntName: '众联原厂配件' }

/**
 * `FlagBuy` starts at 0 and turns to 1 when the bill is drafted as a purchase. Each call builds
 * new objects, so a change to a fetched bill never reaches the next result of `onPlatform`.
 */
function traced(number: number, goods: [name: string, code: string, amount: number, price: number][]) {
  const details = goods.map(([GoodsName, GoodsEntNo, GoodsNum, UnitPrice]) => {
    return { GoodsName, GoodsEntNo, GoodsNum, UnitPrice, TotalPrice: cents(GoodsNum * UnitPrice) }
  })
  return {
    ID: `traced-${number}`,
    SaleNo: `ZS${900_000 + number}`,
    SaleDate: earlierToday(number * 55),
    ...SELLER,
    FlagBuy: 0,
    details,
  }
}

// prettier-ignore
const onPlatform = () => [
  traced(1, [['制动摩擦片', 'G5501', 2, 152], ['机油滤芯', 'G5502', 6, 20]]),
  traced(2, [['制动摩擦片', 'G5501', 1, 152]]),
]

/** Those that the shop's server has fetched. */
const fetched = collection<ReturnType<typeof traced>>()

/** Local ids, by the platform's code of a seller or of goods. */
const ties = register<string>(() => ({ G5501: 'part-27' }))

/**
 * The ties are looked up at reading time and not stored on the bill, so one new tie shows on every
 * fetched bill with that code.
 */
const tied = (bill: (typeof fetched)[number]) => ({
  ...bill,
  ...partyTie(ties.get(bill.SaleEntNo)),
  details: bill.details.map((line) => ({ ...line, ...partTie(ties.get(line.GoodsEntNo)) })),
})

/** By bill type and id. */
const numbers = register<Fields[]>()

shopActions({
  // Bills that are here already are skipped by id. Fetching again therefore adds no duplicates and
  // does not set `FlagBuy` back to 0.
  JX01006: () => void fetched.push(...onPlatform().filter(({ ID }) => !fetched.some((bill) => bill.ID === ID))),
  JX01010: (query) => listPage(fetched.map(tied), query),
  JX01004: ({ VuzevUdCode, ClientID }) => void ties.set(VuzevUdCode, ofPartner(ClientID).ClientID),
  JX01009(sent) {
    // Ties are kept by goods code, not by line: if a code occurs twice in the list, the later part
    // wins.
    for (const { VuzevUdCode, PartID } of sent as Fields[]) ties.set(VuzevUdCode, partTie(PartID).PartID)
  },
  JX01012({ ID }, caller) {
    const bill = fetched.find((one) => one.ID === ID) ?? refuse('单据不存在')
    const { ClientID, details } = tied(bill)
    // The samples tie one goods code but no seller, so this refuses until JX01004 has matched the
    // seller.
    const master = ofPartner(ClientID || refuse('请先匹配本地供应商'))
    const lines = details.map(({ PartID, GoodsNum, UnitPrice }) => orderedLine(PartID, GoodsNum, UnitPrice, caller))
    // The mark is set after the lines are built, so a refusal on the way leaves the bill unbought.
    bill.FlagBuy = 1
    return { master, details: lines }
  },

  JX01011(query) {
    const PartID = query.param.find(({ f }: Fields) => f === 'PartID')?.v
    const code = `ZS${partOf(PartID).master.Unit1BarCode}`
    const sales = onPlatform().map(({ SaleNo, SaleDate }, index) => {
      // The first sale gets the bare code and the second gets '-1' behind it, which keeps the two
      // apart.
      return { PartID, SaleNo, SaleDate, ...partyTie('client-22'), TraceCode: index ? `${code}-${index}` : code }
    })
    return listPage(sales, query)
  },

  // The key is the type, a space and the id, just as JX01031 writes it. Both must change together.
  // A bill without numbers gives an empty list.
  XS01030: ({ ID, billType }) => numbers.get(`${billType} ${ID}`) ?? [],
  XS01031: ({ billID, billType, trace }) => void numbers.set(`${billType} ${billID}`, trace),
})
