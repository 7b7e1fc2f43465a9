import { beforeEach, expect, test } from 'vitest'
import { openTestShop } from '../../../../tests/support/shopOptions'
import { Change, type ToolChange } from '../records'
import { addLendings, addReturns, faultsOf, filedBy, type LoanHead, priced } from './loanRows'

beforeEach(() => openTestShop())

const tool = (ToolID: string, Amount: number, StorageAmount: number) => ({
  ToolID,
  ToolName: ToolID,
  Amount,
  StorageAmount,
  Price: 10.126,
})

test('a tool is lent once and at most as often as it is in stock; amounts are complained of before days', () => {
  const rows: ToolChange[] = []
  expect(addLendings(rows, [tool('jack', 5, 3), tool('lamp', 1, 0), tool('jack', 1, 3)])).toEqual(['jack', 'lamp'])
  expect(rows).toMatchObject([{ OutAmount: 3, ToolPrice: 10.13, ToolMoney: 30.39 }, { OutAmount: 0 }])
  expect(faultsOf(rows)).toEqual(['“lamp”的借出数量必须大于0'])
  expect(faultsOf(rows.slice(0, 1))).toEqual(['“jack”的借出天数必须大于0'])
})

test('the money of a row follows its quantity', () => {
  const row = { Kind: Change.lending, OutAmount: 3, BackAmount: 0, ToolPrice: 10.13, ToolMoney: 30.39 } as ToolChange
  row.OutAmount = 2
  priced(row)
  expect(row.ToolMoney).toBe(20.26)
})

test('a return keeps the borrower and the service bill of its own lending', () => {
  const lending = { ID: 'a', PersonID: 'borrower', OutAmount: 3, LendNoBackAmount: 2, ToolPrice: 5 } as ToolChange
  const rows: ToolChange[] = []
  addReturns(rows, [{ ...lending, OpBillNo: 'FW1' }])
  addReturns(rows, [lending, { ...lending, ID: 'b' }])
  const head = { PersonID: 'other', DeptName: 'workshop' } as LoanHead
  expect(rows.map((row) => filedBy(row, head))).toMatchObject([
    { OutID: 'a', OpBillNo: 'FW1', BackAmount: 2, ToolMoney: 10, PersonID: 'borrower', DeptName: 'workshop' },
    { OutID: 'b', RowNO: 2 },
  ])
  expect(rows[1]).not.toHaveProperty('OpBillNo')
})
