import { addDay, currDate } from '@shared/helpers/date'
import { clone } from '@shared/helpers/records'
import { Overtaken, Refusal, TransportFailure } from '@shared/server/failure'
import { dialog } from '@shared/ui/dialog'
import { toast } from '@shared/ui/toast'
import { beforeEach, describe, expect, test, vi } from 'vitest'
import { effectScope, nextTick } from 'vue'
import { noteLabel } from '@shared/ui/form/fields'
import type { Held } from './changes'
import { describeBill } from './describeBill'
import type { BillHead, BillRecord, DraftRow } from './records'
import { asSent, chargeOf, contentsOf, draftOf, lastSends, noteCharge } from './unanswered'
import { useBill } from './useBill'
import { changesSince, copyBill } from './worth'

beforeEach(() => void vi.spyOn(dialog, 'alert').mockReset().mockResolvedValue(undefined))

type Step = 'save' | 'load' | 'drafts' | 'settle' | 'void'
/** "unsent" never reaches the server; "lost" is carried out, and its answer does not come back. */
type Fault = `${Step} ${'unsent' | 'lost' | 'refused'}`

/** A server that would number, post and void twice if it were asked to, behind a line that fails in this order. */
function shop(...faults: Fault[]) {
  const books = { heads: [] as BillHead[], postings: 0, voids: 0 }
  const find = ({ ID }: { ID: string }) => books.heads.find((head) => head.ID === ID)!
  const over =
    <Data, Reply>(step: Step, answer: (data: Data) => Reply) =>
    async (data: Data) => {
      const fault = faults[0]?.startsWith(step) && faults.shift()!.split(' ')[1]
      if (fault === 'refused') throw new Refusal('no')
      const reply = fault === 'unsent' ? undefined : answer(data)
      if (fault) throw new TransportFailure(fault)
      return reply as Reply
    }

  let ids = 0
  const kind = describeBill<BillRecord>({
    type: 1,
    right: 1,
    blank: () => ({ flag: 1, master: { ID: `id-${++ids}`, BillNo: '' } }),
    save: over('save', ({ master }: BillRecord) => {
      if (!master.BillNo) books.heads.push({ ...master, BillNo: `NO${books.heads.length + 1}`, BillState: 0 })
      return find(master)
    }),
    load: over('load', (key: BillHead) => ({ master: { ...find(key) } })),
    drafts: over('drafts', () => ({ rows: books.heads.filter(({ BillState }) => !BillState) as DraftRow[] })),
    settle: over('settle', (key: BillHead) => ([find(key).BillState] = [1, books.postings++])),
    void: over('void', () => ([books.heads] = [[], books.voids++])),
  })
  return { books, bill: useBill(kind) }
}

/** Taps until the command has finished; gives how many taps that took. */
async function tapUntilDone({ bill }: ReturnType<typeof shop>, command: (finish: () => void) => Promise<void>) {
  const finish = vi.fn()
  let taps = 0
  while (!finish.mock.calls.length && ++taps < 9) await bill.run(() => command(finish)).catch(() => {})
  expect(finish).toHaveBeenCalledOnce()
  return taps
}

describe('whatever the line loses', () => {
  test.each<[faults: Fault[], taps: number]>([
    [[], 1],
    [['save unsent'], 2],
    [['save lost'], 2],
    [['save lost', 'drafts unsent'], 3],
    [['save lost', 'drafts lost', 'save lost'], 4],
    [['load lost'], 2],
    [['settle refused'], 2],
    [['settle unsent'], 2],
    [['settle lost'], 1],
    [['settle lost', 'load unsent'], 2],
    [['settle lost', 'load unsent', 'load lost'], 3],
    [['settle unsent', 'load unsent', 'settle lost'], 2],
    [['save lost', 'settle lost', 'load lost'], 3],
  ])('one bill is settled once: %j', async (faults, taps) => {
    const world = shop(...faults)
    const { bill, books } = world
    expect(await tapUntilDone(world, (finish) => bill.save().then(() => bill.settle(finish)))).toBe(taps)
    expect(books).toMatchObject({ heads: [{ BillNo: 'NO1', BillState: 1 }], postings: 1 })
  })

  test.each<[faults: Fault[], taps: number, voids: number]>([
    [['save unsent'], 1, 0],
    [['save lost'], 1, 1],
    [['void unsent'], 2, 1],
    [['void lost'], 1, 1],
    [['void lost', 'drafts unsent'], 2, 1],
  ])('a voided bill is gone: %j', async (faults, taps, voids) => {
    const world = shop(...faults)
    const { bill, books } = world
    await bill.run(bill.store).catch(() => {})
    expect(await tapUntilDone(world, bill.void)).toBe(taps)
    expect(books).toMatchObject({ heads: [], voids })
  })
})

test('a colleague’s work is not voided unseen', async () => {
  const { bill, books } = shop()
  const finish = vi.fn()
  await bill.save()
  Object.assign(books.heads[0]!, { BillRemark: 'theirs' })
  await expect(bill.void(finish)).rejects.toThrow(Overtaken)
  expect([books.voids, bill.record.master]).toMatchObject([0, { BillRemark: 'theirs' }])
  await bill.void(finish)
  expect([books.voids, finish.mock.calls.length]).toEqual([1, 1])
})

test('what a server counts by itself is no colleague’s change, and holds nobody up', async () => {
  const { bill, books } = shop()
  await bill.save()
  let minutes = 0
  Object.defineProperty(books.heads[0], 'MinutesHere', { enumerable: true, get: () => ++minutes })
  const told = vi.spyOn(toast, 'info').mockReset()
  await bill.save()
  await bill.void(() => {})
  expect([told.mock.calls, books.voids]).toEqual([[], 1])
})

test('money that a colleague is correcting at this moment is not voided unseen', async () => {
  const { bill, books } = shop()
  await bill.save()
  let paid = 0
  Object.defineProperty(books.heads[0], 'RecvMoney', { enumerable: true, get: () => ++paid })
  await expect(bill.void(() => {})).rejects.toThrow(Overtaken)
  expect(books.voids).toBe(0)
})

