/*
 * Checks what leaving an amount field does to the sheet, for income and for expenses.
 */
import { expect, test } from 'vitest'
import { tidyExpense, tidyIncome } from './amounts'

const filler = { UserID: 'u', UserName: '吴芳' }

// 0.10 and 0.20 must give 0.3 without a floating-point tail. `YuShou` is no segment, so the total
// stays at 0.2.
test.each([
  ['BaoYang', '-5', { BaoYang: 0, IncomeMoney: 0.2 }],
  ['BaoYang', '0.104', { BaoYang: '0.10', IncomeMoney: 0.3 }],
  ['YuShou', '80', { YuShou: '80.00', IncomeMoney: 0.2 }],
])('income: %s left at %s', (field, typed, after) => {
  const sheet = { ...filler, WeiXiu: '0.20', IncomeMoney: 0.2, [field]: typed }
  tidyIncome(sheet, field)
  expect(sheet).toMatchObject(after)
})

// Interest of 50 less 20 leaves the group at 30, and 100 for wages makes 130. `KuCun` belongs to a
// group without a total, so the sum stays at 150.
test.each([
  ['ShuiDian', '-20', { ShuiDian: '-20.00', XiaoShouTotal: '30.00', ExpendMoney: '130.00' }],
  ['XiaoShou', '7', { YongJinTotal: '7.00', XiaoShouTotal: 50, ExpendMoney: '157.00' }],
  ['KuCun', '', { KuCun: '0.00', ExpendMoney: '150.00' }],
])('expense: %s left at "%s"', (field, typed, after) => {
  const sheet = { ...filler, LiXi: 50, XiaoShouTotal: 50, GongZi: 100, RenGongTotal: 100, [field]: typed }
  tidyExpense(sheet, field)
  expect(sheet).toMatchObject(after)
})
