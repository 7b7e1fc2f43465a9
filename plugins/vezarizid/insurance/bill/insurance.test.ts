import { stored } from '@shared/session/stored'
import { beforeEach, expect, test } from 'vitest'
import type { InsuranceHead, InsuranceLine } from '../records'
import { coverFields } from './fields'
import { insuranceBill } from './insuranceBill'
import { coverFault, setMoney } from './money'
import { changeDiscount, changeFlagOffset, changeReceived, changeWay, setInfo, settlementFault } from './settlement'

const setOptions = (direct: string, decimals = '2') =>
  stored.operatorData.set({
    pub: [
      { OptionNo: 102002, OptionValue1: decimals },
      { OptionNo: 200028, OptionValue1: direct },
    ],
  })
beforeEach(() => setOptions('0'))

const PERIOD = { JQStartTime: '2026-03-01', JQEndTime: '2026-03-01', JQBillNo: 'J1' }
const COMPULSORY = { JQEntName: '安澜', JQRebateRate: 0.1, JQMoney: '950', JQKouTaxRatio: 0.06, VVTax: 300, ...PERIOD }

function billOf(head: Partial<InsuranceHead>, premiums: string[] = []) {
  const bill = insuranceBill.blank()
  Object.assign(bill.master, head)
  bill.details = premiums.map((PremiumMoney) => ({ PremiumMoney, SYReturnMoney: 50 }) as InsuranceLine)
  return bill
}

function summed(head: Partial<InsuranceHead> = {}) {
  const bill = billOf({ ...COMPULSORY, SettleName: '现金', CashBankCode: '现金账户', ...head }, ['120.5', '80'])
  setMoney(bill)
  return bill.master
}

test('the sums come from the lines and the compulsory block, whatever was typed over them', () => {
  const sums = { SYMoney: 200.5, SYReturnMoney: 100, JQReturnMoney: 89.3, SettleJQMoney: 1250, ShouldMoney: 1450.5 }
  expect(summed({ SYMoney: 9, JQReturnMoney: 9 })).toMatchObject(sums)
})

test('a shop that counts in whole yuan rounds the rebates alone', () => {
  setOptions('0', '0')
  const sums = { SYMoney: 200.5, JQReturnMoney: 89, VVTax: 320.83, SettleJQMoney: 1270.83, ShouldMoney: 1471.33 }
  expect(summed({ VVTax: '320.83' })).toMatchObject(sums)
})

test.each([
  [{ ...COMPULSORY, JQRebateRate: '0' }, undefined],
  [{ ...COMPULSORY, JQRebateRate: '' }, '已选择交强险公司后，相关信息必须填写完整'],
  [{ ...COMPULSORY, JQEndTime: '2026-02-28' }, '交强险 截止日期不能早于开始日期'],
  [{ JQMoney: '' }, undefined],
  [{ JQMoney: '10' }, '输入交强险金额后，请选择交强险公司'],
])('the covers of %j', (head, fault) => expect(coverFault(billOf(head))?.[0]).toBe(fault))

test.each([
  ['现金', 100, { ShouldMoney: 1350.5, ThisRecvMoney: 1350.5, CashBankCode: '现金账户' }],
  ['挂账', 100, { ShouldMoney: 1350.5, ThisRecvMoney: 0, CashBankCode: '' }],
  ['现金', 2000, { BillCheapMoney: 1450.5, ShouldMoney: 0, ThisRecvMoney: 0 }],
  ['现金', -5, { BillCheapMoney: 0, ShouldMoney: 1450.5 }],
])('paid by %s with %i off', (SettleName, BillCheapMoney, after) => {
  const head = { ...summed({ SettleName }), BillCheapMoney }
  changeDiscount(head)
  expect(head).toMatchObject(after)
})

test('a customer on account who pays in cash after all is asked for what is owed', () => {
  const head = summed({ SettleName: '挂账' })
  setInfo(head)
  expect(head.ThisRecvMoney).toBe(0)
  changeWay(head, '', '现金')
  expect(head.ThisRecvMoney).toBe(1450.5)
})

test('no more is received than is owed, and a rebate never makes a payment negative', () => {
  const head = { ...summed(), ThisRecvMoney: 2000, SYReturnMoney: 500 }
  expect(changeReceived(head)).toBe(false)
  changeFlagOffset(head, true)
  expect(head).toMatchObject({ ThisRecvMoney: 1450.5, SYThisRecvMoney: 0, JQThisRecvMoney: 1160.7 })
  expect(settlementFault(head)).toBe('交强险付费 结算方式不能为空')
})

test('a shop that counts in whole yuan may still receive all that is owed', () => {
  setOptions('0', '0')
  const head = { ...summed(), BillMoneySum: 1270.4, ShouldMoney: 1270.4, ThisRecvMoney: 1270.4 }
  changeDiscount(head)
  expect([changeReceived(head), head.ThisRecvMoney]).toEqual([true, 1270.4])
})

test('an insurer who is taken off a reversed bill is paid nothing', () => {
  const bill = billOf({ ...COMPULSORY, JQThisRecvMoney: 1250 })
  coverFields.JQ[0]!.onChange!(bill.master)
  setMoney(bill)
  setInfo(bill.master)
  expect(bill.master).toMatchObject({ JQEntName: '', JQMoney: 0, JQThisRecvMoney: 0 })
})

test('an insurer is paid no more than the premium as it was corrected after a reversal', () => {
  const head = summed({ JQMoney: '700', JQThisRecvMoney: 1250, SYThisRecvMoney: 100 })
  setInfo(head)
  expect(head).toMatchObject({ JQThisRecvMoney: 1000, SYThisRecvMoney: 100 })
  setInfo(Object.assign(head, { FlagOffset: 1 }))
  expect(head.JQThisRecvMoney).toBe(934.2)
})

test('taking the rebate off pays nothing now to an insurer on account', () => {
  const head = { ...summed(), JQSettleName: '挂账', JQThisRecvMoney: 0 }
  changeFlagOffset(head, true)
  expect(head).toMatchObject({ FlagOffset: 1, JQThisRecvMoney: 0, SYThisRecvMoney: 100.5 })
})

test('a shop whose customers pay the insurers directly moves no money', () => {
  setOptions('1')
  const head = { ...summed(), BillCheapMoney: 100 }
  changeDiscount(head)
  changeFlagOffset(head, true)
  expect(head).toMatchObject({ BillMoneySum: 1450.5, ShouldMoney: 0, ThisRecvMoney: 0, JQThisRecvMoney: 0 })
})