test('a settlement that went through late is found before the next tap sends anything', async () => {
  const { bill, books } = shop('settle unsent')
  const finish = vi.fn()
  await bill.store()
  await expect(bill.run(() => bill.settle(finish))).rejects.toThrow('unsent')
  books.heads[0]!.BillState = 1
  await bill.run(() => bill.settle(finish))
  expect([books.postings, finish.mock.calls.length]).toEqual([0, 1])
})

test('who settles what a colleague has just settled is told so, and whether his own changes are in it', async () => {
  const { bill, books } = shop()
  await bill.store()
  books.heads[0]!.BillState = 1
  await expect(bill.settle(() => {})).rejects.toThrow(/^单据已结算$/)
  expect(books.postings).toBe(0)
  await expect(bill.save()).rejects.toThrow(/^单据已结算$/)
  Object.assign(bill.record.master, { BillRemark: 'mine' })
  await expect(bill.save()).rejects.toThrow('您的修改不能保存')
})

test.each([
  ['has arrived', { BillRemark: 'mine' }, /^单据已结算$/],
  ['has not', {}, '您的修改不能保存'],
])('of changes whose save was not answered, the settled bill tells whether it %s', async (_, saved, told) => {
  const { bill, books } = shop()
  await bill.save()
  Object.assign(bill.record.master, { BillRemark: 'mine' })
  vi.spyOn(bill.kind, 'save').mockRejectedValueOnce(new TransportFailure('lost'))
  await expect(bill.save()).rejects.toThrow('lost')
  Object.assign(books.heads[0]!, saved, { BillState: 1, BillSettleTime: '2026-03-02 10:00:00' })
  await expect(bill.save()).rejects.toThrow(told)
  Object.assign(bill.record.master, { BillRemark: 'mine, corrected' })
  await expect(bill.save()).rejects.toThrow('您的修改不能保存')
})

test('what was unknown of one bill says nothing of the next', async () => {
  const { bill, books } = shop('settle lost', 'load unsent')
  const finish = vi.fn()
  await bill.store()
  await bill.run(() => bill.settle(finish)).catch(() => {})
  bill.start({ ...bill.kind.blank(), master: { ID: 'next', BillNo: '', ClientID: 'another' } as BillHead })
  await bill.run(bill.store)
  expect([books.heads.length, finish.mock.calls.length]).toEqual([2, 0])
})

test.each<[faults: Fault[], question?: string, taps?: number]>([
  [['save lost'], 'NO1已保存，尚未结算'],
  [['save lost', 'save unsent'], 'NO1已保存，尚未结算', 2],
  [['settle lost', 'load unsent'], 'NO1已结算'],
  [['save unsent']],
  [['settle lost']],
])(
  'whoever leaves a bill without an answer and begins anew for its customer is asked first: %j',
  async (faults, question, taps = 1) => {
    const { bill, books } = shop(...faults)
    const ask = vi.spyOn(dialog, 'either').mockReset().mockResolvedValue('不再保存')
    const forCustomer = (ClientID: string) => {
      const next = useBill(bill.kind)
      return Object.assign(next.record.master, { ClientID }) && next
    }
    const customer = `client of ${faults}`
    const left = forCustomer(customer)
    const tap = () => left.run(() => left.store().then(() => left.settle(() => {}))).catch(() => {})
    for (let tapped = 0; tapped < taps; tapped++) await tap()

    await forCustomer('another').store()
    expect(ask).not.toHaveBeenCalled()
    const [next, before] = [forCustomer(customer), books.heads.length]
    await next.store().catch(() => {})
    expect(ask.mock.calls.map(([text]) => text)).toEqual(question ? [expect.stringContaining(question)] : [])
    ask.mockResolvedValue('再开一张')
    await next.store()
    await forCustomer(customer).store()
    expect([books.heads.length - before, ask.mock.calls.length]).toEqual([2, question ? 2 : 0])
  },
)

test.each([
  ['has closed the app', ['尚未结算'], () => lastSends.clear()],
  ['has only gone back, and soon hears of it,', [], (arrive: () => void) => setTimeout(arrive, 1000)],
  ['has only gone back, and hears nothing for long,', ['仍在处理中'], () => {}],
])('whoever %s before a command had its answer reads %j at the customer’s next bill', async (_, states, go) => {
  vi.useFakeTimers({ toFake: ['setTimeout'] })
  const { kind } = shop().bill
  const ask = vi.spyOn(dialog, 'either').mockReset().mockResolvedValue('再开一张')
  const ClientID = `asked: ${states}`
  const begin = (ShouldMoney: number) =>
    useBill(kind, { flag: 1, master: Object.assign(kind.blank().master, { ClientID, ShouldMoney }) })
  const screen = effectScope()
  const left = screen.run(() => begin(35))!
  await left.store()
  let arrive!: () => void
  const send = () => new Promise<void>((go) => (arrive = go))
  void left.once(send, async () => true, vi.fn())
  screen.stop()
  go(arrive)
  const next = begin(88).store()
  await vi.advanceTimersByTimeAsync(9000)
  vi.useRealTimers()
  await next
  arrive()
  const questions = states.map((state) => [expect.stringContaining(`NO1已保存，${state}`), '不再保存', '再开一张'])
  expect(ask.mock.calls).toEqual(questions)
})

test('whoever went back before his bill was settled is asked only when he enters the same once more', async () => {
  const { kind } = shop().bill
  const ask = vi.spyOn(dialog, 'either').mockReset().mockResolvedValue('不再保存')
  const begin = (ShouldMoney: number) =>
    useBill(kind, { flag: 1, master: Object.assign(kind.blank().master, { ClientID: 'washed', ShouldMoney }) })
  const screen = effectScope()
  const left = screen.run(() => begin(35))!
  await left.store()
  const settled = left.settle(vi.fn())
  screen.stop()
  await settled
  await begin(88).store()
  expect(ask).not.toHaveBeenCalled()
  await expect(begin(35).store()).rejects.toThrow(Overtaken)
  expect(ask.mock.calls).toEqual([[expect.stringContaining('内容相同的单据NO1已结算'), '不再保存', '再开一张']])
})

