/*
 * Checks that groups are sorted by raw character code, without folding case.
 */
import { expect, test } from 'vitest'
import { groupByLetter } from './letterGroups'

test('groups go by character code, and rows keep their order within one', () => {
  const groups = groupByLetter(['WZ', 'an', 'LQ', 'WA', null, '4S', 'AN', '', '😀A'], (spelling) => spelling)
  // Null and empty spellings share one group, and an emoji stays whole.
  expect(groups.map(({ letter, rows }) => [letter, ...rows])).toEqual([
    ['', null, ''],
    ['4', '4S'],
    ['A', 'AN'],
    ['L', 'LQ'],
    ['W', 'WZ', 'WA'],
    ['a', 'an'],
    ['😀', '😀A'],
  ])
})
