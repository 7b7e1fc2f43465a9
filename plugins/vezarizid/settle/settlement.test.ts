import type { CompanyBaseInfo } from '@shared/session/records'
import { stored } from '@shared/session/stored'
import { beforeEach, expect, test } from 'vitest'
import { accountsFault, accountsFor, dropEmptyRows, getDefaultCashBankCode } from './accounts'
import { COUPON, CUSTOMER_TERMS, payFromCard, putCoupon, RED_PACKET } from './covers/covers'
import type { SettleBill, SettleHead } from './records'
import { chooseWay, discountCap, enter, figuresOf, propose, type Terms } from './settlement'

const account = (CashBankCode: string, SettleName = '') => ({ CashBankCode, SettleName, FlagPay: 0 })
const setOptions = (defaultAccount = '') =>
  stored.operatorData.set({
    pub: [
      { OptionNo: 102002, OptionValue1: '2' },
      { OptionNo: 300004, OptionValue1: defaultAccount },
    ],
  })

beforeEach(() => {
  setOptions()
  stored.otherInfo.set({ CashBankCode: [account('通用'), account('钱箱', '现金'), account('工行', '转账')] })
})

const terms: Terms<SettleBill> = {
  ...CUSTOMER_TERMS,
  total: () => 100.1,
  mayPay: true,
}

const billWith = (head: Partial<SettleHead> = {}, shares: [account: string, amount: number][] = []): SettleBill => ({
  master: { ID: 'b', BillNo: 'XS1', BillType: 10202, ShouldMoney: 0, SettleName: '现金', ...head },
  Accounts: shares.map(([CashBankCode, TaxInMoney]) => ({
    BillID: 'b',
    BillType: 10202,
    CashBankCode,
    TaxInMoney,
    RowNO: 0,
  })),
})

const standing = (bill: SettleBill) => [
  bill.master.CashBankCode,
  bill.master.ThisRecvMoney,
  figuresOf(bill, terms).owed,
]

test.each<[string, SettleBill, unknown[]]>([
  ['the way’s first account takes it all', billWith(), ['钱箱', 100.1, 0]],
  ['an account of another way is replaced', billWith({ CashBankCode: '工行' }), ['钱箱', 100.1, 0]],
  ['a split that is gone leaves no trace', billWith({ CashBankCode: '多账户结算' }), ['钱箱', 100.1, 0]],
  ['without a way there is no account yet', billWith({ SettleName: '' }), ['', 100.1, 0]],
  [
    'on account nothing is paid',
    billWith({ SettleName: '挂账', CashBankCode: '钱箱', ThisRecvMoney: 5 }),
    ['', 0, 100.1],
  ],
  ['cards come off first', billWith({ UseSCardMoney: '30', UseMCardItemPartMoney: 0.2 }), ['钱箱', 69.9, 0]],
  ['an offset without its rows is dropped', billWith({ PreRecvMoney: 40 }), ['钱箱', 100.1, 0]],
  [
    'a split stays as it was typed',
    billWith({ CashBankCode: '多账户结算', ThisRecvMoney: 1 }, [
      ['钱箱', 60],
      ['工行', 30],
    ]),
    ['多账户结算', 90, 10.1],
  ],
])('entering: %s', (_name, bill, expected) => {
  enter(bill, terms)
  expect(standing(bill)).toEqual(expected)
})

test('a second visit does not take the discount off again', () => {
  const bill = billWith({ BillCheapMoney: 10 })
  enter(bill, terms)
  enter(bill, terms)
  expect(bill.master).toMatchObject({ BillMoneySum: 100.1, ShouldMoney: 90.1, ThisRecvMoney: 90.1 })
})

test('without the right, no way and no change brings money into an account', () => {
  const barred = { ...terms, mayPay: false }
  const bill = billWith({ SettleName: '挂账' }, [
    ['钱箱', 60],
    ['工行', 30],
  ])
  enter(bill, barred)
  chooseWay(bill, barred, '现金')
  propose(bill, barred)
  expect([...standing(bill), bill.Accounts]).toEqual(['钱箱', 0, 100.1, []])
})

test('a bill without rows of accounts keeps an account for what is paid after all on 挂账', () => {
  const bill: SettleBill = { master: billWith().master }
  chooseWay(bill, terms, '挂账')
  expect(standing(bill)).toEqual(['通用', 0, 100.1])
})

