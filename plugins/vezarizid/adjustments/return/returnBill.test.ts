/*
 * Checks how a return is copied from its source bill: which lines come along, what money they
 * carry, how commissions turn, and when differing takers are refused. The expected amounts depend
 * on the order in which `copyForReturn` asks for them: items, then parts, then fees.
 */
import { blankItem, blankPart, type Item, type Other, type Part, type Repairer } from '@shop/pricing/records'
import { BillKind, newServiceBill } from '@shop/service/records'
import { beforeEach, expect, test } from 'vitest'
import { openTestShop } from '../../../../tests/support/shopOptions'
import { copyForReturn, takerObjection } from './returnBill'

beforeEach(() => openTestShop())

const item = (ID: string, more: Partial<Item>) => ({ ...blankItem(), ID, ...more })
const part = (more: Partial<Part>) => ({ ...blankPart(), ...more })

test('a return takes what the customer paid for, with its technicians, and its commission turned', () => {
  const source = newServiceBill()
  // The insurer's line must drop out, and its technician with it. A commission that is already
  // negative stays -3 and is not turned back to plus.
  source.Item = [item('paid', { SellerNormPerf: 12.5, WorkerNormPerf: -3 }), item('insured', { State: 'baoxian' })]
  source.Part = [
    part({
      ID: 'gift',
      State: 'zengsong',
      PackageID: 'meal',
      Amount: 2,
      TaxInPrice: 40,
      TaxInMoney: 80,
      CostMoney: 50,
    }),
    part({ ID: 'own', State: 'zibei', Amount: 1, TaxInPrice: 40, TaxInMoney: 40, CostMoney: 25 }),
    part({ State: 'sanbao' }),
  ]
  source.Repairer = [{ ItemDetailID: 'paid' }, { ItemDetailID: 'insured' }] as Repairer[]
  // The fee below 0 is left out, but its 20 still lowers the other: 50 × (1 − 20 / 50) = 30.
  source.Other = [{ TaxInMoney: 50 }, { TaxInMoney: -20 }] as Other[]

  const { head, parts, lists } = copyForReturn(source, 'back')
  expect(head.BackBillID).toBe(source.master.ID)
  expect(lists.Item).toMatchObject([{ BillID: 'back', SellerNormPerf: -12.5, WorkerNormPerf: -3, SellerActualPerf: 0 }])
  expect(lists.Item[0]!.ID).not.toBe('paid')
  expect(lists.Repairer).toMatchObject([{ ItemDetailID: lists.Item[0]!.ID }])
  expect(lists.Other).toMatchObject([{ BillID: 'back', TaxInMoney: 30 }])
  expect(parts).toMatchObject([
    { BackServicePartdID: 'gift', PackageID: '', Amount: 2, TaxInPrice: 0, TaxInMoney: 0, CostMoney: 50 },
    { BackServicePartdID: 'own', Amount: 1, TaxInMoney: 0, CostMoney: 0 },
  ])

  // A source that is itself a return hands over no reference to an earlier bill.
  source.master.BillKind = BillKind.return
  expect(copyForReturn(source, 'back').head).not.toHaveProperty('BackBillNo')
})

test('what was let off the whole bill is not paid back, and what a card paid goes back whole', () => {
  const source = newServiceBill()
  const charged = (TaxInMoney: number) => ({ TaxInMoney, OldMoney: TaxInMoney, OldPrice: TaxInMoney })
  source.Item = [
    item('a', { ...charged(33.35), ManHour: 1, SellerNormPerf: 5 }),
    item('card', { ...charged(40), FlagCard: 1 }),
  ]
  source.Part = [
    part({ ...charged(33.35), ID: 'p', Amount: 1 }),
    part({ ...charged(33.75), ID: 'q', Amount: 3 }),
    part({ ...charged(90), State: 'baoxian' }),
  ]
  // Together 10.35 was let off. The customer's own charges are 33.35 + 33.35 + 33.75 = 100.45,
  // without the card's and the insurer's lines, so 90.10 came in.
  Object.assign(source.master, {
    BillCheapMoney: 0.35,
    QuanBaoMoneySum: 5,
    UseMCardIntegralAsMoney: 2,
    RecvCheapMoney: 3,
  })
  // Running totals are rounded, not single lines: 29.91, then 59.83, then 90.10. The differences
  // are 29.91, 29.92 and 30.27, which lose no cent. The commission stays whole at -5.
  const { parts, lists } = copyForReturn(source, 'back')
  expect(lists.Item).toMatchObject([{ TaxInMoney: 29.91, SellerNormPerf: -5 }, { TaxInMoney: 40 }])
  expect(parts).toMatchObject([{ TaxInMoney: 29.92 }, { TaxInMoney: 30.27, TaxInPrice: 10.09 }])
})

// An empty name counts as a taker of its own, so a list filled in halfway is refused, while no
// parts at all pass.
test.each([
  [['甲', '甲'], false],
  [['甲', ''], true],
  [[], false],
])('the takers %j are refused: %s', (names, refused) => {
  const Part = names.map((GetPartEmpName) => part({ GetPartEmpName }))
  expect(!!takerObjection({ ...newServiceBill(), Part })).toBe(refused)
})
