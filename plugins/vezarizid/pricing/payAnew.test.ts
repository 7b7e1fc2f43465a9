/*
 * Hands `payAnew` a merged bill with the states it was merged from, and checks which commissions
 * are worked out anew and whose technicians are dropped.
 */
import { beforeEach, expect, test } from 'vitest'
import { openTestShop } from '../../../tests/support/shopOptions'
import { payAnew } from './payAnew'
import { blankPart, type Part, type Repairer } from './records'

beforeEach(() => openTestShop())

test('a commission follows a price that a colleague has changed; one that was set by hand stays with its line', () => {
  const bill = (more: Partial<Part>) => ({ master: {}, Part: [{ ...blankPart(), ID: 'part', ...more }] })
  const people = { SellerID: 's', SellerActualPerf: 10, GetPartEmpId: 't', WorkerActualPerf: 50, WorkerNormPerf: 8 }
  // The seller's terms read "s,30" here but ",30" and "s,10" in the states, so 10 becomes 30. The
  // terms "t,8" are also those of the second state, so 50 stays.
  const both = bill({ ...people, SellerNormPerf: 30 })
  payAnew(both, [bill({ SellerNormPerf: 30 }), bill({ ...people, SellerNormPerf: 10 })])
  expect(both.Part[0]).toMatchObject({ SellerActualPerf: 30, WorkerActualPerf: 50 })
})

test('nobody is paid for an item that has been taken off while it was being dispatched', () => {
  const Repairer = ['gone', 'there'].map((ItemDetailID) => ({ ItemDetailID, WorkerActualPerf: 20 }) as Repairer)
  const both = { master: {}, Item: [{ ID: 'there' }], Repairer }
  payAnew(both, [both, { master: {}, Item: [{ ID: 'gone' }, { ID: 'there' }] }])
  expect(both.Repairer).toMatchObject([{ ItemDetailID: 'there' }])
})
