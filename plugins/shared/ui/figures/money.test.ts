import { expect, test } from 'vitest'
import { moneyText } from './money'

test.each([
  [4.9, '4.90'],
  ['2380', '2,380.00'],
  [-1046120.5, '-1,046,120.50'],
  [100, '100.00'],
  [-0.5, '-0.50'],
  [1234.5678, '1,234.5678'],
  ['4.900', '4.900'],
  [0.1 + 0.2, '0.30'],
  [0.3 - 0.1 - 0.2, '0.00'],
  [null, '0.00'],
  ['***', '***'],
])('%s reads %s', (amount, text) => expect(moneyText(amount)).toBe(text))
