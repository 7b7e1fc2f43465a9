/*
 * Runs the merge of two people's work on one bill, from single fields to goods that have left the
 * store. A bill stands in four states: as given by the server, as found on the screen, as the user
 * has made it and as a colleague has. The functions under test write into the user's state, so the
 * tests check both the answer and that bill. keepIssued and keepCounted also write into the given
 * state, so they must run before merge and on the same objects.
 */
import { expect, test } from 'vitest'
import { keepCounted, keepIssued, merge } from './merge'

interface Line {
  ID: string
  PartID?: string
  Amount?: number
  TaxInMoney: number
  Remark?: string
  SellerID?: string
  FlagOut?: number
}
interface Bill {
  master: typeof master
  details: Line[]
  sign: { picture: string }[]
}

/**
 * merge runs this on the merged bill, and on a copy holding the colleague's value to see whether a
 * differing field is written again. ShouldMoney is, so it is no clash here: 160 + 10 + 20 gives
 * 190, whatever either side had stored.
 */
const sum = ({ master, details }: Bill) =>
  (master.ShouldMoney = details.reduce((total, { TaxInMoney }) => total + TaxInMoney, 0))

const card = { SCardID: 'card', UseSCardMoney: 0 }
const master = { ID: 'bill', ShouldMoney: 161, Mileage: 5, ClientID: 'a', ClientMobile: '1', Note: '', ...card }
/**
 * Each call gives a fresh copy, since the works change a bill in place and its four states must
 * not share rows.
 */
const bill = (): Bill =>
  structuredClone({
    master,
    details: [{ ID: 'oil', PartID: 'oil', SellerID: 'seller', Amount: 1, TaxInMoney: 160 }],
    sign: [],
  })

type Work = (bill: Bill) => unknown
const add =
  (ID: string, TaxInMoney: number): Work =>
  ({ details }) =>
    details.push({ ID, TaxInMoney })
const change =
  (line: Partial<Line>): Work =>
  ({ details }) =>
    Object.assign(details[0]!, line)
const set =
  (head: Partial<Bill['master']>): Work =>
  ({ master }) =>
    Object.assign(master, head)
const remove: Work = ({ details }) => details.shift()

