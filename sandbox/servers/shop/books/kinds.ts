// The life of a bill, the same for every kind: saved, voided, settled, reversed.
import { type Fields, refuse } from '../../../core/http'
import { received } from '../../../core/manners'
import { now } from '../../../core/time'
import { collection, register, removeWhere } from '../../../core/world'
import { companies } from '../people'
import { type Caller, holdsRight, requireRight, Right, shopActions } from '../server'
import { type Bill, billById, bills, type Clerk, goodsOf, type Head, isOpen, isSettled, joined } from './bills'
import { moneyLedger, post, type Posting, unpost } from './ledgers'
import { refuseClosedMonth } from './months'

type Step = 'load' | 'save' | 'void' | 'settle' | 'reverse'

export interface KindDescription {
  type: number
  /** How its numbers begin. */
  prefix: string
  /** The function code whose bits allow adding, modifying, voiding and settling. */
  right: number
  /** Without one, whoever may settle may reverse. */
  reverseRight?: [code: number, bit: number]
  /** Kinds may share a code: the request's `BillNo` or `BillType` tells which is meant. */
  actions: Partial<Record<Step, string | string[]>>
  /** What a settlement writes into the stock ledger and into the money ledger. Neither changes anything itself. */
  goods?(bill: Bill): Posting[]
  money?(bill: Bill): Posting[]
  /** Refuses a bill that may not be settled. */
  check?(bill: Bill): void
  /** The head fields that only the server changes, besides the usual ones, with their first values. */
  owns?: Fields
  /** Its head may name another company than its maker's. */
  forAnyCompany?: true
  /** The list that a save still changes once the bill is settled. Nothing else of that save counts. */
  pictures?: string
  /** Fills in what the server computes at every save. It may still refuse; `before` is the bill as it was. */
  complete?(bill: Bill, before?: Bill): void
  /** Head fields that follow from the books, for loads and list rows. */
  figures?(bill: Bill): Fields
  /** For bills that travel in another form than `{ master, …lists }`. */
  fromWire?(sent: Fields): Fields
  toWire?(bill: Bill): unknown
  /** Which bills its draft picker lists, if not the unsettled ones. */
  isDraft?(bill: Bill): boolean
}

type Event = 'saving' | 'voiding' | 'settling' | 'reversing' | 'saved' | 'voided' | 'settled' | 'reversed'
type Watcher = Partial<Record<Event, (bill: Bill, clerk: Clerk) => void>>

const watchers: Watcher[] = []

/** Hears of the bills of every kind. Before a step ("settling") it may refuse; after it ("settled") it must not. */
export const onBills = (watcher: Watcher) => void watchers.push(watcher)

const tell = (event: Event, bill: Bill, clerk: Clerk) => watchers.forEach((watcher) => watcher[event]?.(bill, clerk))

const approvalRules: ((bill: Bill) => boolean)[] = []

/** A bill for which the rule holds is settled only with `AuditResult` 1. */
export const requireApproval = (rule: (bill: Bill) => boolean) => void approvalRules.push(rule)
export const awaitsApproval = (bill: Bill) => bill.master.AuditResult !== 1 && approvalRules.some((rule) => rule(bill))

/** The last number given, by prefix and day. */
const counters = register<number>()

function nextNumber(prefix: string, at: string) {
  const stem = prefix + at.slice(0, 10).replaceAll('-', '')
  counters.set(stem, (counters.get(stem) ?? 0) + 1)
  return stem + String(counters.get(stem)).padStart(3, '0')
}

const UNTOUCHED = {
  BillState: 0,
  BillSettleTime: '',
  BillSettlePerson: '',
  FlagUnSettle: 0,
  AuditState: 0,
  AuditResult: 0,
}

function maker({ person: { ID, EmpName, EntInnerCode, EntCode, EntName } }: Clerk) {
  return { OperatorID: ID, OperatorName: EmpName, EntInnerCode, EntCode, EntName }
}

