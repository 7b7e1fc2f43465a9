import { newGuid } from '@shared/helpers/ids'
import { isOn, zeros } from '@shared/helpers/records'
import { isFree } from '@shop/pricing/lineKinds'
import { partAmount } from '@shop/pricing/partMoney'
import type { Part, PricedLine } from '@shop/pricing/records'
import { asMoney, asQuantity, figure, negative } from '@shop/pricing/rounding'
import { NO_PACKAGE } from '@shop/service/head/packages'
import { BillKind, EHealth, type ServiceBill, type ServiceHead } from '@shop/service/records'

/** What an insurer or the maker has paid is not the customer's to get back. */
const isReturnable = ({ State = 'zifei' }: PricedLine) => !['sanbao', 'baoxian', 'shoubao'].includes(State)

/** Work and fees can come back only once. */
const isLeft = ({ BackAmount }: Pick<PricedLine, 'BackAmount'>) => !figure(BackAmount)

/** The quantity of a goods line that has not come back yet. */
function restOf<Line extends Part>(line: Line): Line[] {
  if (isLeft(line)) return [line]
  const rest = { ...line, Amount: asQuantity(line.Amount - figure(line.BackAmount)), BackAmount: 0 }
  partAmount(rest)
  return rest.Amount > 0 ? [rest] : []
}

/** What nobody has paid for comes back without money. */
const refundOf = (line: PricedLine) =>
  isFree(line) && zeros('Agio', 'TaxInPrice', 'TaxInMoney', 'TaxOutPrice', 'TaxOutMoney', 'TaxMoney')

const COMMISSIONS = ['SellerNormPerf', 'SellerActualPerf', 'WorkerNormPerf', 'WorkerActualPerf'] as const

function headOfReturn(source: ServiceHead): Partial<ServiceHead> {
  if (Number(source.BillKind) === BillKind.return) return { ...NO_PACKAGE, BackBillNo: '', BackBillID: '' }
  const { BillNo, ID, PersonName, PersonID, BusinessCategory, OilName, BatteryBarCode, BatteryPackNo } = source
  const taken = { PersonName, PersonID, BusinessCategory, OilName, BatteryBarCode, BatteryPackNo }
  return { ...NO_PACKAGE, ...taken, BackBillNo: BillNo, BackBillID: ID }
}

/** What the return `BillID` takes from its source. The money is turned later: of parts by their insertion, else by the sums. */
export function copyForReturn(source: Omit<ServiceBill, 'flag'>, BillID: string) {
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

  const items = new Map(
    source.Item.filter((line) => isReturnable(line) && isLeft(line)).map((line) => [line.ID, takenBack(line)]),
  )
  return {
    head: headOfReturn(source.master),
    parts: source.Part.filter(isReturnable).flatMap((line) =>
      restOf({ ...takenBack(line), BackServicePartdID: line.ID }),
    ),
    lists: {
      Item: [...items.values()],
      Repairer: source.Repairer.flatMap((row) => {
        const line = items.get(row.ItemDetailID)
        return line ? { ...renewed(row), ItemDetailID: line.ID } : []
      }),
      // A fee below 0 was a discount, which is not paid out as well.
      Other: source.Other.filter((fee) => isLeft(fee) && fee.TaxInMoney >= 0).map(renewed),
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
