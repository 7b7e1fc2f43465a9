import { beforeEach, expect, test } from 'vitest'
import { openTestShop } from '../../../../tests/support/shopOptions'
import { allocate, claimBill, linkLoan, newLine, payoutObjection } from './claim'

beforeEach(() => openTestShop())

test.each<[string, string | number, number, string[]]>([
  ['2024-11', '3', 33.33, ['202411', '202412', '202501']],
  ['2024-11', 'x', 0, []],
  ['', 3, 7, []],
])('100 and a little, from "%s" over %s months, is %d a month', (StartMonth, AllocationMonths, monthly, months) => {
  const line = { ...newLine(), FeeMoney: '100.004', AllocationMoney: 7, StartMonth, AllocationMonths }
  allocate(line)
  expect(line).toMatchObject({ FeeMoney: '100.004', AllocationMoney: monthly })
  expect(line.feeDDlist.map((row) => row.AllocationMonth)).toEqual(months)
})

test('a loan lowers what is due, below zero too, without binary residue', () => {
  const claim = { ...claimBill.blank(), details: ['0.1', 0.2].map((FeeMoney) => ({ ...newLine(), FeeMoney })) }
  linkLoan(claim, { ID: 'loan', BillNo: 'JK1', BillType: 40201, RemainMoney: 1, EmpName: '', BillDate: '' })
  expect(claim.master).toMatchObject({ FeeMoneySum: 0.3, SumpleMoney: -0.7 })
  linkLoan(claim)
  expect(claim.master).toMatchObject({ OpBillID: '', SumpleMoney: 0.3 })
})

// prettier-ignore
test.each<[number, [string, number][], string | undefined]>([
  [0.3, [['现金', 0.1], ['现金2', 0.2], ['', 0]], undefined],
  [100, [['现金', 60], ['银行', 30]], '现收金额和应补款不等不能结算!'],
  [100, [['现金', 0], ['银行', 0]], '现收金额和应补款不等不能结算!'],
  [0, [['现金', 0], ['', 0]], undefined],
  [100, [['现金', 60], ['现金', 40]], '结算账户不能重复'],
  [-100, [['现金', -60], ['', -40]], '补款金额不能为空!'],
  [100, [['现金', 0], ['', 100]], '结算账户不能为空!'],
  [100, [], '结算账户不能为空!'],
])('%d paid out through %j: %s', (due, shares, objection) => {
  const claim = claimBill.blank()
  claim.master.SumpleMoney = due
  claim.Accounts = shares.map(([CashBankCode, TaxInMoney], RowNO) => ({ BillID: '', BillType: 40101, CashBankCode, TaxInMoney, RowNO }))
  expect(payoutObjection(claim)).toBe(objection)
})

test('a refused claim keeps the rows that have an amount', () => {
  const claim = claimBill.blank()
  claim.master.SumpleMoney = 100
  const row = { BillID: '', BillType: 40101, RowNO: 1 }
  claim.Accounts = [
    { ...row, CashBankCode: '现金', TaxInMoney: 0 },
    { ...row, CashBankCode: '银行', TaxInMoney: 60, RowNO: 2 },
  ]
  expect(payoutObjection(claim)).toBe('现收金额和应补款不等不能结算!')
  expect(claim.Accounts).toMatchObject([{ CashBankCode: '银行', TaxInMoney: 60, RowNO: 1 }])
})