test('a settlement that is refused after its cashier has gone back is told with its number', async () => {
  const { kind } = shop('settle refused').bill
  const screen = effectScope()
  const left = screen.run(() => useBill(kind))!
  await left.store()
  const answer = left.settle(vi.fn())
  screen.stop()
  await expect(answer).rejects.toThrow(Refusal)
  expect(vi.mocked(dialog.alert).mock.calls).toEqual([['单据NO1没有结算：no']])
})

test.each<[what: string, source: string | Error, asked: number, saved: number]>([
  ['a colleague’s bill', 'NO9', 1, 0],
  ['no bill, for all that the server can tell', new TransportFailure('broken', 500), 0, 1],
  ['nobody knows what, without a connection', new TransportFailure('offline'), 0, 0],
])('a bill whose source has become %s', async (_, source, asked, saved) => {
  const { bill, books } = shop()
  const ask = vi.spyOn(dialog, 'confirm').mockReset().mockResolvedValue(false)
  bill.kind.takenBy = async () => {
    if (source instanceof Error) throw source
    return source
  }
  await bill.run(bill.store).catch(() => {})
  expect([ask.mock.calls.length, books.heads.length]).toEqual([asked, saved])
})

test('who may save bills, but not list them, decides himself about one without an answer', async () => {
  const { bill, books } = shop('save lost', 'drafts refused', 'drafts refused')
  const ask = vi.spyOn(dialog, 'either').mockReset().mockResolvedValue('不再保存')
  const master = { ClientID: 'of a clerk' }
  Object.assign(bill.record.master, master)
  await bill.run(bill.store).catch(() => {})
  await bill.run(bill.store).catch(() => {})
  const next = useBill(bill.kind)
  Object.assign(next.record.master, master)
  ask.mockResolvedValue('再开一张')
  await next.store()
  expect(ask.mock.calls.map(([text]) => text)).toEqual(Array(2).fill(expect.stringContaining('单据可能已保存')))
  expect(books.heads).toHaveLength(2)
})

test('a second tap is dropped, and a change is one until it is saved', async () => {
  const { bill, books } = shop()
  const begun = bill.begin(() => Promise.resolve(Object.assign(bill.record.master, { ClientID: 'given' })))
  expect(bill.isChanged).toBe(false)
  await begun
  Object.assign(bill.record.master, { selected: true, BeforeSuggestion: '换胎' })
  expect(bill.isChanged).toBe(false)
  bill.record.master.OperatorID = 'me'
  expect(bill.isChanged).toBe(true)
  await Promise.all([bill.run(bill.save), bill.run(bill.save)])
  expect([books.heads.length, bill.isChanged, bill.record.flag]).toEqual([1, false, 2])
})

test('a tap waits for what a picker is bringing, and does nothing without it', async () => {
  const { bill, books } = shop()
  const lookUp = async () => void (bill.record.master.OperatorID = await Promise.resolve('picked'))
  await Promise.all([bill.fill(lookUp), bill.run(bill.save)])
  expect(books.heads).toMatchObject([{ OperatorID: 'picked' }])

  const command = vi.fn()
  const lost = bill.fill(() => Promise.reject(new Refusal('no')))
  await Promise.all([expect(lost).rejects.toThrow('no'), bill.run(command)])
  expect(command).not.toHaveBeenCalled()
  await bill.run(command)
  expect(command).toHaveBeenCalledOnce()
})

test('screens that work on one record agree on what is left to save, and a proposal of the app is not', async () => {
  const { bill } = shop()
  const settlement = useBill(bill.kind, bill.record)
  settlement.quietly(() => Object.assign(bill.record.master, { SettleName: '现金' }))
  expect(bill.isChanged).toBe(false)
  bill.record.master.OperatorID = 'me'
  settlement.quietly(() => Object.assign(bill.record.master, { SettleName: '微信' }))
  expect([bill.isChanged, settlement.isChanged]).toEqual([true, true])
  await settlement.store()
  expect(bill.isChanged).toBe(false)
})

/** A server that nobody here wrote: it keeps what it is sent, in its own manners. */
function stranger({ reply = {}, ownId = 'phone' }: { reply?: object; ownId?: string } = {}) {
  const kept: Record<string, unknown>[] = []
  const saves: unknown[] = []
  const kind = describeBill<
    BillRecord<BillHead & Partial<DraftRow>> & { details: { ID: string; TaxInMoney: number }[] }
  >({
    type: 1,
    right: 1,
    blank: () => ({
      flag: 1,
      master: { ID: 'phone', BillNo: '', BillDate: '2026-01-02 03:04:05', ClientID: 'client' },
      details: [],
    }),
    load: async () => structuredClone(kept[0]) as never,
    sum: ({ master, details }) => (master.BillMoneySum = details.reduce((sum, line) => sum + line.TaxInMoney, 0)),
    async save({ master, details }) {
      saves.push(master)
      if (master.BillNo) kept.splice(0)
      kept.push({ master: { ...master, ID: ownId, BillNo: 'NO1', BillMoneySum: '11.11', itemMoney: null }, details })
      if (reply instanceof Error) throw reply
      return reply
    },
    drafts: async () => ({ rows: kept.map(({ master }) => master as DraftRow) }),
  })
  return { kept, saves, bill: useBill(kind) }
}

test('a loaded bill has lists and figures, and comes to what its lines say', async () => {
  const { kept, bill } = stranger()
  const master = { ID: 'a', BillNo: 'NO1', BillMoneySum: '11.11', ClientID: null }
  kept.push({ master, details: [{ TaxInMoney: '9' }, { TaxInMoney: '10.5' }] })
  await bill.open({ ID: 'a', BillNo: 'NO1' })
  expect(bill.record).toMatchObject({ flag: 2, master: { BillMoneySum: 19.5 }, details: [{ TaxInMoney: 9 }, {}] })
  kept[0] = { master, details: null }
  await bill.reload()
  expect(bill.record).toMatchObject({ master: { BillMoneySum: 0 }, details: [] })
})

