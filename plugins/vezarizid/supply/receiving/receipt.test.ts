import { expect, test } from 'vitest'
import type { ReceiptLine } from '../records'
import { openPieces } from './receipt'

test('what is still to be received is the same whatever the order of the lines', () => {
  const details = [0.1, 0.2, 0.3].map((UnAmount) => ({ UnAmount }) as ReceiptLine)
  expect(openPieces({ details: details.toReversed() })).toBe(openPieces({ details }))
  expect(openPieces(null)).toBe(0)
})
