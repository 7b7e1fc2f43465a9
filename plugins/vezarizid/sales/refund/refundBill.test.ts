import { blankPart, type Part } from '@shop/pricing/records'
import { beforeEach, expect, test } from 'vitest'
import { openTestShop } from '../../../../tests/support/shopOptions'
import { newSale, type SoldLine } from '../records'
import { atPaid } from './refundBill'

beforeEach(() => openTestShop())

const line = (ID: string, Amount: number, TaxInPrice: number, more: Partial<Part> = {}) => ({
  ...blankPart(),
  ...{ ID, Amount, TaxInPrice, TaxInMoney: Amount * TaxInPrice },
  ...more,
})

const soldOf = (row: Part, more: Partial<SoldLine> = {}) =>
  ({ ...row, ID: `row-${row.ID}`, DetailID: row.ID, ...more }) as SoldLine

test.each([
  ['nothing', {}, [60, 40, 90]],
  ['a discount', { BillCheapMoney: 10 }, [54, 36, 90]],
  ['a coupon, which also paid for the delivery', { QuanBaoMoneySum: 24, OtherFee: 20 }, [48, 32, 90]],
  ['a debt that was partly waived', { RecvCheapMoney: 0.01 }, [59.99, 40, 90]],
])('after %s, goods come back for what was paid, and a card gets back what it gave', (_, head, paid) => {
  const sale = newSale()
  Object.assign(sale.master, head)
  sale.details = [line('a', 3, 20), line('b', 1, 40), line('card', 1, 90, { FlagCard: 1 })]
  const sold = sale.details.map((row) => soldOf(row))
  expect(atPaid(sold, sale).map(({ TaxInMoney }) => TaxInMoney)).toEqual(paid)
})

test.each([0, 9])(
  'what an old battery took off a new one is not paid out with it, nor is a discount of %d',
  (discount) => {
    const sale = newSale()
    sale.master.BillCheapMoney = discount
    sale.details = [line('new', 1, 100), line('old', 1, -10)]
    const sold = sale.details.map((row) => soldOf(row))
    expect(atPaid(sold, sale)).toMatchObject([{ TaxInMoney: 90 - discount }, { TaxInMoney: 0 }])
  },
)

test('a discount that the server has taken off by itself is not taken off twice, also of the pieces that are left', () => {
  const sale = newSale()
  sale.master.BillCheapMoney = 6
  sale.details = [line('a', 3, 20)]
  const left = soldOf(sale.details[0]!, { Amount: 1, TaxInPrice: 18, TaxInMoney: 18 })
  expect(atPaid([left], sale)).toMatchObject([{ Amount: 1, TaxInPrice: 18, TaxInMoney: 18 }])
})
