import { beforeEach, expect, test } from 'vitest'
import { openTestShop } from '../../../tests/support/shopOptions'
import { payAnew } from './payAnew'
import { blankItem, blankPart, type Part, type Repairer } from './records'
import { insertWorkers } from './shares'

beforeEach(() => openTestShop())

const line = { ID: 'line', TaxInMoney: 100, SellerNormPerf: 10, WorkerNormPerf: 8 }
const part = (more: Partial<Part>) => ({ master: {}, Part: [{ ...blankPart(), ...line, ...more }] })

function job(TaxInMoney: number, ...technicians: string[]) {
  const norms = { SellerNormPerf: TaxInMoney / 10, WorkerNormPerf: TaxInMoney * 0.08 }
  const bill = { master: {}, Item: [{ ...blankItem(), ...line, TaxInMoney, ...norms }], Repairer: [] as Repairer[] }
  const sent = technicians.map((EmpID) => ({ EmpID, EmpName: EmpID }))
  insertWorkers(bill, bill.Item[0]!, sent)
  return bill
}

test('technicians who were sent while a colleague changed the price share what the job earns now', () => {
  const [priced, sent] = [job(150, 'a'), job(0, 'a', 'b')]
  const both = { ...priced, Repairer: [priced.Repairer[0]!, sent.Repairer[1]!] }
  payAnew(both, [priced, sent])
  expect(both.Repairer.map((row) => [row.AssignItemMoney, row.WorkerActualPerf])).toEqual([
    [75, 6],
    [75, 6],
  ])
})

test('so do the seller and the taker of goods, but what was set by hand stays with the bill that it was set on', () => {
  const people = { SellerID: 's', SellerActualPerf: 10, GetPartEmpId: 't', WorkerActualPerf: 50 }
  const [priced, given] = [part({ SellerNormPerf: 30 }), part(people)]
  const both = part({ ...people, SellerNormPerf: 30 })
  payAnew(both, [priced, given])
  expect(both.Part[0]).toMatchObject({ SellerActualPerf: 30, WorkerActualPerf: 50 })
})
