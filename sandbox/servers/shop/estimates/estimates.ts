/*
 * Defines the estimate as a kind of bill, lists estimates whole or by their lines, and enters
 * three samples. The shared books code does the loading, saving and voiding; what is added here is
 * the car's data on the head. The samples run when the module loads, after the kind is defined,
 * and derive their totals from the lines they have just built.
 */
import { type Fields, refuse } from '../../../core/http'
import {
  billKind,
  billList,
  goodsLine,
  handledBy,
  itemLine,
  lineList,
  type Moment,
  moneyOf,
  numbered,
  ofCar,
  sampleDraft,
  sum,
} from '../books'
import { shopActions } from '../server'

const estimates = billKind({
  type: 30109,
  prefix: 'GJ',
  right: 1685,
  actions: { load: 'FW15001', save: 'FW15002', void: 'FW15006' },
  owns: { FlagConfirm: 0, ConfirmTime: '', ServiceBillID: '', ServiceBillNo: '' },
  // The car's columns are looked up by plate and written over those sent. An empty plate is
  // refused before the lookup.
  complete: ({ master }) => void Object.assign(master, ofCar(master.CarCode || refuse('请选择车辆'))),
})

/** A line's row bears the id of its bill. */
const byLine = (list: 'Item' | 'Part') =>
  lineList(estimates.all, (bill) => (bill[list] ?? []).map(({ ID, ...line }: Fields) => line))

shopActions({ FW15003: billList(estimates.all), FW15004: byLine('Part'), FW15005: byLine('Item') })

const SAMPLES: [Moment, plate: string, items: number[], goods: Record<number, number>, isConfirmed?: boolean][] = [
  [[5, '10:20', 1], '浙A1R286', [10, 11], { 42: 1, 43: 1, 11: 1 }, true],
  [[1, '15:05', 4], '浙A5T668', [12], { 30: 1 }],
  [[0, '09:10', 1], '浙A7M302', [14, 21], { 34: 2 }],
]

for (const [index, [moment, plate, items, goods, isConfirmed]] of SAMPLES.entries()) {
  const ID = `estimate-${index + 1}`
  sampleDraft(
    estimates,
    moment,
    ({ person }) => {
      const Item = numbered(
        ID,
        'item',
        items.map((number) => itemLine(`item-${number}`)),
      )
      // Integer keys are walked in ascending order, not as written: { 42, 43, 11 } gives the lines
      // part-11, part-42, part-43.
      const Part = numbered(
        ID,
        'goods',
        Object.entries(goods).map(([number, amount]) => goodsLine(`part-${number}`, amount)),
      )
      // Both lists are already numbered here, and BillMoneySum covers them together.
      const sums = {
        ZFItemManHourSum: sum(Item, (line) => line.ManHour),
        ZFItemCostMoneySum: sum(Item, (line) => line.CostMoney),
        ZFItemMoneySum: moneyOf(Item),
        ZFPartAmountSum: sum(Part, (line) => line.Amount),
        ZFPartMoneySum: moneyOf(Part),
        BillMoneySum: moneyOf([...Item, ...Part]),
      }
      return {
        master: { ID, CarCode: plate, ...handledBy(person), BusinessCategory: '机修', ...sums },
        Item,
        Part,
        Imgs: [],
      }
    },
    ({ master }, { at }) => isConfirmed && Object.assign(master, { FlagConfirm: 1, ConfirmTime: at }),
  )
}
