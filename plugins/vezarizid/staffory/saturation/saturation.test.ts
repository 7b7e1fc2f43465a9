/*
 * Checks the actual price and saturation of a row and their shares of the standard, including the
 * cases where a divisor is 0.
 */
import { expect, test } from 'vitest'
import { baseData, compared } from './saturation'

// With no jobs the price, and with no visits the saturation, is the plain number 0 and not a text
// such as '0.00', because `ratio` returns the zero divisor itself.
test.each([
  [200, 50, 1000, ['20.00', '5.17%', '0.250', '21.42%']],
  [200, 0, 1000, [0, '0.00%', '0.000', '0.00%']],
  [0, 3, 100, ['33.33', '8.61%', 0, '0.00%']],
])('of %i visits, %i jobs for %i yuan', (visits, Num, Money, shown) => {
  // The first standard is 1.167 jobs per visit and 387 yuan per job. In the first case 1000 / 50 =
  // 20.00 and 20 / 387 = 5.17%, then 50 / 200 = 0.250 and 0.250 / 1.167 = 21.42%. `Object.values`
  // makes the order of the keys in `compared` part of the test.
  expect(Object.values(compared({ ...baseData()[0]!, Num, Money }, visits))).toEqual(shown)
})
