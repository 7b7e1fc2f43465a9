/*
 * Checks that settling a bill posts to the stock and money ledgers in full or not at all, and that
 * a reversal takes the postings back. The tests copy the ledgers, run a step and compare the
 * entries afterwards. Most bills come from sell, which saves a sale under a fixed id; others are
 * samples that the loaded modules bring along. The world is reset before each test, so ids can be
 * used again and no posting carries over.
 */
import { beforeEach, describe, expect, test } from 'vitest'
import { type Fields, Refused } from '../../../core/http'
import { resetWorld } from '../../../core/world'
import { cardById, cardHead } from '../cards/cards'
import { receiptBills } from '../payments/moneyBills'
import { purchaseBills } from '../purchase/purchaseBills'
import { saleBills } from '../sales/saleBills'
import { issueParts, serviceBills } from '../service/serviceBills'
import {
  balanceOf,
  billById,
  failedSamples,
  goodsLine,
  type Kind,
  kinds,
  moneyLedger,
  moneyOf,
  numbered,
  ofCar,
  paidBy,
  personOf,
  settleSample,
  stockLedger,
  stockOf,
} from '.'

// Loads the modules of the parent folder except the tests. This has to finish before postingKinds
// is worked out below, or kinds that a module adds on loading would have no test.
await Promise.all(Object.values(import.meta.glob(['../**/*.ts', '!**/*.test.ts'])).map((load) => load()))

beforeEach(resetWorld)

const clerk = { person: personOf(1) }
/**
 * A new array on each call, so a copy taken earlier does not grow with later postings.
 */
const ledgers = () => [...stockLedger, ...moneyLedger]

/**
 * Entries are compared as objects, not by content. The first check finds additions and the second
 * finds losses; an equal entry posted anew would fail.
 */
function expectUnchanged(entries: unknown[]) {
  expect(ledgers().filter((entry) => !entries.includes(entry)).length).toBe(0)
  expect(ledgers().length).toBe(entries.length)
}

/** Two cans of oil at 368, paid in cash. */
function sell(head: Fields = {}, lists: Fields = {}, line: Fields = {}) {
  // The line is spread last, so a case can change the part or the quantity. The payment below is
  // worked out from the changed lines, unless head sets its own.
  const details = numbered('sale', 'goods', [{ ...goodsLine('part-1', 2), ...line }])
  const master = {
    ID: 'sale',
    ClientID: 'client-1',
    FlagSettleStorageOut: 1,
    ...paidBy('现金', moneyOf(details)),
    ...head,
  }
  return saleBills.save({ master, details, ...lists }, clerk)
}

/**
 * Goes from the newest settled bill backwards and returns the first that can be reversed, already
 * reversed. Refusals are passed over, while other errors fail the test. Without such a bill the
 * result is undefined.
 */
function reopenNewest(kind: Kind) {
  return kind.settled().findLast((bill) => {
    try {
      kind.reverse(bill, clerk)
      return true
    } catch (error) {
      if (!(error instanceof Refused)) throw error
    }
  })
}

test('no sample is refused', () => expect(failedSamples).toEqual([]))

const postingKinds = [...kinds.values()].filter(({ description }) => description.goods || description.money)

test.each(postingKinds.map((kind) => [kind.type, kind] as const))(
  '%i: a reversal takes back all that was settled',
  (_type, kind) => {
    const bill = reopenNewest(kind)!
    expect(bill, 'a settled sample that can be reversed').toBeDefined()
    // Taken after the reopening, so this is the state that the second reversal has to bring back.
    const before = ledgers()
    settleSample(kind, bill, clerk)
    expect(ledgers().length).toBeGreaterThan(before.length)
    expect(() => kind.settle(bill, clerk)).toThrow('已结算')
    expect(() => kind.save(bill, clerk)).toThrow('已结算')
    expect(() => kind.void(bill, clerk)).toThrow('已结算')
    kind.reverse(bill, clerk)
    expectUnchanged(before)
    expect(bill.master).toMatchObject({ BillState: 0, FlagUnSettle: 1 })
  },
)

test('a bill can name a car that has no owner', () =>
  expect(ofCar('皖A3C770')).toMatchObject({ CarCode: '皖A3C770', ClientID: '' }))

test('a save numbers once and keeps what the server owns', () => {
  const { BillNo } = sell().master
  // The same ID makes this an update of the first sale. The number, state, audit result and
  // operator sent along are ignored, and the remark is taken over.
  const again = sell({ BillNo: 'mine', BillState: 1, AuditResult: 1, OperatorID: 'emp-2', BillRemark: '改过' })
  expect(again.master).toMatchObject({ BillNo, BillState: 0, AuditResult: 0, OperatorID: 'emp-1', BillRemark: '改过' })
  expect(saleBills.all().filter(({ master }) => master.ID === 'sale')).toHaveLength(1)
})

