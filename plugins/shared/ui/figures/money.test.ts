/*
 * Holds the wording of amounts and quantities to tables of input and text: two decimals for money
 * unless more are needed, none of the trailing zeros for quantities. The shop's option sits in the
 * stored session, which the tests share, so the test that sets it also removes it.
 */
import { expect, test } from 'vitest'
import { stored } from '../../session/stored'
import { moneyText, plainText, priceTimes, yuanText } from './money'

test.each([
  [4.9, '4.90'],
  ['2380', '2380.00'],
  [-1046120.5, '-1046120.50'],
  [100, '100.00'],
  [-0.5, '-0.50'],
  [1234.5678, '1234.5678'],
  ['45.5000', '45.50'],
  ['4.905', '4.905'],
  [0.1 + 0.2, '0.30'],
  [0.3 - 0.1 - 0.2, '0.00'],
  [0, '0.00'],
  [null, ''],
  ['***', '***'],
])('%s reads %s', (amount, text) => expect(moneyText(amount)).toBe(text))

test('only a shop that counts in whole yuan sees whole amounts without decimals', () => {
  // Only a whole amount is affected: '100.00' leaves no decimals and reads ￥100, while 12.5 leaves
  // '5', padded to '50'.
  stored.operatorData.set({ pub: [{ OptionNo: 102002, OptionValue1: '0' }] })
  expect([100, '100.00', 12.5, 0].map(yuanText)).toEqual(['￥100', '￥100', '￥12.50', '￥0'])
  stored.operatorData.remove()
})

test('without an amount there is no sign', () => expect(yuanText('')).toBe(''))

test.each([
  ['45210.00', '45210'],
  ['1.50', '1.5'],
  [0.1 + 0.2, '0.3'],
  [100, '100'],
  [null, '0'],
  ['不限次数', '不限次数'],
])('a quantity of %s reads %s', (amount, text) => expect(plainText(amount)).toBe(text))

test('a unit price and how many are written in one way', () => {
  expect(priceTimes('298', '1.000', '套')).toBe('￥298.00 * 1套')
  expect(priceTimes(100, 1.5)).toBe('￥100.00 * 1.5')
})