test('a typed amount outlives a change between ways that take money, and after 挂账 the full one returns, or none', () => {
  const bill = billWith({ ThisRecvMoney: 40 })
  const after = (way: string) => (chooseWay(bill, terms, way), [...standing(bill), bill.Accounts!.length])
  expect(['转账', '欠款', '挂账', '现金'].map(after)).toEqual([
    ['工行', 40, 60.1, 0],
    ['通用', 40, 60.1, 0],
    ['', 0, 100.1, 1],
    ['钱箱', 100.1, 0, 0],
  ])
  chooseWay(bill, terms, '挂账')
  chooseWay(bill, { ...terms, asksAmountAgain: true }, '现金')
  expect(standing(bill)).toEqual(['钱箱', 0, 100.1])
})

test.each<[[string, number][], string, number, string?]>([
  [
    [
      ['钱箱', 50],
      ['', 0],
    ],
    '钱箱',
    0,
  ],
  [
    [
      ['工行', 50],
      ['工行2', 5],
    ],
    '多账户结算',
    2,
  ],
  [
    [
      ['钱箱', 50],
      ['钱箱', 0],
      ['工行', 5],
    ],
    '多账户结算',
    2,
  ],
  [
    [
      ['钱箱', 50],
      ['钱箱', 5],
    ],
    '多账户结算',
    2,
    '结算账户不能重复',
  ],
  [
    [
      ['钱箱', 50],
      ['', 5],
    ],
    '多账户结算',
    2,
    '结算账户不能为空!',
  ],
  [
    [
      ['钱箱', 0],
      ['', 5],
    ],
    '',
    0,
    '结算账户不能为空!',
  ],
  [
    [
      ['钱箱', 0],
      ['', 0],
    ],
    '钱箱',
    0,
    undefined,
  ],
])('the rows %j leave %j in the head', (shares, head, rows, fault) => {
  const bill = billWith({}, shares)
  const { paid } = figuresOf(bill, terms)
  dropEmptyRows(bill)
  expect([bill.master.CashBankCode, bill.Accounts!.length, accountsFault(bill, paid)]).toEqual([head, rows, fault])
})

test('a way offers its own accounts before the general ones, and all when there are none', () => {
  expect(accountsFor('现金')).toEqual(['钱箱', '通用'])
  expect(accountsFor('微信', [account('钱箱', '现金'), account('工行', '转账')])).toEqual(['钱箱', '工行'])
})

test.each([
  ['现金', '通用', '通用'],
  ['现金', '工行', '钱箱'],
  ['挂账', '通用', ''],
  ['', '', ''],
])('the default account of %j with the shop’s %j is %j', (way, option, expected) => {
  setOptions(option)
  const bill = billWith({ SettleName: way })
  enter(bill, terms)
  expect([getDefaultCashBankCode(way), bill.master.CashBankCode]).toEqual([expected, expected])
})

test.each([
  [{ CheapBy: 0, CheapValue: 0.1 }, 25],
  [{ CheapBy: 1, CheapValue: 8 }, 8],
  [{}, Infinity],
])('%j allows a discount of %d on 250', (rule, cap) => {
  stored.operatorbaseinfo.set(rule as CompanyBaseInfo)
  expect(discountCap(250)).toBe(cap)
})

test('a coupon replaces the coupon, and leaves the red packet', () => {
  const bill = billWith()
  const worth = (QuanBaoNo: string, UseMoney: number) => ({ QuanBaoNo, UseMoney, QuanBaoMoney: UseMoney })
  putCoupon(bill, COUPON, worth('YH1', 10))
  putCoupon(bill, RED_PACKET, worth('HB1', 5))
  putCoupon(bill, COUPON, worth('YH2', 20))
  propose(bill, terms)
  expect(bill.quanbao!.map(({ QuanBaoNo, RowNO }) => [QuanBaoNo, RowNO])).toEqual([
    ['HB1', 1],
    ['YH2', 2],
  ])
  expect(bill.master).toMatchObject({ QuanBaoMoneySum: 25, ThisRecvMoney: 75.1 })
})

test('the bill’s own card, chosen after another, is the one that pays', () => {
  const { master } = billWith({ MCardID: 'own', MCardTypeID: 'gold' })
  payFromCard(master, { ID: 'other', CardCode: 'B' }, 20)
  payFromCard(master, { ID: 'own', CardCode: 'A' }, 30)
  expect(master).toMatchObject({ SCardID: 'own', SCardCode: 'A', SCardTypeID: 'gold', UseSCardMoney: 30 })
})