// A clash is written as line and field, as a head field alone, or as a line alone when the whole
// line is disputed. Where one changes the quantity and the other the price, both fields are
// figures: the user's Amount of 2 turns the colleague's 90 into a clash, and the line keeps 160. A
// result names only the fields that matter, but its arrays must match in length.
test.each<[what: string, me: Work, colleague: Work, clashes: string[], result: object]>([
  ['each adds a line', add('mine', 10), add('theirs', 20), [], { master: { ShouldMoney: 190 } }],
  [
    'fields of one line',
    change({ Remark: 'x' }),
    change({ TaxInMoney: 90 }),
    [],
    { details: [{ Remark: 'x', TaxInMoney: 90 }] },
  ],
  [
    'one line, two prices',
    change({ TaxInMoney: 100 }),
    change({ TaxInMoney: 90, Remark: 'y', FlagOut: 1 }),
    ['oil.TaxInMoney'],
    { details: [{ TaxInMoney: 100, FlagOut: 1 }] },
  ],
  [
    'the quantity of one, the price of the other',
    change({ Amount: 2 }),
    change({ TaxInMoney: 90 }),
    ['oil.TaxInMoney'],
    { details: [{ Amount: 2, TaxInMoney: 160 }] },
  ],
  [
    'one field, two values',
    set({ Mileage: 6 }),
    set({ Mileage: 7, Note: 'y' }),
    ['Mileage'],
    { master: { Mileage: 6, Note: 'y' } },
  ],
  [
    'a customer taken off, whose number the server looks up anew',
    set({ ClientID: '', ClientMobile: '' }),
    set({ ClientMobile: '2' }),
    [],
    { master: { ClientID: '', ClientMobile: '' } },
  ],
  [
    'a card taken off, which was to pay a share',
    set({ SCardID: '' }),
    set({ UseSCardMoney: 30 }),
    [],
    { master: { SCardID: '', UseSCardMoney: 0 } },
  ],
  [
    'a card that both have put on, and that is to pay a share',
    set({ SCardID: 'other' }),
    set({ SCardID: 'other', UseSCardMoney: 30 }),
    [],
    { master: { SCardID: 'other', UseSCardMoney: 30 } },
  ],
  [
    'a seller whom the colleague has taken off a line, and whom the server then leaves out',
    set({ Mileage: 6 }),
    ({ details }) => delete details[0]!.SellerID,
    [],
    { details: [{ SellerID: undefined }] },
  ],
  ['the same change', set({ Mileage: 6 }), set({ Mileage: 6 }), [], { master: { Mileage: 6 } }],
  ['a line goes that I left alone', set({ Mileage: 6 }), remove, [], { details: [], master: { ShouldMoney: 0 } }],
  ['a line goes that I have changed', change({ Amount: 2 }), remove, ['oil'], { details: [{ Amount: 2 }] }],
  ['I take out what he has changed', remove, change({ Amount: 2 }), ['oil'], { details: [] }],
  [
    'another customer, with her number',
    set({ ClientMobile: '3' }),
    set({ ClientID: 'b', ClientMobile: '2' }),
    [],
    { master: { ClientID: 'b', ClientMobile: '2' } },
  ],
  [
    'two other customers',
    set({ ClientID: 'c', ClientMobile: '3' }),
    set({ ClientID: 'b', ClientMobile: '2' }),
    ['ClientID'],
    { master: { ClientID: 'c', ClientMobile: '3' } },
  ],
  [
    'both add the same goods',
    ({ details }) => details.push({ ID: 'mine', PartID: 'a', TaxInMoney: 10 }),
    ({ details }) => details.push({ ID: 'theirs', PartID: 'a', TaxInMoney: 20 }),
    ['mine'],
    { master: { ShouldMoney: 170 } },
  ],
  [
    'he sells two of the same goods, and gives one away',
    set({ Mileage: 6 }),
    ({ details }) =>
      details.push(...[10, 0].map((TaxInMoney) => ({ ID: `at ${TaxInMoney}`, PartID: 'a', TaxInMoney }))),
    [],
    { details: [{ ID: 'oil' }, { ID: 'at 10' }, { ID: 'at 0' }] },
  ],
  [
    'a server that gives a changed line a new id',
    change({ Remark: 'x' }),
    change({ ID: 'new', TaxInMoney: 90 }),
    [],
    { details: [{ ID: 'new', Remark: 'x', TaxInMoney: 90 }] },
  ],
  ['a signature', set({ Mileage: 6 }), ({ sign }) => sign.push({ picture: 'p' }), [], { sign: [{ picture: 'p' }] }],
])('%s', (_, me, colleague, clashes, result) => {
  const [given, found, mine, theirs] = [bill(), bill(), bill(), bill()]
  // The user's changes are measured against found, so the step from the given 161 to 160 does not
  // count as his.
  found.master.ShouldMoney = mine.master.ShouldMoney = 160
  me(mine)
  sum(mine)
  colleague(theirs)
  // Another client has stored a sum of its own.
  theirs.master.ShouldMoney++
  const both = merge(mine, { given, found, theirs }, sum)
  expect(both.map(({ line, field }) => [line?.ID, field].filter(Boolean).join('.'))).toEqual(clashes)
  expect(mine).toMatchObject(result)
})

test('a commission that two people have divided is not paid twice', () => {
  const dividedTo = (...people: string[]) => ({
    master: {},
    Perf: people.map((ID) => ({ ID, EmpID: ID, PerfRate: 100 / people.length })),
  })
  // The user's 50 + 50 and the colleague's 100 would come to 200. A list that passes 100 only
  // through merging is put back whole and answered as one clash.
  const mine = dividedTo('one', 'other')
  expect(merge(mine, { given: dividedTo(), found: dividedTo(), theirs: dividedTo('third') })).toHaveLength(1)
  expect(mine).toEqual(dividedTo('one', 'other'))
})

