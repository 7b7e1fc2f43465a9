import { expect, test } from 'vitest'
import { watchToasts } from '../../../../tests/support/wire'
import { isAsSeen } from './isAsSeen'

test('rows that come in another order are no news, one more is, and is shown', async () => {
  const toasts = watchToasts()
  const shown = { data: ['b', 'a'] }
  const isUnchanged = (newest: string[]) =>
    isAsSeen(
      shown,
      async () => newest,
      (rows) => ({ 购物车: rows }),
    )
  expect(await isUnchanged(['a', 'b'])).toBe(true)
  expect(await isUnchanged(['a', 'b', 'c'])).toBe(false)
  expect([shown.data, toasts]).toEqual([['a', 'b', 'c'], ['info: 购物车已变化，请核对']])
})
