/*
 * Pairs of typed text and the search text made of it: mobile, plate, name, part number.
 */
import { expect, test } from 'vitest'
import { searchText } from './searchText'

test.each([
  ['+86 139 0571 0001', '13905710001'],
  ['浙A·7m302', '浙A7M302'],
  [' 浙江 老王 ', '浙江 老王'],
  ['LF-16079', 'LF-16079'],
])('looks for %s as %s', (typed, wanted) => expect(searchText(typed)).toBe(wanted))
