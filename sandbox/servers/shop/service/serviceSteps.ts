// What happens to a service bill beside its saves: reports to the region, its profit, corrected shares, and pictures.
import { type Fields, refuse } from '../../../core/http'
import { baseAmount, type Bill, billById, bills, cents, figure, goodsOf, stockOf, sum } from '../books'
import { requireRight, Right, shopActions } from '../server'
import { serviceBills } from './serviceBills'

const DISPATCH_MONEY = 1684
const ENTERED = 1

/**
 * The customer's own parts cost the shop nothing. Others are valued at the present cost price in
 * stock, or at the line's own when stock gives none or zero.
 */
const costOfPart = (line: Fields) =>
  line.State === 'zibei'
    ? 0
    : baseAmount(line) * (stockOf(line.PartID, line.StorageID).CostPrice || figure(line.CostPrice))

/**
 * The rate is the gain's share of the income: 200 charged at a cost of 150 gains 50, so 25%.
 * Without income it is 0%, which avoids a division by zero.
 */
function profitRow(Category: string, TaxInMoney: number, CostMoney: number) {
  const Gain = cents(TaxInMoney - CostMoney)
  return { Category, TaxInMoney, CostMoney, Gain, GainRate: `${TaxInMoney ? cents((Gain / TaxInMoney) * 100) : 0}%` }
}

function profitOf(bill: Bill) {
  // Lines in either state bring no income, but a `zengsong` part keeps its cost in `costOfPart`
  // and so lowers the gain.
  const charged = ({ State, TaxInMoney }: Fields) => (['zengsong', 'zibei'].includes(State) ? 0 : TaxInMoney)
  const of = (category: string, lines: Fields[] = [], cost = (line: Fields) => line.CostMoney) =>
    profitRow(category, sum(lines, charged), sum(lines, cost))
  return [of('项目', bill.Item), of('商品', goodsOf(bill), costOfPart), of('其他', bill.Other)]
}

/**
 * Writes straight into the bill's own lines, and only the named fields. A field that a sent row
 * lacks is overwritten with undefined, so callers must send all of them.
 */
function correct(lines: Fields[] = [], sent: Fields[] = [], fields: string[]) {
  for (const row of sent) {
    const line = lines.find(({ ID }) => ID === row.ID) ?? refuse('派工记录已变更，请重新打开单据')
    for (const field of fields) line[field] = row[field]
  }
}

const PICTURES: Record<string, string> = {
  维修图片: 'RepaireImg',
  完工图片: 'CompleteImg',
  接待签名: 'JDSignImg',
  结算签名: 'JSSignImg',
}

/** Or an adjustment. */
const billOf = (id: string) => billById(id) ?? refuse('该单据不存在或已被作废')

shopActions({
  FW02026({ billID, imageType = '完工图片', detail = [] }) {
    // The sent list replaces the whole group instead of adding to it. `RepaireImg` and
    // `CompleteImg` are also what FW02049 looks at for new-energy cars.
    billOf(billID)[PICTURES[imageType] ?? refuse('未知的图片类型')] = detail
  },

  FW02012: (key) => profitOf(serviceBills.get(key)),

  // Only the shares and the two performance sums are taken over; anything else sent with the
  // master or the lines is ignored.
  FW02050({ master, Item, Repairer }, caller) {
    requireRight(caller, DISPATCH_MONEY, Right.open)
    const bill = serviceBills.get(master)
    correct(bill.Repairer, Repairer, ['AssignItemMoney', 'WorkerActualPerf'])
    correct(bill.Item, Item, ['WorkerActualPerf'])
    Object.assign(bill.master, { NormPerfSum: master.NormPerfSum, ActualPerfSum: master.ActualPerfSum })
  },

  FW08013({ BillNo }) {
    const wash = bills.find(({ master }) => master.BillNo === BillNo)
    return wash ? { BillState: wash.master.BillState } : null
  },

  // The mark can only rise: with 2 stored, a later report of 1 leaves it at 2.
  TY04010({ BillID, EHealth = ENTERED }) {
    const { master } = billOf(BillID)
    master.FlagEHealth = Math.max(figure(master.FlagEHealth), EHealth)
  },
  TY04031({ BillID }) {
    if (!billOf(BillID).master.CarVIN) refuse('二级维护上传要求：VIN不能为空')
  },
  TY04030({ BillID }) {
    billOf(BillID).master.FlagSecondMainTainIsUpload = 1
  },
})
