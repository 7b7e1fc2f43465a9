/*
 * Checks the labels that `axisText` makes from small, large, negative and imprecise figures.
 */
import { expect, test } from 'vitest'
import { axisText } from './axisText'

test('an axis counts in 万 and 亿', () => {
  const values = [0.1 + 0.2, 5000, 12_500, -1_200_000, 2.5e8]
  expect(values.map(axisText)).toEqual(['0.3', '5000', '1.25万', '-120万', '2.5亿'])
})
