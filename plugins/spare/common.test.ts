/*
 * Checks the helpers for copies, flags, sorting, month ends and cookies with the values that
 * callers rely on.
 */
import { expect, it } from 'vitest'
import { objDeepCopy, sort, switchType } from './common'
import { cookie } from './cookie'
import { getDataEnd } from './date'

it('copies null and dates as the empty records that the server expects', () => {
  const bill = { lines: [{ Qty: 1 }], Remark: null, at: new Date() }
  const copy = objDeepCopy(bill)
  expect(copy).toEqual({ lines: [{ Qty: 1 }], Remark: {}, at: {} })
  expect(copy.lines[0]).not.toBe(bill.lines[0])
})

it('turns flags both ways, and sorts both ways', () => {
  // Only 1 and "1" become true, so 2 gives false. The other way any filled text counts, so "0"
  // gives 1.
  const flags = { a: '1', b: 2, c: '0', d: '' }
  switchType(flags, ['a', 'b'])
  switchType(flags, ['c', 'd'], 'num')
  expect(flags).toEqual({ a: true, b: false, c: 1, d: 0 })
  // Numbers are compared as numbers, which puts 10 after 2. An undefined direction means
  // ascending.
  const order = (ascending?: boolean) => [{ n: 2 }, { n: 10 }, { n: 1 }].sort(sort('n', ascending)).map(({ n }) => n)
  expect([order(), order(false)]).toEqual([
    [1, 2, 10],
    [10, 2, 1],
  ])
})

it('ends a month at its last midnight', () => expect(getDataEnd(2024, 1)).toBe('2024-02-29 00:00:00'))

it('keeps Chinese text in a cookie, and finds none by the end of its name', () => {
  // The text holds the very signs that part cookies from each other and names from values;
  // escaping keeps it whole.
  cookie.setCookie('shop', '远行; a=b')
  expect([cookie.readCookie('shop'), cookie.readCookie('hop')]).toEqual(['远行; a=b', null])
})
