import { PURCHASE, SALE } from '@shop/core/billTypes'
import { Source } from '@shop/pricing/lineKinds'
import { dialog } from '@shared/ui/dialog'
import { expect, test, vi } from 'vitest'
import { serverAnswers, shopSession } from '../../../tests/support/wire'
import { isDelivered, isOrderTaken, isReceived, mayImport } from './orderTaken'
import type { WriteOff } from './records'

const [DRAFTS, WECHAT, DELIVERED] = ['TY01015', 'WGV02012', 'GYL01011'] as const
const delivered = (Amount: number, InAmount: unknown) => ({ Amount, InAmount })

test.each<[type: number, source: number, replies: Record<string, object[]>, taken: boolean]>([
  [SALE, Source.weChatShopOrder, { [WECHAT]: [{ WxBillNo: 'N1', WxIsSettlement: 0 }] }, false],
  [SALE, Source.weChatShopOrder, { [WECHAT]: [{ WxBillNo: 'N1', WxIsSettlement: '1' }] }, true],
  // A server that numbers the sale otherwise than its order.
  [SALE, Source.weChatShopOrder, { [WECHAT]: [{ WxBillNo: 'N10', WxIsSettlement: 1 }] }, false],
  [SALE, Source.weChatShopOrder, { [WECHAT]: [{ WxBillNo: 'N1' }], [DRAFTS]: [{ BillNo: 'X', OpBillNo: 'N1' }] }, true],
  [PURCHASE, Source.mallOrder, { [DELIVERED]: [delivered(12, null), delivered(6, '2.00')] }, false],
  [PURCHASE, Source.mallOrder, { [DELIVERED]: [delivered(12, 0), delivered(6, '3')] }, true],
  // Of the one line more has come than was sent; the bill is for the other.
  [PURCHASE, Source.mallOrder, { [DELIVERED]: [delivered(2, 5), delivered(16, 0)] }, false],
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
  const master = { OpBillType, OpBillID: 'a', OpBillNo: 'N1' }
  expect(await isOrderTaken(type, { master, details })).toBe(taken)
  // What the mall counts may be the bill's own.
  expect(await isReceived({ master: { ...master, FlagUnSettle: 1 }, details })).toBe(false)
})

test('an order is taken when it was offered while it came into the bill, and is no more', async () => {
  const confirm = vi.spyOn(dialog, 'confirm').mockResolvedValue(true)
  const offered = new Set(['a', 'b'])
  for (const ID of ['a', 'b', 'c'])
    expect(await mayImport({ isTop: () => true }, ID, async () => offered.has(ID))).toBe(true)
  // For 'c' the user has answered already.
  expect(confirm).toHaveBeenCalledOnce()
  const rows = ['a', 'a', 'b', 'c', undefined].map((OpBillID) => ({ OpBillID }) as WriteOff)
  const master = { OpBillType: Source.sourcingOrder, OpBillID: 'b', OpBillNo: 'PT2' }
  const isTaken = async () => [await isDelivered(rows), await isOrderTaken(SALE, { master, details: [] })]
  expect(await isTaken()).toEqual([false, false])
  offered.delete('b')
  expect(await isTaken()).toEqual([true, true])
})
