import { beforeEach, expect, test } from 'vitest'
import { openTestShop } from '../../../tests/support/shopOptions'
import { payAnew } from './payAnew'
import { blankPart, type Part } from './records'

beforeEach(() => openTestShop())

test('a commission follows a price that a colleague has changed; one that was set by hand stays with its line', () => {
  const bill = (more: Partial<Part>) => ({ master: {}, Part: [{ ...blankPart(), ID: 'part', ...more }] })
  const people = { SellerID: 's', SellerActualPerf: 10, GetPartEmpId: 't', WorkerActualPerf: 50, WorkerNormPerf: 8 }
  const both = bill({ ...people, SellerNormPerf: 30 })
  payAnew(both, [bill({ SellerNormPerf: 30 }), bill({ ...people, SellerNormPerf: 10 })])
  expect(both.Part[0]).toMatchObject({ SellerActualPerf: 30, WorkerActualPerf: 50 })
})