test('what was charged for a bill is over once it is seen settled: it may be reversed next', async () => {
  const { kept, bill } = stranger()
  noteCharge({ ID: 'a', money: 5, isDoubtful: false })
  const seen = async (BillState: string) => {
    kept[0] = { master: { ID: 'a', BillNo: 'NO1', BillState } }
    await bill.kind.load({ ID: 'a', BillNo: 'NO1' })
    return chargeOf('a')
  }
  expect([await seen('0'), await seen('1')]).toMatchObject([{ money: 5 }, undefined])
})

test.each([
  ['both keys', { ID: 'own', BillNo: 'NO1' }],
  ['the number alone', { BillNo: 'NO1' }],
  ['nothing', undefined],
  ['an answer that is lost', new TransportFailure('lost')],
])('after a first save that is answered with %s, the next one changes the same bill', async (_, reply) => {
  const ownId = reply && !(reply instanceof Error) && !('ID' in reply) ? 'phone' : 'own'
  const { kept, bill } = stranger({ reply, ownId })
  await bill.run(bill.store).catch(() => {})
  await bill.run(bill.store).catch(() => {})
  expect([kept.length, bill.record.master]).toMatchObject([1, { ID: ownId, BillNo: 'NO1' }])
})

test.each<[from: string, above: (bill: ReturnType<typeof stranger>['bill']) => object]>([
  ['the same screen', (bill) => bill],
  ['a screen above, which works on the same record', (bill) => useBill(bill.kind, bill.record)],
  ['a screen above, which works on a copy', (bill) => useBill(bill.kind, copyBill(bill.record))],
])('a first save without an answer is found again, also when it came from %s', async (_, above) => {
  const { kept, bill } = stranger({ reply: new TransportFailure('lost'), ownId: 'own' })
  const ask = vi.spyOn(dialog, 'confirm').mockReset().mockResolvedValue(false)
  bill.kind.takenBy = async () => kept[0] && 'NO1'
  bill.record.details.push({ ID: 'mine', TaxInMoney: 1 })
  const sender = above(bill) as typeof bill
  await sender.run(sender.store).catch(() => {})

  Object.assign(bill.record.master, { BillDate: '2026-01-01 00:00:00', ClientID: 'corrected' })
  ;(kept[0]!.details as object[]).push({ ID: 'a colleague’s', TaxInMoney: 7 })
  await bill.run(bill.store).catch(() => {})
  expect(kept).toMatchObject([{ master: { ID: 'own', ClientID: 'corrected' }, details: [{}, { TaxInMoney: 7 }] }])
  expect(ask).not.toHaveBeenCalled()
})

test.each<[what: string, copied: <Whole extends BillRecord>(record: Whole) => Whole]>([
  ['the record', (record) => record],
  ['a copy', copyBill],
])('who leaves a screen that is still saving %s of a new bill, and saves below, makes one bill', async (_, copied) => {
  const { kept, bill } = stranger({ reply: { ID: 'own', BillNo: 'NO1' }, ownId: 'own' })
  const { save } = bill.kind
  const pause = (time: number) => new Promise((end) => setTimeout(end, time))
  bill.kind.save = (sent) => pause(50).then(() => save(sent))
  const above = useBill(bill.kind, copied(bill.record))
  above.record.master.CarCode = 'entered above'
  const left = above.run(above.store)
  await pause(0)
  bill.record.master.BillRemark = 'entered below'
  await Promise.all([left, bill.fill(bill.takeBack), bill.run(bill.store)])
  expect(kept).toMatchObject([{ master: { ID: 'own', CarCode: 'entered above', BillRemark: 'entered below' } }])
})

test('what is changed back on a new bill stays so, although a screen above had saved it without an answer', async () => {
  const { kept, bill } = stranger({ reply: new TransportFailure('lost'), ownId: 'own' })
  copyBill(bill.record)
  bill.record.master.BillRemark = 'added'
  const above = useBill(bill.kind, copyBill(bill.record))
  await above.run(above.store).catch(() => {})
  bill.record.master.BillRemark = ''
  await bill.run(bill.store).catch(() => {})
  expect(kept).toMatchObject([{ master: { BillRemark: '' } }])
})

test.each(['is still under way', 'is answered once he is gone'])(
  'who leaves a new bill whose first save %s, and begins another for its customer, is asked first',
  async (state) => {
    const { bill, books } = shop()
    const ask = vi.spyOn(dialog, 'either').mockReset().mockResolvedValue('不再保存')
    const { kind } = bill
    const begin = () => useBill(kind, { flag: 1, master: Object.assign(kind.blank().master, { ClientID: state }) })
    const screen = effectScope()
    const left = screen.run(begin)!
    const { save } = kind
    let arrive!: () => void
    kind.save = (sent) => new Promise<void>((go) => (arrive = go)).then(() => save(sent))
    const saving = left.run(left.store)
    await vi.waitFor(() => expect(arrive).toBeDefined())
    kind.save = save
    screen.stop()
    if (state !== 'is still under way') {
      arrive()
      await saving
    }
    const next = begin()
    const again = next.run(next.store).catch(() => {})
    setTimeout(arrive)
    await Promise.all([saving, again])
    expect(ask).toHaveBeenCalledWith(expect.stringContaining('NO1已保存，尚未结算'), '不再保存', '再开一张')
    expect(books.heads).toHaveLength(1)
  },
)