test('every means of payment lands in its book, and the rest is owed', () => {
  // The order here is the order of the expected changes below: stock, cash, WeChat, advance, card
  // money, points, debt.
  const standing = () => {
    const { CurrMoney, CurrIntegral } = cardHead(cardById('card-2'))
    const books = [balanceOf('account', '现金账户'), balanceOf('account', '微信账户'), balanceOf('advance', 'client-1')]
    return [stockOf('part-1').Amount, ...books, CurrMoney, CurrIntegral, balanceOf('receivable', 'client-1')]
  }
  const before = standing()
  const cards = { MCardID: 'card-2', SCardID: 'card-2', UseSCardMoney: '100', UseMCardIntegralAsMoney: 5 }
  // The goods come to 736, and 36 off leaves 700. Received are 300 in two accounts, 150 from the
  // advance, 100 from the card and 5 in points, together 555, so 145 stays owed.
  const bill = sell(
    { BillCheapMoney: '36', ShouldMoney: '700', ThisRecvMoney: '300', PreRecvMoney: 150, ...cards },
    {
      Accounts: [
        { CashBankCode: '现金账户', TaxInMoney: '120' },
        { CashBankCode: '微信账户', TaxInMoney: 180 },
      ],
      PreRecvd: [{ OpBillID: 'receipt-3', UseMoney: 150 }],
    },
  )
  saleBills.settle(bill, clerk)
  expect(standing().map((value, index) => value - before[index])).toEqual([-2, 120, 180, -150, -100, 40 - 50, 145])
  // The gain is the 700 due less the cost of 456.
  expect(saleBills.head(bill)).toMatchObject({ RecvMoneySum: 555, RemainMoney: 145, CostMoneySum: 456, Gain: 244 })
})

describe('refusals', () => {
  // Sets the cash to 0, as sell would otherwise pay the full 736 and the card's money would come
  // on top.
  const card = { ThisRecvMoney: 0, MCardID: 'card-4', SCardID: 'card-4' }
  const fromCard = { FlagCard: 1, CardID: 'card-4', CardPartID: 'opening-4-goods-1', Amount: 5 }

  // A case holds the expected message, then changes to the head, the lists and the goods line, in
  // the order sell takes them.
  test.each<[string, Fields, Fields?, Fields?]>([
    ['库存不足', {}, {}, { PartID: 'part-55' }],
    ['数量必须大于0', {}, {}, { Amount: -1 }],
    ['储值卡余额不足', { ...card, UseSCardMoney: 301 }],
    ['积分不足', { ...card, UseMCardIntegralAsMoney: 1 }],
    ['剩余次数不足', { ...card, UseMCardItemPartMoney: 736 }, {}, fromCard],
    ['当前不能使用', { ...card, SCardID: 'card-7', UseSCardMoney: 1 }],
    [
      '预收款余额不足',
      { ThisRecvMoney: 0, PreRecvMoney: 201 },
      { PreRecvd: [{ OpBillID: 'receipt-3', UseMoney: 201 }] },
    ],
    ['不能大于单据应结金额', { ThisRecvMoney: 736.01 }],
    ['应结金额与单据金额不符', { BillCheapMoney: 36 }],
    ['各结算账户的金额之和', {}, { Accounts: [{ CashBankCode: '现金账户', TaxInMoney: 700 }] }],
    ['结算账户不能为空', { CashBankCode: '' }],
    ['已经月结', { BillDate: '2020-01-01 10:00:00' }],
  ])('a settlement posts nothing when %s', (message, head, lists, line) => {
    // The sale is saved before the ledgers are copied, so the comparison covers the settlement
    // alone.
    const [bill, before] = [sell(head, lists, line), ledgers()]
    expect(() => saleBills.settle(bill, clerk)).toThrow(message)
    expect(bill.master.BillState).toBe(0)
    expectUnchanged(before)
  })

  test('a bill stays settled in a closed month, once paid off, or when its goods are sold', () => {
    expect(() => serviceBills.reverse(billById('work-23')!, clerk)).toThrow('已经月结')

    const owed = sell({ ThisRecvMoney: 0 })
    saleBills.settle(owed, clerk)
    const master = { ID: 'receipt', ClientID: 'client-1', ThisRecvMoney: 700, CashBankCode: '现金账户' }
    const receive = (CheapMoney: number) => {
      const receipt = receiptBills.save({ master, details: [{ OpBillID: 'sale', RecvMoney: 700, CheapMoney }] }, clerk)
      settleSample(receiptBills, receipt, clerk)
    }
    // The debt is 736. With 700 received, a discount of 37 makes 737 and is refused, while 36
    // clears it exactly. Both attempts save the receipt under one ID.
    expect(() => receive(37)).toThrow('不能大于未结金额')
    receive(36)
    expect(saleBills.head(owed)).toMatchObject({ RecvMoneySum: 700, RecvCheapMoney: 36, RemainMoney: 0 })
    expect(() => saleBills.reverse(owed, clerk)).toThrow('已有后续单据 SK')

    const tyres = numbered('purchase', 'goods', [goodsLine('part-55', 2)])
    const bought = purchaseBills.save(
      { master: { ID: 'purchase', ClientID: 'client-22', FlagSettleStorageIn: 1 }, details: tyres },
      clerk,
    )
    settleSample(purchaseBills, bought, clerk)
    // One of the two tyres bought is sold, so the reversal cannot take both back.
    saleBills.settle(sell({ ID: 'tyre-sale' }, {}, goodsLine('part-55', 1)), clerk)
    expect(() => purchaseBills.reverse(bought, clerk)).toThrow('库存不足')
  })
})

test('a part issued before the settlement leaves once, and stays out after a reversal', () => {
  const bill = billById('work-3')!
  const stock = () => stockOf(bill.Part[0].PartID).Amount
  const before = stock()
  issueParts(bill, bill.Part)
  // The repeated issue must move nothing: the stock is one lower at the end, not two.
  issueParts(bill, bill.Part)
  expect(serviceBills.load(bill)).toMatchObject({ Part: [{ FlagOut: 1 }] })
  expect(() => serviceBills.save({ ...bill, Part: [] }, clerk)).toThrow('请先退库')
  expect(() => serviceBills.void(bill, clerk)).toThrow('请先退库')
  serviceBills.settle(bill, clerk)
  expect(stock()).toBe(before - 1)
  serviceBills.reverse(bill, clerk)
  expect(stock()).toBe(before - 1)
})
