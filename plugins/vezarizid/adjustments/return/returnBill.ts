import type { Numeric } from '@shared/helpers/numbers'
import { newGuid } from '@shared/helpers/ids'
import { isOn, zeros } from '@shared/helpers/records'
import { itemTaxInMoney2 } from '@shop/pricing/itemMoney'
import { isCardLine, isFree } from '@shop/pricing/lineKinds'
import { partGivenMoney, partTaxInMoney } from '@shop/pricing/partMoney'
import type { Part, PricedLine } from '@shop/pricing/records'
import { asMoney, asQuantity, figure, negative, sumOf } from '@shop/pricing/rounding'
import { chargedSum } from '@shop/pricing/sums'
import { NO_PACKAGE } from '@shop/service/head/packages'
import { BillKind, EHealth, type ServiceBill, type ServiceHead } from '@shop/service/records'

/** What an insurer or the maker has paid is not the customer's to get back. */
const isReturnable = ({ State = 'zifei' }: PricedLine) => !['sanbao', 'baoxian', 'shoubao'].includes(State)

/** Work and fees can come back only once. */
const isLeft = ({ BackAmount }: Pick<PricedLine, 'BackAmount'>) => !figure(BackAmount)

/** The quantity of a goods line that has not come back yet, with its share of the money: a price is rounded. */
function restOf<Line extends Part>(line: Line): Line[] {
  if (isLeft(line)) return [line]
  const Amount = asQuantity(line.Amount - figure(line.BackAmount))
  const share = (money: unknown) => asMoney((figure(money) * Amount) / line.Amount)
  const rest = { ...line, Amount, BackAmount: 0, TaxInMoney: share(line.TaxInMoney), OldMoney: share(line.OldMoney) }
  partGivenMoney(rest)
  return Amount > 0 ? [rest] : []
}

/** What nobody has paid for comes back without money. */
const refundOf = (line: PricedLine) =>
  isFree(line) && zeros('Agio', 'TaxInPrice', 'TaxInMoney', 'TaxOutPrice', 'TaxOutMoney', 'TaxMoney')

const COMMISSIONS = ['SellerNormPerf', 'SellerActualPerf', 'WorkerNormPerf', 'WorkerActualPerf'] as const

type Source = Omit<ServiceBill, 'flag'>

/** The commission was earned on the line's own price. */
const keepingCommission =
  <Line extends PricedLine>(recount: (line: Line) => void) =>
  (line: Line) => {
    const earned = COMMISSIONS.map((field) => [field, line[field]])
    recount(line)
    Object.assign(line, Object.fromEntries(earned))
  }
const repriceItem = keepingCommission(itemTaxInMoney2)
const repricePart = keepingCommission(partTaxInMoney)

function withMoney<Line extends { TaxInMoney: Numeric }>(
  line: Line,
  TaxInMoney: number,
  reprice?: (line: Line) => void,
): Line {
  if (TaxInMoney === figure(line.TaxInMoney)) return line
  const paid = { ...line, TaxInMoney }
  reprice?.(paid)
  return paid
}

/**
 * A bill that was corrected after its settlement has been paid as corrected, and nobody pays for what was taken off it. What
 * was added does not come back with it, but bears its share of the discount.
 */
export function asCorrected(source: Source, { master, Item, Part, Other }: Source): Source {
  type Line = Pick<PricedLine, 'ID' | 'BackAmount' | 'TaxInMoney'> & { Amount?: number }
  function paid<Row extends Line>(rows: Row[], now: Row[], about: keyof Row, reprice?: (row: Row) => void): Row[] {
    const added = [...now]
    const money = new Map<Row, Numeric>()
    // A server may give the corrected lines ids of their own. And what was on the bill by mistake has made room for another.
    for (const field of ['ID', about, undefined] as const)
      for (const row of rows) {
        const index = money.has(row) ? -1 : added.findIndex((one) => !field || one[field] === row[field])
        if (index >= 0) money.set(row, added.splice(index, 1)[0]!.TaxInMoney)
      }
    const sold = rows.map((row) => withMoney(row, figure(money.get(row)), reprice))
    return [...sold, ...added.map((row) => ({ ...row, BackAmount: row.Amount ?? 1 }))]
  }
  const { BillCheapMoney, ManageMoney } = master
  return {
    ...source,
    master: { ...source.master, BillCheapMoney, ManageMoney },
    Item: paid(source.Item, Item, 'ItemID', repriceItem),
    Part: paid(source.Part, Part, 'PartID', repricePart),
    Other: paid(source.Other, Other, 'ItemID'),
  }
}

