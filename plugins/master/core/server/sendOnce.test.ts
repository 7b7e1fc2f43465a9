/*
 * Checks that `sendOnce` finds a bill whose answer was lost instead of sending the request again.
 * A plain array plays the server's list of bills: pushing to it means that a request arrived, and
 * rejecting with a `TransportFailure` means that its answer did not.
 */
import { dialog } from '@shared/ui/dialog'
import { Refusal, TransportFailure } from '@shared/server/failure'
import { expect, test, vi } from 'vitest'
import { tradeStored } from '../stored'
import { sendOnce } from './sendOnce'

const isAny = () => true

test('a refused list stops no request, and a lost answer then sends the user to look', async () => {
  const alert = vi.spyOn(dialog, 'alert').mockResolvedValue(undefined as never)
  // A `Refusal` is an answer from the server, so with nothing pending the request still goes out,
  // only without a list to compare with later.
  const once = sendOnce('订单查询', () => Promise.reject(new Refusal('无权限')), isAny)
  expect(await once('order', async () => 'placed')).toEqual({ reply: 'placed' })
  expect(alert).not.toHaveBeenCalled()

  await expect(once('order', () => Promise.reject(new TransportFailure('请求超时')))).rejects.toThrow()
  expect(alert).toHaveBeenCalledWith(expect.stringContaining('订单查询'), '结果未知')
})

test('after a time-out the user is sent to look for what the server may still make', async () => {
  const alert = vi.spyOn(dialog, 'alert').mockResolvedValue(undefined as never)
  const once = sendOnce('订单查询', async () => [], isAny)
  // The third argument marks a time-out. Only then does the user get the alert although the
  // look-up worked and found nothing.
  const timedOut = () => Promise.reject(new TransportFailure('请求超时', undefined, true))
  await expect(once('order', () => Promise.reject(new TransportFailure('网络连接失败')))).rejects.toThrow()
  // Nothing was sent yet.
  await expect(once('order', vi.fn(), timedOut)).rejects.toThrow()
  expect(alert).not.toHaveBeenCalled()
  await expect(once('order', timedOut)).rejects.toThrow()
  expect(alert).toHaveBeenCalledOnce()
})

test('without a network nothing is sent that could not be found again', async () => {
  const send = vi.fn()
  // Unlike a refusal, a failure without a status stops the attempt at the listing, before `send`
  // is reached.
  const once = sendOnce('订单查询', () => Promise.reject(new TransportFailure('网络连接失败')), isAny)
  await expect(once('order', send)).rejects.toThrow()
  expect(send).not.toHaveBeenCalled()
})

test('a colleague’s bill that cannot be read does not stop the next try', async () => {
  const orders: { billNo: string }[] = []
  const unreadable = () => Promise.reject(new Refusal('无法找到该订单'))
  const once = sendOnce('订单查询', async () => [...orders], unreadable)
  // Leaves a pending record with an empty `listed`, so bill 1 below counts as new and `unreadable`
  // is asked about it.
  await expect(once('order', () => Promise.reject(new TransportFailure('网络连接失败')))).rejects.toThrow()
  orders.push({ billNo: '1' })
  expect(await once('order', async () => 'placed')).toEqual({ reply: 'placed' })
})

test.each([
  ['the same order', 'order', true],
  ['another order', 'another', false],
])(
  'after an answer and the look-up were both lost, %s from a new screen finds the first',
  async (_name, next, isAsSent) => {
    const alert = vi.spyOn(dialog, 'alert').mockResolvedValue(undefined as never)
    const orders = [{ billNo: '1' }]
    const cut = async () => Promise.reject(new TransportFailure('网络连接失败'))
    const listOrders = vi.fn(async () => [...orders])
    const arrivesUnanswered = async () => {
      orders.push({ billNo: '2' })
      // The listing before the send is already done, so this single cut hits the look-up that
      // follows the lost answer.
      listOrders.mockImplementationOnce(cut)
      return cut()
    }
    await expect(sendOnce('订单查询', listOrders, isAny)('order', arrivesUnanswered)).rejects.toThrow()
    expect(alert).toHaveBeenCalledWith(expect.stringContaining('订单查询'), '结果未知')

    const send = vi.fn()
    // The stored record lists only bill 1, which makes bill 2 the new one. `sent` stays 'order'
    // even when 'another' is asked for, and `isAsSent` tells the two apart.
    expect(await sendOnce('订单查询', listOrders, isAny)(next, send)).toEqual({
      found: { billNo: '2' },
      sent: 'order',
      isAsSent,
    })
    expect(send).not.toHaveBeenCalled()
  },
)

test.each([
  ['the same company', 'c1', 'found'],
  ['another company of the same user', 'c2', 'reply'],
])('who goes back half-way and sends again, for %s', async (_name, company, outcome) => {
  tradeStored.clientid.set('c1')
  const orders: { billNo: string }[] = []
  const listOrders = async () => [...orders]
  const place = async () => {
    orders.push({ billNo: '1' })
    return 'placed'
  }
  const first = sendOnce('订单查询', listOrders, isAny)('order', place)
  // The key is built when the returned function is called, so the switch has to come between the
  // two calls. For 'c1' the second waits for the first and finds bill 1 through the first
  // attempt's `pending`, though the stored record is cleared by then; for 'c2' it has a key of its
  // own and sends.
  tradeStored.clientid.set(company)
  const second = sendOnce('订单查询', listOrders, isAny)('order', async () => 'placed')
  expect(await first).toEqual({ reply: 'placed' })
  expect(Object.keys(await second)).toContain(outcome)
})

test('an order that was on its way when the app was closed is found by the next try', async () => {
  const orders: { billNo: string }[] = []
  const listOrders = async () => [...orders]
  // Makes the bill but never settles, so the stored record is not cleared.
  const closed = () => new Promise(() => orders.push({ billNo: '1' }))
  sendOnce('订单查询', listOrders, isAny)('order', closed)
  await vi.waitFor(() => expect(orders).toHaveLength(1))

  // A fresh import starts with an empty `running` map, as a restarted app does. With the old map
  // the next try would wait for ever on the unsettled attempt.
  vi.resetModules()
  const again = (await import('./sendOnce')).sendOnce('订单查询', listOrders, isAny)
  expect(await again('order', vi.fn())).toMatchObject({ found: { billNo: '1' }, isAsSent: true })
})