test.each<[doing: string, reading: number, writing: number, copied: <W extends BillRecord>(record: W) => W]>([
  ['writing a bill', 0, 50, (record) => record],
  ['reading a bill anew to save a copy of it', 50, 0, copyBill],
])('who leaves a screen that is still %s, and saves below, keeps both', async (_, reading, writing, copied) => {
  const { kept, bill } = await shared()
  const told = vi.spyOn(toast, 'info').mockReset()
  const { load, save } = bill.kind
  const pause = (time: number) => new Promise((end) => setTimeout(end, time))
  vi.spyOn(bill.kind, 'load').mockImplementationOnce((key) => load(key).then((read) => pause(reading).then(() => read)))
  vi.spyOn(bill.kind, 'save').mockImplementationOnce((sent) => pause(writing).then(() => save(sent)))
  const above = useBill(bill.kind, copied(bill.record))
  above.record.details[0]!.TaxInMoney = 6
  const left = above.run(above.store)
  await pause(9)
  bill.record.master.BillRemark = 'entered below'
  await Promise.all([left, bill.run(bill.save)])
  expect(kept).toMatchObject([{ master: { BillRemark: 'entered below' }, details: [{ TaxInMoney: 6 }] }])
  expect(told).not.toHaveBeenCalled()
})

test('what a screen above was told that the store took back is not charged by the bill below either', async () => {
  const { kept, bill, line, hold } = await shared()
  const issued = { ...line, FlagOut: 1, Amount: 2, TaxInMoney: 30 }
  hold(issued)
  await bill.reload()
  bill.record.details[0]!.TaxInMoney = 24
  const above = useBill(bill.kind, copyBill(bill.record))
  hold({ ...issued, Amount: 1, TaxInMoney: 15 })
  await expect(above.save()).rejects.toThrow(Overtaken)
  await bill.fill(bill.takeBack)
  bill.record.master.BillRemark = 'entered below'
  await bill.save()
  expect(kept).toMatchObject([{ master: { BillRemark: 'entered below' }, details: [{ Amount: 1, TaxInMoney: 15 }] }])
})

test.each(['told', 'below'])(
  'who was told that the store has handed out more than he counted is not told again: the screen %s keeps his new price',
  async (place) => {
    const { kept, bill, line, hold } = await shared()
    const planned = { ...line, FlagOut: 0, PartID: 'oil', Amount: 3, TaxInMoney: 30 }
    hold(planned)
    await bill.reload()
    Object.assign(bill.record.details[0]!, { Amount: 2, TaxInMoney: 20 })
    const told = place === 'told' ? bill : useBill(bill.kind, copyBill(bill.record))
    hold({ ...planned, FlagOut: 1, Amount: 4, TaxInMoney: 40 })
    await expect(told.save()).rejects.toThrow(Overtaken)
    if (place === 'below') await bill.fill(bill.takeBack)
    expect(bill.record.details).toMatchObject([{ Amount: 4, TaxInMoney: 40 }])
    bill.record.details[0]!.TaxInMoney = 36
    await bill.save()
    expect(kept).toMatchObject([{ details: [{ FlagOut: 1, Amount: 4, TaxInMoney: 36 }] }])
  },
)

test('who has added the same part as the store, which has handed it out, hears that the bill now has both', async () => {
  const { bill, line, hold } = await shared()
  const added = { ID: 'own', PartID: 'fluid', PartName: '玻璃水', TaxInMoney: 15 }
  bill.record.details.push(added)
  hold(line, { ...added, ID: 'store', FlagOut: 1 })
  await expect(bill.save()).rejects.toThrow(Overtaken)
  expect(dialog.alert).toHaveBeenCalledWith(expect.stringContaining('您也添加了“玻璃水”，'))
  expect(bill.record.details.map(({ ID }) => ID)).toEqual(['line', 'own', 'store'])
})

test('who closes the question whether a draft is the bill without an answer does not save it twice', async () => {
  const { kept, bill } = stranger({ reply: new TransportFailure('lost'), ownId: 'own' })
  const ask = vi.spyOn(dialog, 'either').mockReset().mockResolvedValue(undefined)
  bill.record.master.BillDate = '2026-01-02'
  await bill.run(bill.store).catch(() => {})
  await bill.run(bill.store).catch(() => {})
  expect([kept.length, ask.mock.calls.length]).toEqual([1, 1])
  ask.mockResolvedValue('是同一张')
  await bill.run(bill.store).catch(() => {})
  expect([kept.length, bill.record.master.ID]).toEqual([1, 'own'])
})

/** A bill of one line that two people have open. */
async function shared() {
  const { kept, bill, saves } = stranger()
  const ask = vi.spyOn(dialog, 'either').mockReset().mockResolvedValue('查看最新')
  const line = { ID: 'line', PartName: '机油', TaxInMoney: 5, StorageAmount: 9 }
  const hold = (...details: object[]) => (kept[0] = { master: { ID: 'phone', BillNo: 'NO1' }, details })
  hold(line)
  await bill.open({ ID: 'phone', BillNo: 'NO1' })
  return { kept, bill, saves, ask, line, hold }
}

test('who has changed nothing writes nothing, and goes on with what a colleague has made of the bill', async () => {
  const { bill, saves, ask, line, hold } = await shared()
  hold({ ...line, TaxInMoney: '6.00', StorageAmount: 8 }, { ID: 'theirs', TaxInMoney: 7 })
  const stored = vi.fn()
  await bill.save(stored)
  expect([saves.length, ask.mock.calls.length, stored.mock.calls.length, bill.isChanged]).toEqual([0, 0, 1, false])
  expect(bill.record).toMatchObject({ master: { BillMoneySum: 13 }, details: [{ StorageAmount: 8 }, {}] })
  // A check before the save fills in what was left empty.
  Object.assign(bill.record.master, { CommissionMoney: 0 })
  await bill.save()
  await bill.store()
  expect(saves).toEqual([])
})

