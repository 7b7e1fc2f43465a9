/*
 * Checks how lines of requests, transfers and storage bills get their quantities and money, and
 * how far they may go. The cases centre on units, remainders, signs and what the server leaves out
 * or sends as text. The helpers are called directly on small hand-made lines, without a screen.
 */
import { stored } from '@shared/session/stored'
import { blankPart } from '@shop/pricing/records'
import { beforeEach, expect, test } from 'vitest'
import { openTestShop } from '../../../tests/support/shopOptions'
import { watchToasts } from '../../../tests/support/wire'
import type { TransferLine } from './records'
import { followQuantity, overdrawnLine, stockLine } from './storage/stockLines'
import { inBill } from './transfers/transferBills'
import { addScanned, requestLine, transferMoney } from './transfers/transferLines'
import { staysWithin } from './transfers/useTransfer'

beforeEach(() => openTestShop())

const part = { ...blankPart(), PartID: 'p', PartCode: 'P1', PartName: '机油' }

test('two boxes of ten are requested as twenty pieces', () => {
  const Prices = [
    { Unit: '瓶', UnitMultiple: 1, BarCode: '1' },
    { Unit: '箱', UnitMultiple: 10, BarCode: '2' },
  ]
  // The box is the chosen unit, yet the line must take unit and bar code from the price entry
  // whose multiple is 1, and 2 × 10 as its quantity.
  const line = requestLine({ ...part, ...Prices[1], Prices, Amount: 2, BaseUnitAmount: 20 })
  expect(line).toMatchObject({ Amount: 20, BaseUnitAmount: 20, Unit: '瓶', UnitMultiple: 1, BarCode: '1' })
})

test('the whole remainder of a transfer comes in at its recorded money, and less at its price', () => {
  // 2 × 3.33 gives 6.66, and 2 boxes of 10 give 20 pieces.
  const line = transferMoney({ ...part, UnitMultiple: 10, Amount: 2, TaxInPrice: 3.33, CanInAmount: 3, CanInMoney: 10 })
  expect(line).toMatchObject({ TaxInMoney: 6.66, BaseUnitAmount: 20 })
  // The third box completes the remainder, so the money is the recorded 10 and not 3 × 3.33 =
  // 9.99.
  addScanned(line, 1)
  expect(transferMoney(line)).toMatchObject({ TaxInMoney: 10, TaxOutMoney: 10, BaseUnitAmount: 30 })
  // With no recorded money even the whole remainder goes by its price, 3 × 3.
  expect(transferMoney({ ...line, CanInMoney: undefined, TaxInPrice: 3 })).toMatchObject({ TaxInMoney: 9 })
})

test.each([
  ['10.00', '9.00', false],
  ['9.00', '10.00', true],
])('%s out of %s may come in: %s', (Amount, CanInAmount, isAllowed) => {
  watchToasts()
  // Compared as texts, '10.00' would come before '9.00' and both answers would be reversed.
  // Reading the bill has to make numbers of them first.
  const texts = { ...part, Amount, CanInAmount } as object as TransferLine
  const { master } = inBill.blank()
  const { details } = inBill.read({ master, details: [texts] })
  expect(staysWithin(details, 'CanInAmount', ({ PartName }) => PartName)).toBe(isAllowed)
})

test('the line of a return is negative, is bounded by its size, and its cost follows its quantity', () => {
  const source = { ...part, BillNo: 'XT1', BillDate: '', ShouldOutAmount: 5, StorageOutAmount: 2 }
  const line = {
    ...stockLine(source, { due: 'ShouldOutAmount', moved: 'StorageOutAmount', sign: -1 }, 'b'),
    CostPrice: 7,
  }
  // 5 due less 2 moved leaves 3, and the sign makes it -3.
  expect(line).toMatchObject({ Amount: -3, UnStorageAmount: -3 })
  // -4 is the smaller number but the larger return, so the sizes must be compared. The message
  // names the second line, as the first stays within its 3.
  expect(overdrawnLine([line, { ...line, Amount: -4 }])).toContain('第2行：机油(P1)')
  followQuantity(Object.assign(line, { Amount: -1 }))
  expect(line.CostMoney).toBe(-7)
})

test('a draft whose server names its warehouses by their ids alone shows their names', () => {
  stored.storage.set([{ ID: 'w', StorageCode: '01', StorageName: '主仓库' }] as never)
  const sent = { master: { ID: 'b', StorageID: 'w' }, details: [{ ...part, ID: 'l', StorageID: 'w' }] }
  // The names can come only from the stored warehouse list, as the bill itself carries just the id
  // 'w'.
  const { master, details } = inBill.read(sent as never)
  expect([master.StorageName, details[0]!.StorageName]).toEqual(['主仓库', '主仓库'])
})