/** Settled bills in the order of their settlements, which their times don't tell within a second. */
const settlements = collection<Bill>()

/** The first bill settled since that was made from this one, or that has paid or used some of it. */
function laterBill(bill: Bill) {
  const { ID } = bill.master
  const names = ({ OpBillID, OpID }: Fields) => OpBillID === ID || OpID === ID
  return (
    moneyLedger.find((entry) => entry.against === ID && entry.bill.master.ID !== ID)?.bill ??
    settlements.slice(settlements.indexOf(bill) + 1).find((other) => [other.master, ...goodsOf(other)].some(names))
  )
}

export class Kind {
  constructor(readonly description: KindDescription) {}

  get type() {
    return this.description.type
  }

  all = () => bills.filter(({ master }) => master.BillType === this.type)
  settled = () => this.all().filter(isSettled)
  open = () => this.all().filter(isOpen)

  /** By whichever of its keys a request names. */
  find = ({ ID, BillID, BillNo }: Fields) => {
    const own = this.all()
    return own.find(({ master }) => master.ID === (ID || BillID)) ?? own.find(({ master }) => master.BillNo === BillNo)
  }

  get = (key: Fields) => this.find(key) ?? refuse('该单据不存在或已被作废')

  /** The head as loads and lists give it. */
  head = (bill: Bill): Head => joined(bill.master, { BillID: bill.master.ID }, this.description.figures?.(bill)) as Head

  load(bill: Bill) {
    const shown = { ...bill, flag: 2, master: this.head(bill) }
    return this.description.toWire?.(shown) ?? shown
  }

  /** Takes `{ master, …lists }`. Head fields and lists that are not sent stay as they are. */
  save({ flag, ...sent }: Fields, clerk: Clerk): Bill {
    const { type, prefix, owns, complete } = this.description
    const at = clerk.at ?? now()
    const known = this.find({ ID: sent.master?.ID || refuse('单据 ID 不能为空') })
    if (known && isSettled(known)) refuse('该单据已结算，不能修改')

    const owned: Fields = { BillType: type, BillNo: '', BillCreateTime: at, ...UNTOUCHED, ...maker(clerk), ...owns }
    if (known) for (const field in owned) owned[field] = known.master[field]
    if (this.description.forAnyCompany)
      Object.assign(
        owned,
        companies.find(({ EntInnerCode }) => EntInnerCode === sent.master.EntInnerCode),
      )
    const bill: Bill = { ...known, ...sent, master: joined(known?.master, sent.master, owned) as Head }
    bill.master.BillDate ||= at
    complete?.(bill, known)
    tell('saving', bill, clerk)

    bill.master.BillNo ||= nextNumber(prefix, at)
    if (known) Object.assign(known, bill)
    else bills.push(bill)
    tell('saved', known ?? bill, clerk)
    return known ?? bill
  }

  void(bill: Bill, clerk: Clerk) {
    if (isSettled(bill)) refuse('该单据已结算，不能作废')
    tell('voiding', bill, clerk)
    removeWhere(bills, (other) => other === bill)
    tell('voided', bill, clerk)
  }

  settle(bill: Bill, clerk: Clerk) {
    const at = clerk.at ?? now()
    if (isSettled(bill)) refuse('该单据已结算')
    if (awaitsApproval(bill)) refuse('该单据尚未通过审核')
    refuseClosedMonth(bill, at, '单据日期所在的月份已经月结')
    const { check, goods, money } = this.description
    check?.(bill)
    tell('settling', bill, clerk)
    post([...(goods?.(bill) ?? []), ...(money?.(bill) ?? [])], { bill, at, ahead: false })
    Object.assign(bill.master, { BillState: 1, BillSettleTime: at, BillSettlePerson: clerk.person.EmpName })
    settlements.push(bill)
    tell('settled', bill, clerk)
  }