test('both keep what they have changed; who has changed the same is asked, by its name', async () => {
  const { kept, bill, ask, line, hold } = await shared()
  // A line's editor hands back a copy.
  Object.assign(bill.record, clone(bill.record))
  bill.record.details.push({ ID: 'mine', TaxInMoney: 1 })
  hold(line, { ID: 'theirs', TaxInMoney: 7 })
  await bill.save()
  expect(ask).not.toHaveBeenCalled()
  expect(kept[0]!.details).toMatchObject([{ ID: 'line' }, { ID: 'mine' }, { ID: 'theirs' }])

  hold({ ...line, TaxInMoney: 8 })
  bill.record.details[0]!.TaxInMoney = 4
  await expect(bill.save()).rejects.toThrow(Overtaken)
  expect(ask).toHaveBeenCalledWith(expect.stringContaining('“机油”'), '查看最新', '继续保存')
  expect(bill.record.details).toMatchObject([{ TaxInMoney: 8 }])

  bill.record.details[0]!.TaxInMoney = 4
  hold({ ...line, TaxInMoney: 9 })
  // While he is being asked, the colleague saves once more.
  ask.mockImplementation(async () => {
    hold({ ...line, TaxInMoney: 9 }, { ID: 'late', TaxInMoney: 7 })
    return '继续保存'
  })
  await bill.save()
  expect(kept[0]!.details).toMatchObject([{ TaxInMoney: 4 }, { ID: 'late' }])
})

test('a bill whose newest state did not come can be saved anew, once the user has left it', async () => {
  const { bill, ask, line, hold } = await shared()
  const key = bill.record.master
  const load = vi.spyOn(bill.kind, 'load')
  const screen = effectScope()
  const left = screen.run(() => useBill(bill.kind))!
  left.showNewest = () => left.open(key)
  await left.open(key)
  left.record.details[0]!.TaxInMoney = 4
  hold({ ...line, TaxInMoney: 8 })
  ask.mockImplementation(async () => {
    load.mockRejectedValueOnce(new TransportFailure('lost'))
    return '查看最新'
  })
  const saving = left.run(left.save).catch(() => {})
  await vi.waitFor(() => expect(left.opening.state).toBe('failed'))
  screen.stop()
  await bill.run(bill.save)
  await saving
  expect(bill.record.details).toMatchObject([{ TaxInMoney: 8 }])
})

test('a line whose save never arrived is not lost when a colleague has saved meanwhile', async () => {
  const { kept, bill, line, hold } = await shared()
  bill.record.details.push({ ID: 'mine', TaxInMoney: 1 })
  vi.spyOn(bill.kind, 'save').mockRejectedValueOnce(new TransportFailure('unsent'))
  await bill.save().catch(() => {})
  hold(line, { ID: 'theirs', TaxInMoney: 7 })
  Object.assign(kept[0]!.master!, { BillMoneySum: 12, ShouldMoney: 12 })
  await bill.save()
  expect(kept[0]!.details).toMatchObject([{ ID: 'line' }, { ID: 'mine' }, { ID: 'theirs' }])
})

test('what two people adjust of one settled bill stands on one adjustment, which bears the keys of that bill', async () => {
  const { kept, bill: settled, line, hold } = await shared()
  const begin = () => useBill(settled.kind, { ...clone(settled.record), flag: 1 })
  kept.splice(0)
  // Its user has begun it before, and left when the save had no answer.
  const left = begin()
  vi.spyOn(left.kind, 'save').mockRejectedValueOnce(new TransportFailure('unsent'))
  await left.run(left.save).catch(() => {})
  const bill = begin()
  bill.record.details.push({ ID: 'mine', TaxInMoney: 1 })
  hold(line, { ID: 'theirs', TaxInMoney: 7 })
  await bill.run(bill.save)
  expect(kept).toMatchObject([{ details: [{ ID: 'line' }, { ID: 'mine' }, { ID: 'theirs' }] }])
})

test('nothing is changed in a bill that a colleague has submitted for approval meanwhile', async () => {
  const { kept, bill, saves } = await shared()
  const confirm = vi.spyOn(dialog, 'confirm').mockResolvedValue(false)
  Object.assign(kept[0]!.master!, { AuditState: '2' })
  bill.record.details[0]!.TaxInMoney = 9000
  await expect(bill.save()).rejects.toThrow(Overtaken)
  expect([saves.length, confirm.mock.calls.length, bill.isChanged]).toEqual([0, 1, true])
  confirm.mockResolvedValue(true)
  await expect(bill.save()).rejects.toThrow(Overtaken)
  expect(bill.record.details).toMatchObject([{ TaxInMoney: 5 }])
})

test('a settlement shows the newest bill when its money has changed, and keeps any other change without a word', async () => {
  const { kept, bill, line, hold } = await shared()
  const told = vi.spyOn(toast, 'info')
  const settlement = useBill(bill.kind, bill.record)
  settlement.isSettlement = true
  settlement.showNewest = vi.fn()
  settlement.record.master.BillDate = '2026-02-02 02:02:02'
  Object.assign(kept[0]!.master!, { BillRemark: 'theirs' })
  await settlement.store()
  expect(kept[0]!.master).toMatchObject({ BillRemark: 'theirs', BillDate: '2026-02-02 02:02:02' })
  expect(told).not.toHaveBeenCalled()
  hold({ ...line, TaxInMoney: 7 })
  await expect(settlement.store()).rejects.toThrow(Overtaken)
  expect(settlement.showNewest).toHaveBeenCalledOnce()
  expect(dialog.alert).toHaveBeenCalledWith(expect.stringContaining('抵扣等可能未保留'))
})

test('a settlement keeps the name and the contact that a colleague corrects, and is not held up by sums that his phone adds', async () => {
  const { kept, bill, line, hold } = await shared()
  const item = { ...line, ItemID: 'item', ItemName: '换机油' }
  const party = { ClientID: 'client', ClientMobile: '1' }
  hold(item)
  Object.assign(kept[0]!.master!, party)
  await bill.reload()
  const settlement = useBill(bill.kind, bill.record)
  Object.assign(settlement, { isSettlement: true, showNewest: vi.fn() })
  settlement.record.master.BillDate = '2026-02-02 02:02:02'
  hold({ ...item, ItemName: '换机油机滤' })
  Object.assign(kept[0]!.master!, party, { ClientMobile: '2', BillMoneySum: 5 })
  await settlement.store()
  expect(kept[0]).toMatchObject({
    master: { BillDate: '2026-02-02 02:02:02', ClientMobile: '2' },
    details: [{ ItemName: '换机油机滤' }],
  })
})

