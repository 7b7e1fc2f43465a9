/*
 * Puts example car washes on the books, the last of them as a draft. `wash` first fixes the car,
 * the item, the payment and the washer, then takes the clerk and the time and builds a master with
 * one item line and one person line.
 */
import {
  type Clerk,
  handledBy,
  itemLine,
  moneyOf,
  numbered,
  ofCar,
  paidBy,
  personOf,
  sampleBill,
  sampleDraft,
  sum,
} from '../books'
import { washBills } from './washBills'

const [STANDARD, FINE] = ['item-26', 'item-27']

const wash =
  (ID: string, plate: string, item: string, way: string, washer = 8) =>
  ({ person, at }: Clerk) => {
    const line = itemLine(item)
    const items = numbered(ID, 'item', [
      { ...line, ManHour: 1, OldPrice: line.OldMoney, TaxInPrice: line.TaxInMoney, TaxOutPrice: line.TaxOutMoney },
    ])
    const { EmpID, EmpCode, EmpName, GroupName } = personOf(washer)
    // One washer does the whole job, so the full performance of the items goes to that person, as
    // norm and as actual.
    const share = sum(items, (one) => one.WorkerNormPerf)
    // Both dates are the clerk's `at`, so the work starts and ends at the same moment.
    const work = { DisspatchDate: at, CompletionDate: at, WorkerNormPerf: share, WorkerActualPerf: share }
    return {
      master: {
        ID,
        ...ofCar(plate),
        ...handledBy(person),
        ...paidBy(way, moneyOf(items)),
        InvoiceType: '收据',
        TaxRate: 0,
      },
      items,
      persons: numbered(ID, 'washer', [{ EmpID, EmpCode, EmpName, GroupName, ...work }]),
    }
  }

sampleBill(washBills, [8, '15:40', 2], wash('wash-1', '浙A3Z881', FINE, '支付宝'))
sampleBill(washBills, [2, '10:15', 4], wash('wash-2', '浙A2W518', STANDARD, '现金'))
sampleBill(washBills, [0, '09:05', 2], wash('wash-3', '浙A3Z881', STANDARD, '微信'))
sampleBill(washBills, [0, '09:25', 13], wash('wash-4', '浙A2X469', STANDARD, '微信', 14))
sampleDraft(washBills, [0, '11:20', 1], wash('wash-5', '浙A2W518', FINE, '现金'))
