import { PURCHASE, SALE } from '@shop/core/billTypes'
import { Source } from '@shop/pricing/lineKinds'
import { expect, test } from 'vitest'
import { serverAnswers, shopSession } from '../../../tests/support/wire'
import { isDelivered, isOrderTaken } from './orderTaken'
import type { WriteOff } from './records'

const [DRAFTS, PLATFORM, WECHAT, DELIVERED] = ['TY01015', 'GYL02002', 'WGV02012', 'GYL01011'] as const
const delivered = (Amount: number, InAmount: unknown) => ({ Amount, InAmount })

test.each<[type: number, source: number, replies: Record<string, object[]>, taken: boolean]>([
  [PURCHASE, Source.sourcingOrder, { [PLATFORM]: [{ ID: 'a' }] }, false],
  [SALE, Source.sourcingOrder, { [PLATFORM]: [{ ID: 'b' }] }, true],
  [SALE, Source.weChatShopOrder, { [WECHAT]: [{ WxBillNo: 'N1' }] }, false],
  [SALE, Source.weChatShopOrder, { [WECHAT]: [{ WxBillNo: 'N10' }] }, true],
  [SALE, Source.weChatShopOrder, { [WECHAT]: [{ WxBillNo: 'N1' }], [DRAFTS]: [{ BillNo: 'X', OpBillNo: 'N1' }] }, true],
  [PURCHASE, Source.mallOrder, { [DELIVERED]: [delivered(12, null), delivered(6, '2.00')] }, false],
  [PURCHASE, Source.mallOrder, { [DELIVERED]: [delivered(12, 0), delivered(6, '3')] }, true],
  // More than was sent had come, and its receipt was reversed.
  [PURCHASE, Source.mallOrder, { [DELIVERED]: [delivered(12, 0)] }, false],
  // A server that keeps its deliveries under another number.
  [PURCHASE, Source.mallOrder, {}, false],
  [PURCHASE, 0, {}, false],
])('a new bill of type %i from source %i, when the server lists %j', async (type, OpBillType, replies, taken) => {
  shopSession()
  serverAnswers(({ url }: { url: string }) => {
    const rows = Object.entries(replies).find(([action]) => url.includes(action))?.[1] ?? []
    return { code: 0, data: url.includes(DELIVERED) ? rows : { rows } }
  })
  const details = [{ Amount: 12 }, { Amount: 4 }]
  expect(await isOrderTaken(type, { master: { OpBillType, OpBillID: 'a', OpBillNo: 'N1' }, details })).toBe(taken)
})

test('one delivery of several orders that a colleague has made already is found', async () => {
  shopSession()
  serverAnswers(({ body }: { body: string }) => ({
    code: 0,
    data: { rows: body.includes('WX1') ? [{ order_id: 'a', order_no: 'WX1' }] : [] },
  }))
  const rows = ['WX1', 'WX1', 'WX2'].map(
    (OpBillNo) => ({ OpBillNo, OpBillID: OpBillNo === 'WX1' ? 'a' : 'b' }) as WriteOff,
  )
  expect([await isDelivered(rows.slice(0, 2), 2), await isDelivered(rows, 2), await isDelivered([], 0)]).toEqual([
    false,
    true,
    false,
  ])
})
