/*
 * Pins down when two states of a form count as equal. Figures compare by value, so 0 matches
 * '0.00' and an empty text matches 0, also inside nested rows; a cleared name or a dropped row is
 * a change, even if that row held only a zero.
 */
import { expect, test } from 'vitest'
import { sameValues } from './editedRecord'

test.each([
  [{ Money: 0 }, { Money: '0.00' }, true],
  [{ Num: '', ID: 'a' }, { Num: 0, ID: 'a' }, true],
  [{ rows: [{ Money: 68400 }] }, { rows: [{ Money: '68400.00' }] }, true],
  [{ Money: '12.30' }, { Money: '12.35' }, false],
  [{ UserName: '吴芳' }, { UserName: '' }, false],
  [{ rows: [{ Money: 0 }] }, { rows: [] }, false],
])('%j and %j are the same: %s', (before, after, same) => expect(sameValues(before, after)).toBe(same))
