import { blankPart } from '@shop/pricing/records'
import { expect, test } from 'vitest'
import { isRefusalText } from './chain/orders'
import { addGoods, newOrder, submission } from './forCustomer/customerOrder'
import { readMallCode } from './malls/mallCode'
import { closeInspection, differsFromNote, inspect, lacksVoucher, placeLines } from './receiving/receipt'
import type { Receipt } from './records'

function receiptOf(lines: { Amount: number; UnitMultiple: number }[], rows: Record<string, number> = {}) {
  const details = lines.map((line, index) => ({ ...blankPart(), ID: `${index}`, TaxInPrice: 5, CostPrice: 2, ...line }))
  const huowei = Object.entries(rows).map(([Location, Amount]) => ({ DetailID: '0', Location, Amount }))
  return { master: {}, details, huowei, signpic: [] } as unknown as Receipt
}

test.each([
  [{ A1: 10 }, 7, [7]],
  [{ A1: 4, 到货区: 6 }, 7, [4, 3]],
  [{ A1: 4, 到货区: 6 }, 3, [4, 6]],
  [{ A1: 4, A2: 6 }, 7, [4, 6]],
])('location rows %j follow a quantity of %i', (rows, amount, expected) => {
  const receipt = receiptOf([{ Amount: 10, UnitMultiple: 6 }], rows)
  inspect(receipt, receipt.details[0]!, amount)
  expect(receipt.huowei.map(({ Amount }) => Amount)).toEqual(expected)
  expect(receipt.details[0]).toMatchObject({ TaxInMoney: 5 * amount, CostMoney: 12 * amount })
})

test('what was not inspected leaves with its rows; the voucher goes by base units, the notice by units', () => {
  // One box of six and six pieces were sent; twelve pieces are taken in.
  const receipt = receiptOf(
    [
      { Amount: 0, UnitMultiple: 6 },
      { Amount: 12, UnitMultiple: 1 },
    ],
    { A1: 0 },
  )
  Object.assign(receipt.master, { StorageInAmountSum: 7, BStorageInAmountSum: 12 })
  closeInspection(receipt)
  expect(receipt).toMatchObject({ details: [{ ID: '1' }], huowei: [] })
  expect([lacksVoucher(receipt), differsFromNote(receipt)]).toEqual([false, true])
})

test('a part that the warehouse has never held comes in at the cost that its delivery names', () => {
  const receipt = receiptOf([{ Amount: 2, UnitMultiple: 1 }])
  Object.assign(receipt.details[0]!, { CostPrice: null, CostMoney: 77 })
  placeLines(receipt, [])
  inspect(receipt, receipt.details[0]!, 2)
  closeInspection(receipt)
  expect(receipt.details).toMatchObject([{ TaxInMoney: 10, CostMoney: 77 }])
})

test('a submission holds each gift once, and an order line’s own fields win over the priced ones', () => {
  const order = newOrder()
  const oil = { PartID: 'oil', PartName: '机油', SalePrice: 10, Amount: 2 }
  addGoods(order, [{ ...oil, DiscountPrice: 10 }, oil])
  const priced = [
    { ...oil, DiscountPrice: 9 },
    { ...oil, Amount: 1, IsGift: '是' },
  ]
  const groups = [{ ProductPromotionID: 'p', MealName: '满赠', ProductpromotionList: priced }]
  submission(order, groups)
  expect(submission(order, groups).SubData).toMatchObject([
    { Amount: 4, TaxInMoney: 40, DiscountPrice: 9, MealName: '满赠', ExpectDate: order.ExpectDate },
    { Amount: 1, SalePrice: 0, TaxInMoney: 0, PartType: 2, JcpromotiondId: 'p' },
  ])
})

test('only a longer Chinese text is a refusal', () => {
  expect(['库存不足了', '库存不足', 'JC80005', {}].map(isRefusalText)).toEqual([true, false, false, false])
})

test.each([
  ['https://a.cn:81/Shop/Register.aspx?k=K1', { Url: 'https://a.cn:81', Key: 'K1' }],
  ['http://a.cn/zhuce/?k=K1/zhuce/?k=K2', { Url: 'http://a.cn', Key: 'K1' }],
  ['javascript://a.cn/zhuce/?k=K1', undefined],
  ['https://[/zhuce/?k=K1', undefined],
  ['https://a.cn/?k=K1', undefined],
])('the scanned text %s', (text, code) => expect(readMallCode(text)).toEqual(code))
