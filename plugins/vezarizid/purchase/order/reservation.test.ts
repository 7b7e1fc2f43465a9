/*
 * Feeds `takeReservation` fixed server answers and compares the line that it adds to a blank order
 * with expected prices and sums.
 */
import { expect, test } from 'vitest'
import { openTestShop } from '../../../../tests/support/shopOptions'
import { serverAnswers, shopSession } from '../../../../tests/support/wire'
import { purchaseOrder } from './purchaseOrder'
import { takeReservation } from './reservation'

test('parts that were reserved at the customer’s price are ordered at the supplier’s', async () => {
  const reserved = {
    ID: 'a',
    PartID: 'oil',
    Unit: '瓶',
    UnitMultiple: 1,
    Amount: 2,
    OldPrice: 90,
    TaxInPrice: 80,
    Agio: 0.89,
  }
  const answers: Record<string, (data: { ID: string; BillType: number }[]) => unknown> = {
    FW01001: () => ({ master: {}, Part: [reserved] }),
    TY01008: () => [],
    // The price hangs on the bill type that is asked for: 45 for 10101, 90 for others.
    TY01016: (asked) => asked.map(({ ID, BillType }) => ({ ID, DefaultPrice: BillType === 10101 ? 45 : 90 })),
  }
  shopSession()
  openTestShop()
  // The action code in the URL picks the answer, so a call without an entry above throws.
  serverAnswers(({ url, body }) => ({ code: 0, data: answers[/(FW|TY)\d+/.exec(url)![0]]!(JSON.parse(body).data) }))
  const order = purchaseOrder.blank()
  await takeReservation(order, { ID: 'r', BillNo: 'YY1' })
  // 2 bottles at 45 make 90, and 45 / 45 gives an `Agio` of 1.
  expect(order.details).toMatchObject([{ OldPrice: 45, TaxInPrice: 45, TaxInMoney: 90, OldMoney: 90, Agio: 1 }])
})
