// Two people change one bill at the same time. Unless they are asked, it comes to what it would have been one after the other.
import { clone, put } from '@shared/helpers/records'
import { keepIssued, merge } from '@shop/bills/merge'
import { noteScreen } from '@shop/bills/worth'
import type { CardInfo } from '@shop/cards/records'
import { shopStored } from '@shop/core/stored'
import { pricedForPayer } from '@shop/lines/cards/pricedForPayer'
import { paySeller, workersEarn } from '@shop/pricing/commission'
import { itemAgio, itemManHour, itemTaxInMoney } from '@shop/pricing/itemMoney'
import { partAgio, partAmount, partTaxInPrice, partTaxTate } from '@shop/pricing/partMoney'
import { blankItem, blankPart, type Item, type Part } from '@shop/pricing/records'
import { insertWorkers, setWorkers } from '@shop/pricing/shares'
import { beforeEach, expect, test } from 'vitest'
import { openTestShop } from '../../../tests/support/shopOptions'
import { serverAnswers, shopSession } from '../../../tests/support/wire'
import { setCardInfo } from './head/head'
import { newServiceBill, type ServiceBill } from './records'
import { serviceBill } from './serviceBill'

beforeEach(() => openTestShop())

const SOLD = { SellerPerfType: 1, SellerPerfTypeVal: 0.1, SellerActualPerf: 0 }
const DONE = { WorkerPerfType: 1, WorkerPerfTypeVal: 0.2, WorkerActualPerf: 0 }
const OWN = { ...SOLD, ...DONE, Amount: 1, ManHour: 1, State: 'zifei' } as const

const CARD = { card: { ID: 'card', CardCode: 'VIP', ItemAgio: 0.5, PartAgio: 0.5 } } as CardInfo

function billAt(price: number) {
  const bill = newServiceBill()
  const prices = { OldPrice: price, OldMoney: price, TaxInPrice: price }
  bill.Part = [{ ...blankPart(), ...OWN, ...prices, ID: 'part', PartID: 'part' }]
  bill.Item = [{ ...blankItem(), ...OWN, ...prices, ID: 'item', ItemID: 'item' }]
  bill.Part.forEach(partAmount)
  for (const line of bill.Item) itemManHour(line)
  serviceBill.sum!(bill)
  return bill
}

const ofPart = (fields: Partial<Part>, follow: (line: Part) => unknown) => (bill: ServiceBill) =>
  bill.Part.forEach((line) => follow(Object.assign(line, fields)))
const ofItem = (fields: Partial<Item>, follow: (line: Item) => unknown) => (bill: ServiceBill) =>
  bill.Item.forEach((line) => {
    follow(Object.assign(line, fields))
    paySeller(line)
    setWorkers(bill, line)
  })
const send = (EmpID: string) => (bill: ServiceBill) => insertWorkers(bill, bill.Item[0]!, [{ EmpID, EmpName: EmpID }])

const CHANGES = {
  amount: ofPart({ Amount: 3 }, partAmount),
  price: ofPart({ TaxInPrice: 40 }, partTaxInPrice),
  discount: ofPart({ Agio: 0.9 }, partAgio),
  tax: ofPart({ TaxRate: 0.13 }, partTaxTate),
  seller: ofPart({ SellerID: 'seller' }, paySeller),
  taker: ofPart({ GetPartEmpId: 'taker' }, (line) => (line.WorkerActualPerf = workersEarn(line))),
  money: ofItem({ TaxInMoney: 300 }, itemTaxInMoney),
  hours: ofItem({ ManHour: 2 }, itemManHour),
  itemSeller: ofItem({ SellerID: 'seller' }, paySeller),
  technician: send('one'),
  another: send('other'),
}

/** What people pay, and what people get. */
const worthOf = ({ master, Part, Item, Repairer }: ServiceBill) => [
  master.ShouldMoney,
  ...Part.map((line) => [line.Amount, line.TaxInMoney, line.TaxMoney, line.SellerActualPerf, line.WorkerActualPerf]),
  ...Item.map((line) => [line.ManHour, line.TaxInMoney, line.SellerActualPerf, line.WorkerActualPerf]),
  ...Repairer.map((row) => [row.AssignItemMoney, row.AssignManHour, row.WorkerActualPerf]).sort(),
]

function change(bill: ServiceBill, work: (bill: ServiceBill) => unknown) {
  const changed = clone(bill)
  work(changed)
  serviceBill.sum!(changed)
  return changed
}

test.each([100, 0])('a bill that began at the price %i', (price) => {
  const given = billAt(price)
  for (const [mine, change1] of Object.entries(CHANGES))
    for (const [theirs, change2] of Object.entries(CHANGES)) {
      const [both, colleagues] = [change(given, change1), change(given, change2)]
      const clashes = merge(both, { given, found: given, theirs: colleagues }, serviceBill.sum)
      if (!clashes.length) expect(worthOf(both), `${mine}, ${theirs}`).toEqual(worthOf(change(colleagues, change1)))
    }
})

test.each<[keyof typeof CHANGES, keyof typeof CHANGES]>([
  ['technician', 'another'],
  ['technician', 'money'],
  ['hours', 'another'],
])('%s and %s are no question, though both change what a technician gets', (mine, theirs) => {
  const given = change(billAt(100), send('first'))
  const [both, colleagues] = [change(given, CHANGES[mine]), change(given, CHANGES[theirs])]
  expect(merge(both, { given, found: given, theirs: colleagues }, serviceBill.sum)).toEqual([])
  expect(worthOf(both)).toEqual(worthOf(change(colleagues, CHANGES[mine])))
})