  reverse(bill: Bill, clerk: Clerk) {
    if (isOpen(bill)) refuse('该单据未结算')
    refuseClosedMonth(bill, clerk.at ?? now(), '单据已经月结不允许重新结算')
    const later = laterBill(bill)
    if (later) refuse(`该单据已有后续单据 ${later.master.BillNo}，不能重新结算`)
    tell('reversing', bill, clerk)
    unpost(bill)
    removeWhere(settlements, (other) => other === bill)
    Object.assign(bill.master, { BillState: 0, BillSettleTime: '', BillSettlePerson: '', FlagUnSettle: 1 })
    tell('reversed', bill, clerk)
  }
}

/** By bill type. */
export const kinds = new Map<number, Kind>()

export const kindOf = (type: unknown) => kinds.get(Number(type)) ?? refuse(`未知的单据类型：${type}`)

const ANSWERS: Record<Step, (kind: Kind, data: Fields, caller: Caller) => unknown> = {
  load: (kind, key) => kind.load(kind.get(key)),

  save(kind, data, caller) {
    const { right, fromWire, pictures } = kind.description
    const sent = fromWire?.(data) ?? data
    // Whoever made a bill saves it again on the way to its settlement.
    const mayModify = kind.find({ ID: sent.master?.ID }) && holdsRight(caller.person, right, Right.modify)
    if (!mayModify) requireRight(caller, right, Right.add)
    const pictured = pictures && kind.settled().find(({ master }) => master.ID === sent.master?.ID)
    if (pictured) pictured[pictures] = sent[pictures] ?? pictured[pictures]
    // An adjustment goes by the id of the bill that it adjusts.
    const bill = billById(sent.master?.ID) ? sent : received(sent, caller.request)
    const { ID, BillNo } = (pictured || kind.save(bill, caller)).master
    return { ID, BillNo }
  },

  void(kind, key, caller) {
    requireRight(caller, kind.description.right, Right.void)
    kind.void(kind.get(key), caller)
  },

  settle(kind, key, caller) {
    requireRight(caller, kind.description.right, Right.settle)
    kind.settle(kind.get(key), caller)
  },

  reverse(kind, key, caller) {
    const { right, reverseRight = [right, Right.settle] } = kind.description
    requireRight(caller, ...reverseRight)
    kind.reverse(kind.get(key), caller)
  },
}

const kindsByAction = new Map<string, Kind[]>()

/** An adjustment has the keys of the bill that it adjusts: the later of the two is meant, if it is ready for the step. */
function readyKind(among: Kind[], step: string, { BillNo }: Fields) {
  const isReady = step === 'reverse' ? isSettled : isOpen
  const bill = bills.findLast((one) => one.master.BillNo === BillNo && isReady(one))
  return among.find(({ type }) => type === bill?.master.BillType)
}

const meantKind = (among: Kind[], step: string, data: Fields) =>
  among.find((kind) => kind.type === Number((kind.description.fromWire?.(data) ?? data).master?.BillType)) ??
  readyKind(among, step, data) ??
  among.find((kind) => kind.find({ BillNo: data.BillNo })) ??
  among.find((kind) => kind.find(data)) ??
  among[0]!

/** Lets further action codes load, save, void, settle or reverse the bills of a kind. */
export function billActions(kind: Kind, actions: KindDescription['actions']) {
  for (const [step, codes] of Object.entries(actions)) {
    for (const code of [codes].flat()) {
      const among = kindsByAction.get(code) ?? []
      kindsByAction.set(code, among)
      among.push(kind)
      if (among.length > 1) continue
      shopActions({ [code]: (data, caller) => ANSWERS[step as Step](meantKind(among, step, data), data, caller) })
    }
  }
}

/** Adds a kind of bill to the books, and answers its actions. */
export function billKind(description: KindDescription) {
  if (kinds.has(description.type)) throw new Error(`The bill type ${description.type} is described twice.`)
  const kind = new Kind(description)
  kinds.set(kind.type, kind)
  billActions(kind, description.actions)
  return kind
}
