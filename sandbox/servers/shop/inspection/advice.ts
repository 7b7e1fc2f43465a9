// The two sources of maintenance advice. Both know one service plan, whatever the model.
import dayjs from 'dayjs'
import { refuse } from '../../../core/http'
import { stockOf } from '../books'
import { partOf, partRow } from '../parts/catalogue'
import { shopActions } from '../server'

/**
 * Either part alone can make the work due, and isDue reads both.
 */
type Interval = [kilometres: number, months: number]
/**
 * The factory number is the key that FW02035 looks up. The numbers in ownParts stand for the
 * shop's own catalogue parts, so 20 becomes `part-20`.
 */
type Spare = [name: string, factoryNumber: string, amount: number, unit: string, price: number, ownParts: number[]]

// prettier-ignore
const PLAN: [itemcode: string, work: string, system: string, Interval, Spare][] = [
  ['0001', '更换机油机滤', '发动机', [5000, 6], ['发动机机油', 'G052167', 4, 'L', 420, [1, 2, 4]]],
  ['0002', '更换空气滤清器', '发动机', [20_000, 12], ['空气滤清器', '04E129620', 1, '个', 96, [20, 21, 22]]],
  ['0003', '更换空调滤清器', '空调', [10_000, 12], ['空调滤清器', '5Q0819653', 1, '个', 128, [23, 24]]],
  ['0004', '更换变速箱油', '传动', [60_000, 48], ['变速箱油', 'G055025', 6, 'L', 890, [7, 8]]],
  ['0005', '更换制动液', '制动', [40_000, 24], ['制动液', 'B000750', 1, 'L', 110, [10]]],
  ['0006', '更换防冻液', '冷却', [80_000, 60], ['防冻液', 'G013A8J', 4, 'L', 160, [11]]],
]

/** It falls due around each multiple of its interval. */
const isDue = ([kilometres, months]: Interval, mileage: number, age: number) =>
  (mileage >= kilometres && mileage % kilometres < 10_000) || (age >= months && age % months < 3)

const ruleOf = ([kilometres, months]: Interval) => `每 ${kilometres} 公里或 ${months} 个月`

// prettier-ignore
const FLUIDS = {
  o1v2: '4.0L', oiltype: '全合成', oillevel: 'SP', o1spec: '5W-30', o2v1: '7.0L', o2v2: '4.0L', o2spec: 'ATF WS',
  o4v: '1.0L', o4spec: 'DOT4', o6v: '500g', o6spec: 'R134a', o7v: '6.0L', o7spec: '-35℃',
}

shopActions({
  FW02024({ levelid, mileage, monthage }) {
    if (!levelid) refuse('未查询到该车型的保养数据')
    // Distance and age are tested separately. For the air filter, every 20,000 km, a mileage of
    // 45,000 leaves 5,000 and is due, while 35,000 leaves 15,000 and is due only if the age says
    // so. An absent monthage counts as 0, which is below each interval here.
    const plan21 = PLAN.map(([itemcode, itemname, itemclassify, interval]) => ({
      itemcode,
      itemname,
      itemclassify,
      itemexplain: ruleOf(interval),
      itemadvice: isDue(interval, mileage, monthage ?? 0) ? '建议保养' : '检查',
    }))
    return { plan21, planOil: FLUIDS }
  },

  FW02036({ tid, year, month, kilometer }) {
    if (!tid) refuse('未查询到该车型的保养数据')
    // Age is counted in whole months from the first day of the given month. Without a year it is
    // 0, so only the mileage can make work due.
    const age = year ? dayjs().diff(`${year}-${month}-01`, 'month') : 0
    return PLAN.map(([, , , interval, [KPS_NAME, M_NO, M_USERLEVEL, M_UNIT, M_PRICE]]) => ({
      KPS_NAME,
      M_NO,
      M_USERLEVEL,
      M_UNIT,
      M_PRICE,
      M_COMMENTS: ruleOf(interval),
      M_ACTION: isDue(interval, Number(kilometer), age) ? '定期必做' : '检查后做',
    }))
  },

  FW02035({ orginalcode }) {
    // A factory number outside the plan gives an empty list, so the answer is empty data and an
    // empty othercodes, not a refusal.
    const numbers = PLAN.find(([, , , , spare]) => spare[1] === orginalcode)?.[4][5] ?? []
    const data = numbers.map((number) => {
      const { PartID, PartName, PartCode, OriginalCode, Unit1SalePrice1 } = partRow(partOf(`part-${number}`))
      return { ID: PartID, PartName, PartCode, OriginalCode, Unit1SalePrice1, Amount: stockOf(PartID).Amount }
    })
    // Parts without an OriginalCode are dropped before joining, so no blank entries stand between
    // the commas.
    return { data, othercodes: data.flatMap(({ OriginalCode }) => OriginalCode || []).join(',') }
  },
})