test.each([
  ['', 'nothing'],
  ['another', 'nothing'],
  ['', 'its discount, too'],
  ['another', 'its discount, too'],
])('who gets a part from the store earns by the price agreed meanwhile: named "%s", changed %s', (name, changed) => {
  const given = billAt(100)
  const takenBy = (GetPartEmpId: string) =>
    ofPart({ GetPartEmpId, GetPartEmpName: GetPartEmpId }, (line) => (line.WorkerActualPerf = workersEarn(line)))
  const isContested = changed !== 'nothing'
  const theirs = change(isContested ? change(given, CHANGES.discount) : given, takenBy('taker'))
  theirs.Part[0]!.FlagOut = 1
  const mine = change(name ? change(given, takenBy(name)) : given, CHANGES.price)
  const past = { given, found: given, theirs }
  expect(keepIssued(mine, past)).toEqual([])
  expect(merge(mine, past, serviceBill.sum).length > 0).toBe(isContested)
  expect(mine.Part).toMatchObject([{ GetPartEmpName: 'taker', TaxInMoney: 40, WorkerActualPerf: 8 }])
})

test.each([
  ['the user chooses', false, true, 50],
  ['a colleague chooses', false, false, 50],
  ['the user takes off', true, true, 100],
  ['a colleague takes off', true, false, 100],
])('a card that %s prices what the other adds meanwhile, unless agreed', async (_name, isOff, isMine, price) => {
  shopSession()
  serverAnswers({ code: 0, data: CARD })
  const [before, after] = isOff ? [CARD, {}] : [{}, CARD]
  const given = change(billAt(100), (bill) => setCardInfo(bill, before))
  const chosen = change(given, (bill) => setCardInfo(bill, after, before))
  const grown = change(given, (bill) => {
    const { Part, Item } = billAt(100)
    const added = { Part: [{ ...Part[0]!, ID: 'part-2' }], Item: [{ ...Item[0]!, ID: 'item-2' }] }
    setCardInfo({ ...bill, ...added }, before)
    const agreed = { ...Part[0]!, ID: 'agreed', TaxInPrice: 70 }
    partTaxInPrice(agreed)
    bill.Part.push(...added.Part, agreed)
    bill.Item.push(...added.Item)
  })
  const [mine, theirs, cardInfo] = isMine ? [chosen, grown, after] : [grown, chosen, before]
  const kind = pricedForPayer(
    { ...serviceBill, load: async () => theirs },
    () => ({ bill: mine, cardInfo }),
    setCardInfo,
  )
  await kind.load(mine.master)
  expect(merge(mine, { given, found: given, theirs }, kind.sumMerged)).toEqual([])
  expect([...mine.Part, ...mine.Item].map((line) => line.TaxInMoney)).toEqual([price, price, 70, price, price])
  expect(mine.master.ShouldMoney).toBe(4 * price + 70)
})

test.each([
  ['the user', true],
  ['a colleague', false],
])(
  'the customer to whom %s gives the bill pays own prices for what the other adds, unless agreed',
  async (_, isMine) => {
    const CUSTOMERS: Record<string, [factor: number, listPrice: number]> = { former: [0.9, 100], coming: [0.8, 200] }
    const termsOf = (ID: string) => ({
      master: { ClientItemAgio: CUSTOMERS[ID]![0], ClientPartAgio: CUSTOMERS[ID]![0] },
    })
    shopSession()
    serverAnswers(({ body }) => {
      const { data }: { data: { ID: string } | { ID: string; ClientID: string }[] } = JSON.parse(body)
      if (!Array.isArray(data)) return { code: 0, data: termsOf(data.ID) }
      return { code: 0, data: data.map(({ ID, ClientID }) => ({ ID, DefaultPrice: CUSTOMERS[ClientID]![1] })) }
    })
    const given = change(newServiceBill(), ({ master }) => (master.ClientID = 'former'))
    const sold = change(given, ({ master }) => (master.ClientID = 'coming'))
    const grown = change(given, (bill) => {
      const { Part, Item } = billAt(100)
      for (const line of [...Part, ...Item]) line.Agio = 0.9
      Part.forEach(partAgio)
      Item.forEach(itemAgio)
      const agreed = { ...Part[0]!, ID: 'agreed', TaxInPrice: 70 }
      partTaxInPrice(agreed)
      put(bill, { Part: [...Part, agreed], Item })
    })
    const [mine, theirs] = isMine ? [sold, grown] : [grown, sold]
    shopStored.currentClientInfo.set(termsOf(mine.master.ClientID))
    const shown = () => ({ bill: mine, cardInfo: isMine ? {} : CARD })
    const kind = pricedForPayer({ ...serviceBill, load: async () => theirs }, shown, setCardInfo)
    noteScreen(mine, given)
    await kind.load(mine.master)
    expect(merge(mine, { given, found: given, theirs }, kind.sumMerged)).toEqual([])
    expect([...mine.Part, ...mine.Item].map((line) => line.TaxInMoney)).toEqual([160, 70, 80])
    expect(mine.master).toMatchObject({ ClientID: 'coming', MCardID: '', ShouldMoney: 310 })
  },
)
