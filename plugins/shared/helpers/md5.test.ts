/*
 * Checks `md5` against Node's own digest; lengths 55, 56 and 64 lie around the block boundaries of
 * the padding.
 */
import { createHash } from 'node:crypto'
import { expect, test } from 'vitest'
import { md5 } from './md5'

test.each(['', 'abc', '沪A12345 🚗', ...[55, 56, 64, 1000].map((length) => 'x'.repeat(length))])(
  'md5 of %j',
  (text) => {
    expect(md5(text)).toBe(createHash('md5').update(text).digest('hex'))
  },
)