test.each([
  ['entered something', { BillDate: '2026-02-02 02:02:02' }],
  ['only added sums', {}],
])('a settlement that has %s and whose save got no answer is saved again with its own sums', async (_, entered) => {
  const { bill, saves } = await shared()
  const settlement = useBill(bill.kind, bill.record)
  Object.assign(settlement, { isSettlement: true, showNewest: vi.fn() })
  Object.assign(settlement.record.master, entered)
  const { save } = bill.kind
  vi.spyOn(bill.kind, 'save').mockImplementationOnce(async (sent) => {
    await save(sent)
    throw new TransportFailure('lost')
  })
  await settlement.store().catch(() => {})
  await settlement.store()
  expect(saves).toMatchObject([{ BillMoneySum: 5 }, { BillMoneySum: 5 }])
})

test('a discount that a colleague gives after a lost answer is not written over by the settlement', async () => {
  const { kept, bill } = await shared()
  const settlement = useBill(bill.kind, bill.record)
  Object.assign(settlement, { isSettlement: true, showNewest: vi.fn() })
  settlement.record.master.BillDate = '2026-02-02 02:02:02'
  const { save } = bill.kind
  vi.spyOn(bill.kind, 'save').mockImplementationOnce(async (sent) => {
    await save(sent)
    throw new TransportFailure('lost')
  })
  await settlement.store().catch(() => {})
  Object.assign(kept[0]!.master!, { BillCheapMoney: 2 })
  await expect(settlement.store()).rejects.toThrow(Overtaken)
  expect(kept[0]!.master).toMatchObject({ BillCheapMoney: 2 })
})

test('sums of the server’s own are no colleague’s change, also when nobody could look at them after the save', async () => {
  const { kept, bill } = await shared()
  const { kind, record } = bill
  const current = await kind.load(record.master)
  record.details[0]!.TaxInMoney = 7
  Object.assign(record.master, { itemMoney: 7 })
  vi.spyOn(kind, 'load').mockResolvedValueOnce(current).mockRejectedValueOnce(new TransportFailure('lost'))
  await bill.store()
  Object.assign(kept[0]!.master!, { YuEMoney: 7 })
  expect(await changesSince(record, await kind.load(record.master))).toEqual([])
})

test('what was entered on a settlement that works on a copy is no colleague’s change', async () => {
  const { bill, ask } = await shared()
  const told = vi.spyOn(toast, 'info')
  const settlement = useBill(bill.kind, copyBill(bill.record))
  settlement.isSettlement = true
  Object.assign(settlement.record.master, { SettleName: '支付宝', SelfNo: 'A' })
  await settlement.store()
  Object.assign(bill.record.master, { SelfNo: 'B' })
  await bill.save()
  expect([told.mock.calls, ask.mock.calls]).toEqual([[], []])
  expect(bill.record.master).toMatchObject({ SettleName: '支付宝', SelfNo: 'B' })
})

test('an editor goes on from what was stored on a copy only until it has stored the bill itself', async () => {
  const { bill } = await shared()
  const settlement = useBill(bill.kind, copyBill(bill.record))
  settlement.record.master.BillRemark = 'A'
  await settlement.store()
  await bill.takeBack()
  expect(bill.record.master.BillRemark).toBe('A')
  bill.record.master.BillRemark = 'B'
  await bill.store()
  await bill.takeBack()
  expect(bill.record.master.BillRemark).toBe('B')
})

test.each([
  ['save', false],
  ['checks', true],
])('an editor that settles by itself shows what its %s took over, before money moves', async (_, hasChecks) => {
  const { bill, line, hold } = await shared()
  const settle = vi.fn()
  const editor = useBill({ ...bill.kind, settle }, bill.record)
  editor.showNewest = vi.fn()
  const command = () =>
    editor.run(async () => {
      if (hasChecks) await editor.catchUp()
      await editor.save()
      await editor.settle(() => {})
    })
  await editor.reload()
  hold({ ...line, TaxInMoney: 7 })
  await expect(command()).rejects.toThrow(Overtaken)
  expect(dialog.alert).toHaveBeenCalledWith(expect.stringContaining('“机油”'))
  expect([settle, editor.showNewest].map((called) => vi.mocked(called).mock.calls.length)).toEqual([0, 1])
  await command()
  expect(settle).toHaveBeenCalledOnce()
})

test('a colleague’s card comes with the save, which shows the newest bill, and not with the checks before it', async () => {
  const { kept, bill } = await shared()
  bill.showNewest = vi.fn()
  Object.assign(kept[0]!.master as object, { MCardID: 'card' })
  await bill.catchUp()
  expect(bill.record.master).not.toHaveProperty('MCardID')
  await bill.save()
  expect(bill.showNewest).toHaveBeenCalledOnce()
})

test('whoever leaves before the newest bill has come ends the checks that wait for it', async () => {
  const { bill } = await shared()
  const screen = effectScope()
  const left = screen.run(() => useBill(bill.kind))!
  await left.open(bill.record.master)
  const caughtUp = left.catchUp()
  screen.stop()
  await expect(caughtUp).rejects.toThrow(Overtaken)
})

test('what this phone has stored by another way is taken over, and is no colleague’s change', async () => {
  const { bill, ask, line, hold } = await shared()
  hold(line, { ID: 'own', TaxInMoney: 7 })
  await bill.refresh('details')
  expect([bill.record.details.length, bill.isChanged]).toEqual([2, false])
  await bill.save()
  expect(ask).not.toHaveBeenCalled()
})

test('a bill that does not come leaves nothing to save, until it is asked for again', async () => {
  const { kept, bill } = stranger()
  const opened = vi.fn()
  const done = bill.open({ ID: 'gone', BillNo: 'NO1' }, opened)
  await expect.poll(() => bill.opening).toMatchObject({ state: 'failed', failure: '单据不存在' })
  kept.push({ master: { ID: 'gone', BillNo: 'NO1' }, details: [] })
  bill.opening.reload()
  await done
  expect([bill.opening.state, bill.record.flag, opened.mock.calls.length]).toEqual(['ready', 2, 1])
})

