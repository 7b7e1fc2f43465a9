import { newGuid } from '@shared/helpers/ids'
import { isOn, zeros } from '@shared/helpers/records'
import { itemTaxInMoney2 } from '@shop/pricing/itemMoney'
import { isCardLine, isCustomers, isFree, type LineMarks } from '@shop/pricing/lineKinds'
import { partTaxInMoney } from '@shop/pricing/partMoney'
import type { PricedLine } from '@shop/pricing/records'
import { asMoney, figure, negative, sumOf } from '@shop/pricing/rounding'
import { NO_PACKAGE } from '@shop/service/head/packages'
import { BillKind, EHealth, type ServiceBill, type ServiceHead } from '@shop/service/records'

/** What an insurer or the maker has paid is not the customer's to get back. */
const isReturnable = ({ State = 'zifei' }: Pick<PricedLine, 'State'>) =>
  !['sanbao', 'baoxian', 'shoubao'].includes(State)

/** By the customer, in money. */
const isPaid = (line: LineMarks & Pick<PricedLine, 'State'>) => isReturnable(line) && !isFree(line) && !isCardLine(line)

/** What nobody has paid for comes back without money, and what the customer had brought without cost. */
const refundOf = (line: PricedLine) => ({
  ...(isFree(line) && zeros('Agio', 'TaxInPrice', 'TaxInMoney', 'TaxOutPrice', 'TaxOutMoney', 'TaxMoney')),
  ...(isCustomers(line) && zeros('CostMoney')),
})

const COMMISSIONS = ['SellerNormPerf', 'SellerActualPerf', 'WorkerNormPerf', 'WorkerActualPerf'] as const

type Source = Omit<ServiceBill, 'flag'>

const GIVEN_AWAY = ['BillCheapMoney', 'QuanBaoMoneySum', 'UseMCardIntegralAsMoney', 'RecvCheapMoney'] as const

/**
 * Tells what came in for a line or a fee. Asked for one after the other, the answers add up to the cent. What was let off the
 * whole bill by a discount, a coupon, points or a waived debt did not come in, nor what a line below 0 took off.
 */
function moneyPaid({ master, Item, Part, Other }: Source): (charge: unknown) => number {
  const charges = [...[...Item, ...Part].filter(isPaid), ...Other].map(({ TaxInMoney }) => figure(TaxInMoney))
  const charging = sumOf(charges, (charge) => Math.max(0, charge))
  const letOff = sumOf(GIVEN_AWAY, (field) => master[field])
  const unpaid = letOff - sumOf(charges, (charge) => Math.min(0, charge))
  if (!(charging > 0 && unpaid > 0)) return figure
  const share = Math.max(0, 1 - unpaid / charging)
  let [charged, paid] = [0, 0]
  return (charge) => {
    charged += Math.max(0, figure(charge))
    const before = paid
    paid = asMoney(charged * share)
    return asMoney(paid - before)
  }
}

function headOfReturn(source: ServiceHead): Partial<ServiceHead> {
  if (Number(source.BillKind) === BillKind.return) return NO_PACKAGE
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
  })

  const paidFor = moneyPaid(source)
  /** What a card paid goes back to the card whole. */
  function atPaid<Line extends PricedLine>(line: Line, recount: (line: Line) => void): Line {
    const TaxInMoney = isCardLine(line) ? figure(line.TaxInMoney) : paidFor(line.TaxInMoney)
    if (TaxInMoney === figure(line.TaxInMoney)) return line
    const paid = { ...line, TaxInMoney }
    recount(paid)
    // The commission was earned on the line's own price.
    for (const field of COMMISSIONS) paid[field] = line[field]
    return paid
  }

  const items = new Map(
    source.Item.filter(isReturnable).map((line) => [line.ID, atPaid(takenBack(line), itemTaxInMoney2)]),
  )
  return {
    head: headOfReturn(source.master),
    parts: source.Part.filter(isReturnable).map((line) =>
      atPaid({ ...takenBack(line), BackServicePartdID: line.ID }, partTaxInMoney),
    ),
    lists: {
      Item: [...items.values()],
      Repairer: source.Repairer.flatMap((row) => {
        const line = items.get(row.ItemDetailID)
        return line ? { ...renewed(row), ItemDetailID: line.ID } : []
      }),
      // A fee below 0 was a discount, which is not paid out as well.
      Other: source.Other.filter((fee) => fee.TaxInMoney >= 0).map((fee) => ({
        ...renewed(fee),
        TaxInMoney: paidFor(fee.TaxInMoney),
      })),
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
