/*
 * Checks what a line costs after the bill gets another customer. The server's answers are faked,
 * beforeNewCustomer fetches the prices of both customers, and the function it gives back then
 * reprices the line.
 */
import { blankPart, type Part } from '@shop/pricing/records'
import { expect, test } from 'vitest'
import { openTestShop } from '../../../tests/support/shopOptions'
import { serverAnswers, shopSession } from '../../../tests/support/wire'
import { beforeNewCustomer } from './newCustomer'

const LIST_PRICES: Record<string, number> = { former: 90, coming: 80, unpriced: 0 }

// The expected figure is the money for two units: 2 × 80 = 160 at the new list price, 180 where
// the old price holds. An OldPrice of 100 is not the former customer's 90, so that line gets no
// new list price.
test.each<[string, string, Partial<Part>, number]>([
  ['follows the list price', 'coming', {}, 160],
  ['was typed', 'coming', { TaxInPrice: 70, TaxInMoney: 140 }, 140],
  ['was agreed in a reservation', 'coming', { keepOriginPrice: true }, 180],
  ['comes from an order', 'coming', { OpBillType: 10201 }, 180],
  [
    'is none of the former customer’s',
    'coming',
    { OldPrice: 100, OldMoney: 200, TaxInPrice: 100, TaxInMoney: 200 },
    200,
  ],
  [
    'is that of the bottles in a box',
    'coming',
    { Unit: '箱', UnitMultiple: 10, BaseUnit: '瓶', OldPrice: 900, TaxInPrice: 900 },
    1600,
  ],
  ['has none for the customer who comes', 'unpriced', {}, 180],
  ['the server refuses', 'refused', {}, 180],
])('a price that %s, for %s', async (_case, ClientID, fields, expected) => {
  openTestShop()
  shopSession()
  serverAnswers(({ body }) => {
    const asked: { ID: string; ClientID: string; Unit: string }[] = JSON.parse(body).data
    if (asked[0]!.ClientID === 'refused') return { code: 1, msg: '没有权限' }
    // A box has no price of its own, so ten bottles at 80 make 800, and two boxes 1600.
    const priceOf = ({ ClientID, Unit }: (typeof asked)[number]) => (Unit === '箱' ? 0 : LIST_PRICES[ClientID])
    return { code: 0, data: asked.map((one) => ({ ID: one.ID, DefaultPrice: String(priceOf(one)) })) }
  })
  const priced = { OldPrice: 90, OldMoney: 180, TaxInPrice: 90, TaxInMoney: 180 }
  const line: Part = { ...blankPart(), ID: 'line', PartID: 'part', Amount: 2, ...priced, ...fields }
  const reprice = await beforeNewCustomer({ master: { ClientID: 'former' }, Part: [line] }, ClientID)
  reprice()
  expect(line.TaxInMoney).toBe(expected)
})
