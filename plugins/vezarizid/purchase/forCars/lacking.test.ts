/*
 * Runs the function that `lacking` returns over offered deliveries of one part and compares which
 * of them a one-line bill still lacks.
 */
import { expect, test } from 'vitest'
import { lacking } from './lacking'

const tyres = (Amount: number, Unit = '条') => ({ PartID: 'tyre', Unit, Amount })

test.each([
  ['one that has all of them', [tyres(4)], [2, 2], [false, false]],
  ['one that has those of the first delivery', [tyres(2)], [2, 2], [false, true]],
  ['one that has fewer than were delivered', [tyres(1)], [2], [false]],
  ['one that counts in another unit', [tyres(1, '套')], [4, 4], [false, true]],
  ['one that has other goods', [{ ...tyres(4), PartID: 'rim' }], [4], [true]],
])('of goods that came in deliveries, a bill lacks what is left: %s', (_, bill, deliveries, expected) => {
  const lacks = lacking(bill)
  const offered = deliveries.map((Amount, index) => ({ ...tyres(Amount), ID: `${index}` }))
  expect(offered.map(lacks)).toEqual(expected)
  // The second pass must answer alike. A bill of 4 has nothing left after 2 and 2, so without
  // remembered answers both would now be lacking.
  expect(offered.map(lacks)).toEqual(expected)
})