test('goods that have left the warehouse meanwhile stay on the bill as they left', () => {
  const line = (ID: string, Amount: number, FlagOut = 0) => ({ ID, PartID: ID, Amount, FlagOut, DetailRemark: '' })
  const billOf = (...Part: object[]) => ({ master: { ID: 'bill' }, Part })
  const given = billOf(line('removed', 4), line('fewer', 4), line('noted', 4), line('inStock', 4))
  // Its id is new but its PartID is that of the user's own added line, so keepIssued reports it
  // and both lines stay.
  const added = { ...line('added', 1, 1), PartID: 'oil' }
  const noted = { ...line('noted', 4, 1), GetPartEmpName: 'who has them' }
  const theirs = billOf(line('removed', 4, 1), line('fewer', 4, 1), noted, line('inStock', 4), added)
  // The user has taken off inStock as well as removed. Only removed has gone out, so it alone
  // comes back.
  const mine = billOf(
    line('fewer', 2),
    { ...line('noted', 4), DetailRemark: 'x', GetPartEmpName: 'somebody else' },
    line('oil', 1),
  )
  // keepIssued writes the kept lines into given too, so found needs a copy of its own. That
  // writing is also why merge then finds no clash in them.
  const past = { given, found: structuredClone(given), theirs }
  expect(keepIssued(mine, past).map(({ ID }) => ID)).toEqual(['removed', 'fewer', 'added'])
  expect(merge(mine, past)).toEqual([])
  // keepIssued first drops the user's choice of taker for goods already out; merge can then bring
  // the colleague's name, while the remark stays.
  const kept = { DetailRemark: 'x', GetPartEmpName: 'who has them' }
  expect(mine.Part).toMatchObject([{ ID: 'fewer', Amount: 4 }, kept, { ID: 'oil' }, { ID: 'removed' }, { ID: 'added' }])
})

test('of goods that are out, the store has the last word on how many, and a price agreed after that holds', () => {
  const line = (ID: string, Amount: number, TaxInPrice = 10, FlagOut = 1) => {
    return { ID, PartID: ID, Amount, TaxInPrice, TaxInMoney: TaxInPrice * Amount, FlagOut, DetailRemark: '' }
  }
  const billOf = (...Part: object[]) => ({ master: { ID: 'bill' }, Part })
  // The first one the user has handed out himself, since he got the bill.
  const given = billOf(
    line('some', 4, 10, 0),
    line('all', 4),
    line('noted', 4),
    line('justIssued', 2, 10, 0),
    line('repriced', 4),
  )
  const found = structuredClone(given)
  // The line all is missing here because everything came back, and repriced has a new price at the
  // same quantity.
  const theirs = billOf(line('some', 3), line('noted', 3), line('justIssued', 3), line('repriced', 4, 8))
  const remark = { DetailRemark: 'x' }
  const mine = billOf(line('some', 4, 9), { ...line('all', 4), ...remark }, { ...line('noted', 4), ...remark })
  mine.Part.push(line('justIssued', 2, 9, 0), line('repriced', 4, 9))
  // The line's own page holds it, and goes on with it.
  const [some] = mine.Part
  // The line noted is not answered: its remark touches no figure, so merge can take the new
  // quantity without a clash. The line repriced is left out because its Amount is the same on both
  // sides.
  expect(keepCounted(mine, { given, found, theirs }).map(({ ID }) => ID)).toEqual(['some', 'all', 'justIssued'])
  // The user agrees on 9 again, now for 3 pieces. The given state already holds the store's 3, so
  // this is his change alone and the money stays 27.
  Object.assign(some!, line('some', 3, 9))
  expect(keepCounted(mine, { given, found, theirs })).toEqual([])
  const clashes = merge(mine, { given, found, theirs })
  // Price and money of this line both clash, hence the set of ids.
  expect([...new Set(clashes.map((change) => change.line?.ID))]).toEqual(['repriced'])
  expect(mine.Part).toMatchObject([
    { TaxInMoney: 27 },
    { Amount: 3, TaxInMoney: 30, ...remark },
    { Amount: 3, FlagOut: 1 },
    { ID: 'repriced' },
  ])
})