test('all that later lines are priced by comes after one tap, and a new bill waits for none of it', async () => {
  const { kept, bill } = stranger()
  kept.push({ master: { ID: 'phone', BillNo: 'NO1' }, details: [] })
  const offline = new TransportFailure('offline')
  const customer = vi.fn().mockRejectedValueOnce(offline)
  const card = vi.fn().mockRejectedValueOnce(offline).mockRejectedValueOnce(new Refusal('expired'))
  const opened = bill.open({ ID: 'phone', BillNo: 'NO1' }, customer)
  await expect.poll(() => bill.opening.state).toBe('failed')
  const refused = expect(bill.need(card)).rejects.toThrow('expired')
  await expect.poll(() => card.mock.calls.length).toBe(1)
  await bill.opening.reload()
  await Promise.all([opened, refused])
  expect([bill.opening.state, bill.isChanged, bill.busy]).toEqual(['ready', false, false])

  const dropped = expect(bill.need(() => Promise.reject(offline))).rejects.toThrow(Overtaken)
  await expect.poll(() => bill.opening.state).toBe('failed')
  bill.start()
  await dropped
  expect(bill.opening.state).toBe('ready')
})

test('a server that fails again at what prices the lines does not keep the bill from its user', async () => {
  const { bill } = stranger()
  const customer = vi.fn().mockRejectedValue(new TransportFailure('broken', 500))
  const refused = expect(bill.need(customer)).rejects.toThrow(Refusal)
  await expect.poll(() => bill.opening.state).toBe('failed')
  expect(dialog.alert).not.toHaveBeenCalled()
  await bill.opening.reload()
  await refused
  expect([bill.opening.state, bill.busy, customer.mock.calls.length]).toEqual(['ready', false, 2])
  expect(dialog.alert).toHaveBeenCalledOnce()
})

test('what was typed after a lost answer is not what was booked, and the user hears of it', async () => {
  noteLabel({ field: 'RecvMoney', label: '收入金额' })
  const { bill } = shop('settle lost', 'load unsent')
  Object.assign(bill.record.master, { RecvMoney: 500 })
  await bill.store()
  await bill.run(() => bill.settle(() => {})).catch(() => {})
  Object.assign(bill.record.master, { RecvMoney: 300 })
  // The line holds for one look at the bill.
  bill.kind.load = vi.fn().mockRejectedValue(new TransportFailure('lost')).mockImplementationOnce(bill.kind.load)
  await bill.run(() => {})
  expect(dialog.alert).toHaveBeenLastCalledWith(expect.stringContaining('收入金额 300 → 500'))
  expect(bill.record.master).toMatchObject({ BillState: 1, RecvMoney: 500 })
})

test.each([
  ['2026-01-02', 'NO1'],
  ['2026-01-01', undefined],
])(
  'a bill of 2 January whose save was lost may be a draft with the same contents of %s: %s',
  async (BillDate, found) => {
    const { kept, bill } = stranger()
    const master = { ID: 'lost', BillNo: '', BillDate: '2026-01-02 03:04:05', ClientID: 'client' }
    kept.push({ master: { ...master, ID: 'draft', BillNo: 'NO1', BillDate } })
    const draft = await draftOf(bill.kind, asSent(1, { master }))
    expect(draft?.BillNo).toBe(found)
  },
)

test('rows that a server writes by itself when it books are no difference to what was entered, and nothing is left to save', async () => {
  const { bill } = shop()
  const { load, read } = bill.kind
  const rows = { Accounts: [{ CashBankCode: '现金', TaxInMoney: 5 }], CardLog: [{ UseMoney: 5 }] }
  Object.assign(bill.record, { Accounts: [] })
  bill.kind.load = async (key) => {
    const whole = await load(key)
    return whole.master.BillState ? read({ ...whole, ...rows }) : whole
  }
  await bill.store()
  await bill.settle(() => {})
  expect(dialog.alert).not.toHaveBeenCalled()
  expect(bill.isChanged).toBe(false)
})

test.each<[what: string, of: (amount: number) => Held]>([
  [
    'a recharge that adds to no line of the card',
    (IncCardMoney) => ({ master: { CardID: 'a', IncCardMoney }, Item: [{ ItemID: 'wash' }] }),
  ],
  ['an expense claim', (FeeMoney) => ({ master: { ClientID: '' }, details: [{ FeeItem: '差旅费', FeeMoney }] })],
  ['an inspection', (ExamResult) => ({ master: { CarCode: 'a' }, detail: [{ ExamName: '轮胎', ExamResult }] })],
])('%s is another bill when its figures are others', (_, of) =>
  expect(contentsOf(of(300))).not.toBe(contentsOf(of(500))),
)

test('an outcome that cannot be asked after is called unknown, until it is known', async () => {
  const { bill } = shop('settle lost', 'load unsent')
  await bill.store()
  await bill.run(() => bill.settle(() => {})).catch(() => {})
  expect([bill.isUnknown, vi.mocked(dialog.alert).mock.calls.length]).toEqual([true, 1])
  await bill.run(() => {})
  expect(bill.isUnknown).toBe(false)
})

test('a form that was left empty overnight begins a bill of the new day, one with content stays as it was', async () => {
  vi.useFakeTimers({ now: Date.now(), toFake: ['Date'] })
  const blank = () => ({ flag: 1 as const, master: { ID: 'id', BillNo: '', BillDate: currDate() } })
  const begin = () => useBill(describeBill<BillRecord>({ ...shop().bill.kind, blank }))
  const [empty, begun, evening] = [begin(), begin(), currDate()]
  Object.assign(begun.record.master, { BillRemark: '明早来取' })
  vi.setSystemTime(addDay(new Date(), 1))
  dispatchEvent(new Event('online'))
  await nextTick()
  expect(empty.record.master).toMatchObject({ BillDate: currDate() })
  expect(empty.isChanged).toBe(false)
  expect(begun.record.master).toMatchObject({ BillDate: evening })
  vi.useRealTimers()
})
