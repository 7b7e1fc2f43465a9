import { dialog } from '@shared/ui/dialog'
import { Refusal, TransportFailure } from '@shared/server/failure'
import { expect, test, vi } from 'vitest'
import { sendOnce } from './sendOnce'

test('a refused list stops no request, and a lost answer then sends the user to look', async () => {
  const alert = vi.spyOn(dialog, 'alert').mockResolvedValue(undefined as never)
  const once = sendOnce(() => Promise.reject(new Refusal('无权限')))
  expect(await once('order', async () => 'placed')).toEqual({ reply: 'placed' })
  expect(alert).not.toHaveBeenCalled()

  await expect(once('order', () => Promise.reject(new TransportFailure('请求超时')))).rejects.toThrow()
  expect(alert).toHaveBeenCalledWith(expect.stringContaining('单据列表'), '结果未知')
})

test('without a network nothing is sent that could not be found again', async () => {
  const send = vi.fn()
  await expect(sendOnce(() => Promise.reject(new TransportFailure('网络连接失败')))('order', send)).rejects.toThrow()
  expect(send).not.toHaveBeenCalled()
})
