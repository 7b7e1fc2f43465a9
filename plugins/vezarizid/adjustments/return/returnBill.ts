import { newGuid } from '@shared/helpers/ids'
import { isOn, zeros } from '@shared/helpers/records'
import { itemTaxInMoney2 } from '@shop/pricing/itemMoney'
import { paidShares } from '@shop/pricing/letOff'
import { isCardLine, isCustomers, isFree, type LineMarks } from '@shop/pricing/lineKinds'
import { partGivenMoney, partTaxInMoney } from '@shop/pricing/partMoney'
import type { Item, Other, Part, PricedLine } from '@shop/pricing/records'
import { asMoney, asQuantity, figure, negative, sumOf } from '@shop/pricing/rounding'
import { NO_PACKAGE } from '@shop/service/head/packages'
import { BillKind, EHealth, type ServiceBill, type ServiceHead } from '@shop/service/records'

/** What an insurer or the maker has paid is not the customer's to get back. */
const isReturnable = ({ State = 'zifei' }: Pick<PricedLine, 'State'>) =>
  !['sanbao', 'baoxian', 'shoubao'].includes(State)

/** By the customer, in money. */
const isPaid = (line: LineMarks & Pick<PricedLine, 'State'>) => isReturnable(line) && !isFree(line) && !isCardLine(line)

/** Work and fees can come back only once. */
const isLeft = ({ BackAmount }: Pick<PricedLine, 'BackAmount'>) => !figure(BackAmount)

/** The quantity of a goods line that has not come back yet, with its share of the money and the cost: a price is rounded. */
function restOf<Line extends Part>(line: Line): Line[] {
  if (isLeft(line)) return [line]
  const Amount = asQuantity(line.Amount - figure(line.BackAmount))
  const share = (money: unknown) => asMoney((figure(money) * Amount) / line.Amount)
  const money = { TaxInMoney: share(line.TaxInMoney), OldMoney: share(line.OldMoney), CostMoney: share(line.CostMoney) }
  const rest = { ...line, ...money, Amount, BackAmount: 0 }
  partGivenMoney(rest)
  return Amount > 0 ? [rest] : []
}

/** What nobody has paid for comes back without money, and what the customer had brought without cost. */
const refundOf = (line: PricedLine) => ({
  ...(isFree(line) && zeros('Agio', 'TaxInPrice', 'TaxInMoney', 'TaxOutPrice', 'TaxOutMoney', 'TaxMoney')),
  ...(isCustomers(line) && zeros('CostMoney')),
})

const COMMISSIONS = ['SellerNormPerf', 'SellerActualPerf', 'WorkerNormPerf', 'WorkerActualPerf'] as const

type Source = Omit<ServiceBill, 'flag'>

/** The management fee was paid on the lines, and comes back with them. */
const feeTerms = ({ FlagManageMoney, ItemManageRate, PartManageRate }: ServiceHead) => ({
  FlagManageMoney,
  ItemManageRate,
  PartManageRate,
})

function withMoney<Line extends PricedLine>(line: Line, TaxInMoney: number, recount: (line: Line) => void): Line {
  if (TaxInMoney === figure(line.TaxInMoney)) return line
  const paid = { ...line, TaxInMoney }
  recount(paid)
  // The commission was earned on the line's own price.
  for (const field of COMMISSIONS) paid[field] = line[field]
  return paid
}

/**
 * A bill that was corrected after its settlement has been paid as corrected. What was taken off it, or is no longer the
 * customer's to pay, comes back without money. What was added does not come back with it, but bears its share of the discount.
 */
export function asCorrected(source: Source, { master, Item, Part, Other }: Source): Source {
  function paid<Row extends (Item | Part | Other) & { Amount?: number }>(
    sold: Row[],
    now: Row[],
    about: keyof Row,
    priced: (row: Row, money: number) => Row,
  ): Row[] {
    // What was taken off and entered again has another id. A server may also give all corrected lines ids of their own.
    let added = now.filter(({ ID }) => !sold.some((row) => row.ID === ID))
    const rows = sold.map((row) => {
      const line = now.find(({ ID }) => ID === row.ID) ?? added.find((one) => one[about] === row[about])
      added = added.filter((one) => one !== line)
      return priced(row, line && (isPaid(line) || !isPaid(row)) ? figure(line.TaxInMoney) : 0)
    })
    return [...rows, ...added.map((row) => ({ ...row, BackAmount: figure(row.Amount) || 1 }))]
  }
  return {
    ...source,
    master: { ...source.master, BillCheapMoney: master.BillCheapMoney, ...feeTerms(master) },
    Item: paid(source.Item, Item, 'ItemID', (line, money) => withMoney(line, money, itemTaxInMoney2)),
    Part: paid(source.Part, Part, 'PartID', (line, money) => withMoney(line, money, partTaxInMoney)),
    Other: paid(source.Other, Other, 'ItemID', (fee, TaxInMoney) => ({ ...fee, TaxInMoney })),
  }
}

const GIVEN_AWAY = ['BillCheapMoney', 'QuanBaoMoneySum', 'UseMCardIntegralAsMoney', 'RecvCheapMoney'] as const

/**
 * What came in for each line and fee. Let off is what went by a discount, a coupon, points or when the bill's debt was received.
 * What a card paid goes back to the card whole.
 */
function moneyPaid({ master, Item, Part, Other }: Source) {
  /** The fee follows its line. What was paid on a card's lines comes back whole, as they do. */
  function withFee(lines: PricedLine[], rate: unknown) {
    const factor = isOn(master.FlagManageMoney) ? 1 + figure(rate) : 1
    return lines.filter(isPaid).map(({ TaxInMoney }) => figure(TaxInMoney) * factor)
  }
  const sums = [
    ...withFee(Item, master.ItemManageRate),
    ...withFee(Part, master.PartManageRate),
    ...Other.map(({ TaxInMoney }) => figure(TaxInMoney)),
  ]
  const letOff = sumOf(GIVEN_AWAY, (field) => master[field])
  return paidShares(sums, letOff) ?? figure
}

function headOfReturn(source: ServiceHead): Partial<ServiceHead> {
  if (Number(source.BillKind) === BillKind.return) return { ...NO_PACKAGE, BackBillNo: '', BackBillID: '' }
  const { BillNo, ID, PersonName, PersonID, BusinessCategory, OilName, BatteryBarCode, BatteryPackNo } = source
  const taken = { PersonName, PersonID, BusinessCategory, OilName, BatteryBarCode, BatteryPackNo }
  return { ...NO_PACKAGE, ...taken, ...feeTerms(source), BackBillNo: BillNo, BackBillID: ID }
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
  const atPaid = <Line extends PricedLine>(line: Line, recount: (line: Line) => void) =>
    isCardLine(line) ? line : withMoney(line, paidFor(line.TaxInMoney), recount)

  const items = new Map(
    source.Item.filter(isReturnable)
      .map((line) => [line.ID, atPaid(takenBack(line), itemTaxInMoney2)] as const)
      .filter(([, line]) => isLeft(line)),
  )
  return {
    head: headOfReturn(source.master),
    parts: source.Part.filter(isReturnable)
      .map((line) => atPaid({ ...takenBack(line), BackServicePartdID: line.ID }, partTaxInMoney))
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
