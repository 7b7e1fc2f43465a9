// Bills whose first save, settlement or charge has had no answer yet. They are remembered on the phone until another account
// logs in: a user who makes a new bill for the same customer, perhaps after the app was closed or after a log-out, may be
// doing the same work twice.
import { sameId } from '@shared/helpers/records'
import { Overtaken, Refusal, TransportFailure } from '@shared/server/failure'
import { dialog } from '@shared/ui/dialog'
import { shopStored, type SentBill, type SentCharge } from '@shop/core/stored'
import { textOf, type Held, type Row } from './changes'
import type { BillDescription } from './describeBill'
import { importsAgain } from './questions'
import { isSettled, keyOf, type BillHead, type BillKey, type BillRecord, type DraftRow } from './records'

type Kind = Pick<BillDescription<BillRecord>, 'type' | 'load' | 'drafts' | 'sum'>

/** A recharge's amount stands beside its lines, which may all be empty. */
const WHOM = ['ClientID', 'CarCode', 'CardID', 'CardCode', 'InEntInnerCode', 'IncCardMoney']
// prettier-ignore
const WHAT = [
  'PartID', 'ItemID', 'PackageID', 'OpBillID', 'Amount', 'NewAmount', 'ManHour', 'TaxInMoney', 'RecvMoney', 'PayMoney',
  'FeeItem', 'FeeMoney', 'ExamName', 'ExamResult',
]
const HOW_MUCH = ['ShouldMoney', 'PayMoneySum', 'RecvMoneySum', 'PayMoney', 'RecvMoney', 'TransferMoney']

const pick = (row: Row, fields: string[]) => fields.map((field) => textOf(row[field])).join()

/** Whom a bill is for, which goods, how many and how much: what tells it from another of the same customer. */
export function contentsOf({ master, ...lists }: Held) {
  const rows = Object.values(lists).flatMap((rows: unknown) => (Array.isArray(rows) ? (rows as Row[]) : []))
  const lines = rows.map((row) => pick(row, WHAT)).filter((text) => /\w/.test(text))
  return [pick(master as Row, WHOM), ...(lines.length ? lines.sort() : [pick(master as Row, HOW_MUCH)])].join(';')
}

export function asSent(type: number, bill: Held): SentBill {
  const { ID, BillNo, BillDate, ClientID } = bill.master as BillHead & Partial<DraftRow>
  return { type, ID, BillNo, BillDate, ClientID, contents: contentsOf(bill) }
}

const all = () => shopStored.unansweredBills.get() ?? []

/** How the bill was sent, as long as nobody knows whether it has arrived. */
export const unansweredOf = (type: number, billId: string) =>
  all().find((sent) => sent.type === type && sent.ID === billId)

export const noteAnswer = (ID: string) => {
  const left = all().filter((sent) => sent.ID !== ID)
  if (left.length < all().length) shopStored.unansweredBills.set(left)
}

const charges = () => shopStored.sentCharges.get() ?? []

/** What this phone has charged for the bill since it was last settled. */
export const chargeOf = (billId: string) => charges().find(({ ID }) => ID === billId)
export const forgetCharge = (billId: string) => shopStored.sentCharges.set(charges().filter(({ ID }) => ID !== billId))

export function noteCharge(charge: SentCharge) {
  forgetCharge(charge.ID)
  shopStored.sentCharges.set([...charges(), charge])
}

/** To be called before the request goes out: the app may be closed while it waits. */
export const noteSent = (sent: SentBill) =>
  shopStored.unansweredBills.set([...all().filter(({ ID }) => ID !== sent.ID), sent])

/** By the bill's id: the end of its last save or command, which may still be under way from a screen that the user has left. */
export const lastSends = new Map<string, Promise<unknown>>()

/** The server may have given the bill keys of its own. */
export const noteKeys = (ID: string, keys: BillKey) =>
  shopStored.unansweredBills.set(all().map((sent) => (sent.ID === ID ? { ...sent, ...keys } : sent)))

/**
 * Bills whose settlement or other command was done only after their user had gone back. He may overlook the word of it while
 * he enters the same once more.
 */
export const answeredLate = new Map<string, SentBill>()

/** Midnight stands for a day, which many bills may share. */
const HAS_SECONDS = / (?!00:00:00)\d\d:\d\d:\d\d$/

/** A server may give ids of its own, but it keeps the customer, and the second at which the phone began the bill. */
const isTwin = (draft: DraftRow, { BillDate = '', ClientID }: SentBill) =>
  HAS_SECONDS.test(BillDate) && draft.BillDate === BillDate && sameId(draft.ClientID || undefined, ClientID)

