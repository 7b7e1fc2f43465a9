import type { ClientHead } from '@shared/customers/records'
import { blankItem, blankPart, type Item, type Other, type Part, type Repairer } from '@shop/pricing/records'
import { Calculation } from '@shop/pricing/serviceSums'
import { takeOwnersRates } from '@shop/service/head/head'
import { BillKind, newServiceBill, type ServiceBill } from '@shop/service/records'
import { beforeEach, expect, test } from 'vitest'
import { openTestShop } from '../../../../tests/support/shopOptions'
import { asCorrected, copyForReturn, takerObjection } from './returnBill'

beforeEach(() => openTestShop())

const item = (ID: string, more: Partial<Item>) => ({ ...blankItem(), ID, ...more })
const part = (more: Partial<Part>) => ({ ...blankPart(), ...more })

test('a return takes what the customer paid for, with its technicians, and its commission turned', () => {
  const source = newServiceBill()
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

  source.master.BillKind = BillKind.return
  expect(copyForReturn(source, 'back').head).toMatchObject({ BackBillNo: '', BackBillID: '' })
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
  Object.assign(source.master, {
    BillCheapMoney: 0.35,
    QuanBaoMoneySum: 5,
    UseMCardIntegralAsMoney: 2,
    RecvCheapMoney: 3,
  })
  const { parts, lists } = copyForReturn(source, 'back')
  expect(lists.Item).toMatchObject([{ TaxInMoney: 29.91, SellerNormPerf: -5 }, { TaxInMoney: 40 }])
  expect(parts).toMatchObject([{ TaxInMoney: 29.92 }, { TaxInMoney: 30.27, TaxInPrice: 10.09 }])

  // What comes back later is worth what it would have been at first.
  source.Item[0]!.BackAmount = 1
  expect(copyForReturn(source, 'rest').parts).toMatchObject([{ TaxInMoney: 29.92 }, { TaxInMoney: 30.27 }])
})

function returnOf(source: ServiceBill) {
  const returned = newServiceBill()
  const { head, lists } = copyForReturn(source, 'back')
  Object.assign(returned, lists)
  Object.assign(returned.master, head)
  takeOwnersRates(returned.master, { master: { ClientItemManageRate: 0.2 } as ClientHead })
  Calculation(returned, 'serviceChargeback')
  return returned.master
}

test('the management fee comes back with the work that it was paid on, unless a correction took it off', () => {
  const source = newServiceBill()
  source.Item = [item('a', { State: 'zifei', TaxInMoney: 100.05, OldMoney: 100.05, ManHour: 1 })]
  Object.assign(source.master, { FlagManageMoney: true, ItemManageRate: 0.1 })
  Calculation(source)
  expect([source.master.BillMoneySum, returnOf(source).BillMoneySum]).toEqual([110.06, -110.06])

  const corrected = { ...source, master: newServiceBill().master }
  expect(copyForReturn(asCorrected(source, corrected), 'back').head.FlagManageMoney).toBe(false)
})

test('of a bill with a management fee, too, no discount is paid out, beside a card that paid or a line below 0', () => {
  const source = newServiceBill()
  const line = (TaxInMoney: number) => ({ State: 'zifei' as const, TaxInMoney, OldMoney: TaxInMoney, ManHour: 1 })
  source.Item = [item('a', line(200)), item('card', { ...line(100), FlagCard: 1 }), item('less', line(-20))]
  Object.assign(source.master, { FlagManageMoney: true, ItemManageRate: 0.1, BillCheapMoney: 22 })
  Calculation(source)
  expect(source.master.BillMoneySum).toBe(308)
  expect(returnOf(source).BillMoneySum).toBe(22 - 308)
})