const GIVEN_AWAY = ['BillCheapMoney', 'QuanBaoMoneySum', 'UseMCardIntegralAsMoney', 'RecvCheapMoney'] as const

/**
 * What was let off the whole bill, by a discount, a coupon, points, a fee below 0 or when its debt was received, has not been
 * paid for its lines. Gives what came in for each sum in turn, so that all of them add up to the cent. What a card paid goes
 * back to the card whole.
 */
function moneyPaid({ master, Item, Part, Other }: Source) {
  const own = [...Item, ...Part].filter((line) => isReturnable(line) && !isFree(line) && !isCardLine(line))
  const fees = Other.filter((fee) => fee.TaxInMoney >= 0)
  const charges = chargedSum([...own, ...fees]) + figure(master.ManageMoney)
  const letOff = sumOf(GIVEN_AWAY, (field) => figure(master[field])) + chargedSum(fees) - chargedSum(Other)
  if (!(charges > 0 && letOff > 0)) return figure

  const share = Math.max(0, 1 - letOff / charges)
  let [charged, paid] = [0, 0]
  return (sum: unknown) => {
    charged += figure(sum)
    const before = paid
    paid = asMoney(charged * share)
    return asMoney(paid - before)
  }
}

function headOfReturn(source: ServiceHead): Partial<ServiceHead> {
  if (Number(source.BillKind) === BillKind.return) return { ...NO_PACKAGE, BackBillNo: '', BackBillID: '' }
  const { BillNo, ID, PersonName, PersonID, BusinessCategory, OilName, BatteryBarCode, BatteryPackNo } = source
  const taken = { PersonName, PersonID, BusinessCategory, OilName, BatteryBarCode, BatteryPackNo }
  return { ...NO_PACKAGE, ...taken, BackBillNo: BillNo, BackBillID: ID }
}

/** What the return `BillID` takes from its source. The money is turned later: of parts by their insertion, else by the sums. */
export function copyForReturn(source: Source, BillID: string) {
  const renewed = <Row extends object>(row: Row) => ({ ...row, ID: newGuid(), BillID })
  const takenBack = <Line extends PricedLine>(line: Line): Line => ({
    ...renewed(line),
    ...refundOf(line),
    ...Object.fromEntries(COMMISSIONS.map((field) => [field, asMoney(negative(line[field]))])),
    PackageID: '',
    PackageCode: '',
    PackageName: '',
    selected: true,
  })

  const paidFor = moneyPaid(source)
  const atPaid = <Line extends PricedLine>(line: Line, reprice: (line: Line) => void) =>
    isCardLine(line) ? line : withMoney(line, paidFor(line.TaxInMoney), reprice)

  const items = new Map(
    source.Item.filter(isReturnable)
      .map((line) => [line.ID, atPaid(takenBack(line), repriceItem)] as const)
      .filter(([, line]) => isLeft(line)),
  )
  return {
    head: headOfReturn(source.master),
    parts: source.Part.filter(isReturnable)
      .map((line) => atPaid({ ...takenBack(line), BackServicePartdID: line.ID }, repricePart))
      .flatMap(restOf),
    lists: {
      Item: [...items.values()],
      Repairer: source.Repairer.flatMap((row) => {
        const line = items.get(row.ItemDetailID)
        return line ? { ...renewed(row), ItemDetailID: line.ID } : []
      }),
      // A fee below 0 was a discount, which is not paid out as well.
      Other: source.Other.filter((fee) => fee.TaxInMoney >= 0)
        .map((fee) => ({ ...renewed(fee), TaxInMoney: paidFor(fee.TaxInMoney) }))
        .filter(isLeft),
      PreRecvd: source.PreRecvd.map(renewed),
      MoreAcc: source.MoreAcc.map(renewed),
      Img: source.Img.map(renewed),
      Accounts: [],
      Part: [],
    },
  }
}

/** The parts that have yet to move are moved by one person. */
export function takerObjection({ Part }: ServiceBill) {
  const takers = new Set(Part.filter(({ FlagOut }) => !isOn(FlagOut)).map(({ GetPartEmpName }) => GetPartEmpName || ''))
  return takers.size > 1 && '多条商品同时出库时,领料人必须为同一人！'
}

export function eHealthObjection({ FlagEHealth, CarCode, CarVIN, ThisMileage }: ServiceHead) {
  if (Number(FlagEHealth) !== EHealth.entered) return false
  if (CarCode.length > 10) return '电子健康档案要求：车牌号不能超长'
  if (!CarVIN) return '电子健康档案要求：VIN码不能为空'
  return figure(ThisMileage) <= 0 && '电子健康档案要求：必须录入正确里程'
}
