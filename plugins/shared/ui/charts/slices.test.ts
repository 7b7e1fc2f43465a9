/*
 * Checks when `slicesOf` folds small shares together, and that it leaves short lists alone.
 */
import { expect, test } from 'vitest'
import { slicesOf } from './slices'

const shares = (...amounts: number[]) => amounts.map((amount) => ({ name: `${amount}元`, amount, color: 'grey' }))

test('of nine shares the two smallest are one slice', () => {
  // `String` as `colorOf` makes each colour its place, which shows that colours follow the
  // sorting.
  const slices = slicesOf(shares(1, 9, 3, 8, 2, 7, 4, 6, 5), String)
  expect(slices.map(({ name, amount, color }) => [name, amount, color])).toEqual([
    ...[9, 8, 7, 6, 5, 4, 3].map((amount, place) => [`${amount}元`, amount, String(place)]),
    ['其他', 3, '7'],
  ])
  expect(slices[7]!.parts).toMatchObject([{ name: '2元' }, { name: '1元' }])
  // Up to eight shares return unsorted.
  expect(slicesOf(shares(1, 2, 8), String).map(({ amount }) => amount)).toEqual([1, 2, 8])
})