test.each(['', 'new-'])('a corrected bill was paid as corrected, also when its lines now go by %sids', (prefix) => {
  const source = newServiceBill()
  source.Part = ['a', 'b', 'gone'].map((ID) => part({ ID, PartID: 'oil', TaxInMoney: 100, BackAmount: 1 }))
  const corrected = newServiceBill()
  corrected.Part = [80, 90].map((TaxInMoney, index) => part({ ...source.Part[index]!, TaxInMoney, BackAmount: 0 }))
  for (const line of corrected.Part) line.ID = prefix + line.ID
  expect(asCorrected(source, corrected).Part).toMatchObject([
    { ID: 'a', TaxInMoney: 80, BackAmount: 1 },
    { ID: 'b', TaxInMoney: 90 },
    { ID: 'gone', TaxInMoney: 0 },
  ])
})

test('a corrected bill is paid back as corrected, without what was added, which bears its share of the discount', () => {
  const bill = (BillCheapMoney: number, Item: Item[], Part: Part[], Other: Other[]) => {
    const blank = newServiceBill()
    return { ...blank, master: { ...blank.master, BillCheapMoney }, Item, Part, Other }
  }
  const job = (ID: string, TaxInMoney: number) => item(ID, { ManHour: 1, TaxInMoney, OldMoney: TaxInMoney })
  const fee = (ID: string, TaxInMoney: number) => ({ ID, TaxInMoney }) as Other
  const filter = part({ ID: 'off', Amount: 1, TaxInPrice: 38, TaxInMoney: 38 })
  const settled = bill(0, [job('a', 100)], [filter], [fee('off', 20)])
  const corrected = bill(40, [job('a', 80), job('added', 520), job('less', -20)], [], [])

  const { parts, lists } = copyForReturn(asCorrected(settled, corrected), 'back')
  expect(lists.Item).toMatchObject([{ TaxInMoney: 72 }])
  expect(parts).toMatchObject([{ BackServicePartdID: 'off', TaxInPrice: 0, TaxInMoney: 0 }])
  expect(lists.Other).toMatchObject([{ TaxInMoney: 0 }])
})

test.each([
  ['another part was put in its place', { ID: 'new', PartID: 'battery' }, 34.2],
  ['an insurer pays for it', { State: 'baoxian' }, 6],
  ['it was used up from a card', { FlagCard: 1 }, 6],
] as const)('nothing is paid back for oil when %s', (_, correction, rest) => {
  const goods = (ID: string, TaxInMoney: number) => part({ ID, PartID: ID, Amount: 1, TaxInMoney })
  const source = newServiceBill()
  source.Part = [goods('oil', 282), goods('filter', 38)]
  const corrected = newServiceBill()
  corrected.Part = [goods('filter', 38), { ...goods('oil', 282), ...correction }]
  corrected.Other = [{ TaxInMoney: -32 } as Other]

  const { parts, lists } = copyForReturn(asCorrected(source, corrected), 'back')
  expect(parts).toMatchObject([
    { PartID: 'oil', TaxInPrice: 0, TaxInMoney: 0 },
    { PartID: 'filter', TaxInMoney: rest },
  ])
  expect(lists.Other).toEqual([])
})

test('a return takes only what has not come back yet', () => {
  const source = newServiceBill()
  source.Item = [item('undone', { BackAmount: 1 }), item('done', { BackAmount: 0 })]
  const bottles = { Amount: 3, TaxInPrice: 33.33, TaxInMoney: 100, OldPrice: 40, OldMoney: 120, CostMoney: 60 }
  source.Part = [part({ ...bottles, ID: 'some', BackAmount: 1 }), part({ ...bottles, ID: 'all', BackAmount: 3 })]
  const { parts, lists } = copyForReturn(source, 'back')
  expect(lists.Item).toHaveLength(1)
  expect(parts).toMatchObject([{ BackServicePartdID: 'some', Amount: 2, TaxInMoney: 66.67, CostMoney: 40 }])
})

test.each([
  [['甲', '甲'], false],
  [['甲', ''], true],
  [[], false],
])('the takers %j are refused: %s', (names, refused) => {
  const Part = names.map((GetPartEmpName) => part({ GetPartEmpName }))
  expect(!!takerObjection({ ...newServiceBill(), Part })).toBe(refused)
})
