/*
 * Pins when two records count as the same, and how a three-way merge settles changes made on both
 * sides. Each merging case lists the base, my version, their version and the outcome. Without
 * options, rows are matched by `ID` and mine wins a tie; the last test brings its own row key and
 * tie rule.
 */
import { expect, test } from 'vitest'
import { firstOf, mergeChanges, sameValues } from './merge'

// Figures compare by value, so 68400 equals '68400.00'. '012' and the 19-digit accounts are no
// figures to `isFigure` and stay texts; as numbers, the two accounts would be rounded to the same
// value.
test.each([
  [{ Money: 0 }, { Money: '0.00' }, true],
  [{ Num: '', ID: 'a' }, { Num: 0, ID: 'a', rows: [] }, true],
  [{ rows: [{ Money: 68400 }] }, { rows: [{ Money: '68400.00' }] }, true],
  [{ Money: '12.30' }, { Money: '12.35' }, false],
  [{ UserName: '吴芳' }, { UserName: '' }, false],
  [{ rows: [{ Money: 0 }] }, { rows: [] }, false],
  [{ Code: '012' }, { Code: '12' }, false],
  [{ Account: '6222020200000000001' }, { Account: '6222020200000000002' }, false],
])('%j and %j are the same: %s', (before, after, same) => expect(sameValues(before, after)).toBe(same))

const row = (ID: string, text = '') => ({ ID, text })
const [a, b, c, d] = ['a', 'b', 'c', 'd'].map((id) => row(id))

// In the case typed over with 0, '', 0 and null all count as nothing, so base and theirs are the
// same and my 0 is returned as it is. Of the two rows that look alike, the first pairs with the
// first and the second with the second, so each side's edit lands on a different row.
test.each([
  ['different fields', { x: 1, y: 1 }, { x: 2, y: 1 }, { x: 1, y: 3, z: 4 }, { x: 2, y: 3, z: 4 }],
  ['the same field', { x: 1 }, { x: 2 }, { x: 3 }, { x: 2 }],
  ['nothing typed over with 0', { x: '' }, { x: 0 }, { x: null }, { x: 0 }],
  ['both add a row', [a], [a, b], [a, c], [a, b, c]],
  ['each removes a row', [a, b, c], [a, c], [a, b, d], [a, d]],
  ['I edit a row that they removed', [a, b], [row('a', 'mine'), b], [b], [row('a', 'mine'), b]],
  ['they edit a row, I add one', [a], [a, b], [row('a', 'theirs')], [row('a', 'theirs'), b]],
  [
    'my row arrived, but the reply did not',
    [a],
    [a, b],
    [a, { ...b, CreateTime: 'now' }],
    [a, { ...b, CreateTime: 'now' }],
  ],
  [
    'one of two rows that look alike',
    [a, a],
    [a, row('a', 'mine')],
    [row('a', 'theirs'), a],
    [row('a', 'theirs'), row('a', 'mine')],
  ],
  ['each adds a name', ['x'], ['x', 'mine'], ['x', 'theirs'], ['x', 'mine', 'theirs']],
])('merging: %s', (_case, base, mine, theirs, merged) => {
  expect(mergeChanges<unknown>(base, mine, theirs)).toEqual(merged)
})

test('rows that the server gave new ids stay the same rows, and a tie is told with its way', () => {
  const goal = (ID: number, item: string, num: number) => ({ ID, item, num })
  const ties: unknown[] = []
  const merged = mergeChanges(
    { rows: [goal(1, 'oil', 5), goal(2, 'wash', 5)] },
    { rows: [goal(1, 'oil', 6), goal(2, 'wash', 6)] },
    { rows: [goal(3, 'oil', 5), goal(4, 'wash', 7)] },
    { rowKey: firstOf('item'), tie: (mine, theirs, path) => (ties.push([mine, theirs, path.at(-1)]), theirs) },
  )
  expect(merged.rows).toEqual([goal(3, 'oil', 6), goal(4, 'wash', 7)])
  expect(ties).toEqual([[6, 7, 'num']])
})