const loadIfThere = (kind: Kind, key: BillKey) =>
  kind.load(keyOf(key)).catch((error) => {
    if (!(error instanceof Refusal)) throw error
  })

/** An inspection stays a draft for ever, and the next one may well find the same. */
const isOfSameDay = (draft: DraftRow, sent: SentBill) =>
  !draft.BillDate || !sent.BillDate || draft.BillDate.slice(0, 10) === sent.BillDate.slice(0, 10)

/** The draft that such a bill has become, whatever its user has changed since. Contents alone are no sure sign. */
export async function draftOf(kind: Kind, sent: SentBill) {
  const { rows } = await kind.drafts({ pageIndex: 1, pageSize: -1 })
  const own = rows.find(({ ID }) => sameId(ID, sent.ID)) ?? rows.find((draft) => isTwin(draft, sent))
  if (own || sent.BillNo) return own && { ...keyOf(own), isSure: true }
  for (const draft of rows) {
    if ((draft.ClientID || '') !== (sent.ClientID || '') || !isOfSameDay(draft, sent)) continue
    const bill = await loadIfThere(kind, draft)
    if (bill && contentsOf(bill) === sent.contents) return { ...keyOf(draft), isSure: false }
  }
}

/** Some users may save bills, but not list them. Only they themselves can then find out what has become of one. */
export function unlessRefused(error: unknown) {
  if (!(error instanceof Refusal)) throw error
  return 'refused' as const
}

/** What the server says of such a bill, in the user's words; nothing when it never arrived, or is gone. */
async function fateOf(kind: Kind, sent: SentBill, isUnderWay: boolean) {
  const draft = await draftOf(kind, sent).catch(unlessRefused)
  if (draft === 'refused') return '单据可能已保存'
  const open = `${chargeOf(sent.ID) ? '客户可能已扫码付款，' : ''}${isUnderWay ? '仍在处理中' : '尚未结算'}`
  if (draft) return draft.isSure ? `单据${draft.BillNo}已保存，${open}` : `单据可能已保存为${draft.BillNo}，${open}`
  const bill = sent.BillNo && (await loadIfThere(kind, sent))
  return bill && isSettled(bill.master) && `单据${sent.BillNo}已结算`
}

/** Who waits for longer, and is not told why, goes back and enters his bill twice. */
const PATIENCE = 5000

/**
 * Asked before a new bill is saved: if an earlier one for the same customer did arrive, the user decides. Throws when the
 * new bill is not to be saved, also because the server does not answer.
 */
export async function demandFate(kind: Kind, bill: Held) {
  const { ID, ClientID } = bill.master as BillHead & Partial<DraftRow>
  const isLike = (sent: SentBill) =>
    sent.type === kind.type && (sent.ClientID || '') === (ClientID || '') && !sameId(sent.ID, ID)
  const patience = new Promise((end) => setTimeout(end, PATIENCE, 'over'))
  const underWay = new Set<string>()
  for (const { ID, BillNo } of all().filter(isLike)) {
    const answer = lastSends.get(ID)
    // Of a bill without a number, the server can tell nothing before its first save has ended.
    if ((await (BillNo ? Promise.race([answer, patience]) : answer)) === 'over') underWay.add(ID)
  }
  const isRepeated = (sent: SentBill) => isLike(sent) && sent.contents === contentsOf(bill)
  for (const sent of [...all().filter(isLike), ...[...answeredLate.values()].filter(isRepeated)]) {
    const fate = await fateOf(kind, sent, underWay.has(sent.ID))
    const which = answeredLate.has(sent.ID) ? '内容相同' : '没有收到答复'
    const question = `刚才${which}的${fate}。还要${ClientID ? '为该客户' : ''}再开一张吗？`
    if (fate && (await dialog.either(question, '不再保存', '再开一张')) !== '再开一张') throw new Overtaken()
    noteAnswer(sent.ID)
    answeredLate.delete(sent.ID)
  }
}

/** A server that fails at another record must not keep this one from being saved. */
export function unlessAnswered(error: unknown): undefined {
  if (!(error instanceof TransportFailure && error.status)) unlessRefused(error)
}

/** A colleague may have saved a bill of the same source since this one was begun. */
export async function demandSource<Bill extends BillRecord>(kind: BillDescription<Bill>, bill: Bill) {
  const taker = await kind.takenBy?.(bill).catch(unlessAnswered)
  if (taker && !(await importsAgain())) throw new Overtaken()
}
