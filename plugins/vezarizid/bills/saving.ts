import { clone, filledOnly, put } from '@shared/helpers/records'
import { Overtaken, TransportFailure } from '@shared/server/failure'
import { dialog } from '@shared/ui/dialog'
import { toast } from '@shared/ui/toast'
import type { SentBill } from '@shop/core/stored'
import type { ApprovedHead } from './approval/records'
import { isApprovalOn, isSubmitted } from './approval/standing'
import { demandOpen } from './changeBill'
import { changesBetween, isAgreed, type Change, type Held } from './changes'
import type { Loaded } from './describeBill'
import type { Editing } from './editing'
import { keepIssued, merge, type Past } from './merge'
import { isSettled, type BillKey, type BillRecord } from './records'
import { asSent, demandFate, draftOf, noteAnswer, noteKeys, noteSent, unlessRefused } from './unanswered'
import type { Work } from './useCommands'
import { wordsOf } from './words'
import { asFound, copyOf, isAsSeen, noteReply, noteScreen, pastOf, repliesOf } from './worth'

/** What depends on the screen that the bill is on. */
export interface Place {
  showNewest(): unknown
  readonly isSettlement: boolean
}

const MERGED = '其他人也修改了此单据，双方的修改都已保留，请核对。'
const REFRESHED = '其他人刚刚修改了此单据，已为您显示最新内容，请核对。'

/** Whoever is about to take money, or to pay it, decides anew. */
export async function showChanged(changes: Change[], place: Place): Promise<never> {
  await dialog.alert(`其他人刚刚修改了此单据（${wordsOf(changes)}），单据尚未结算。请核对最新内容后再结算。`)
  await place.showNewest()
  throw new Overtaken()
}

/** An editor looks up for these what later lines are priced by. */
const isParty = ({ line, field = '' }: Change) => !line && /^(Client|Car|CardType|[MS]?Card)ID$/.test(field)

/** How a bill gets to the server without undoing what a colleague has saved meanwhile. */
export function useSaving<Whole extends BillRecord>(
  editing: Editing<Whole>,
  reload: () => Promise<void>,
  place: Place,
) {
  const { kind, record, loaded, commands, key, isChanged, markUnchanged, sum, takenOver } = editing
  // Not by its number: an adjustment begins with that of its service bill.
  const isFirst = () => record.value.flag === 1 && !loaded.value

  function takeKeys({ ID, BillNo }: Partial<BillKey>) {
    const before = key()
    put(record.value.master, filledOnly({ ID, BillNo }))
    record.value.flag = 2
    noteKeys(before.ID, key())
  }

  /** For a first save whose answer has not come, or has named no number. */
  async function findSaved(sent: SentBill, isSaved = false) {
    const found = await draftOf(kind, sent).catch(unlessRefused)
    if (found === 'refused' && !isSaved) {
      const answer = await dialog.either('刚才没有收到答复，单据可能已保存。还要再次保存吗？', '不再保存', '再次保存')
      if (answer !== '再次保存') throw new Overtaken()
    }
    if (!found || found === 'refused') return
    const question = `刚才没有收到答复。单据${found.BillNo}的内容与之相同，是同一张单据吗？`
    if (!isSaved && !found.isSure && (await dialog.either(question, '是同一张', '另存一张')) !== '是同一张') return
    takeKeys(found)
  }

  async function write() {
    const sent = clone(record.value)
    const asked = isFirst() && asSent(kind.type, sent)
    if (asked) noteSent(asked)
    try {
      takeKeys((await kind.save(clone(sent))) ?? {})
      if (asked && !key().BillNo) await findSaved(asked, true)
    } catch (error) {
      // The server may have it by now: the next save, the checks and a void must know that.
      if (error instanceof TransportFailure) {
        noteReply(record.value, [...(await repliesOf(record.value)), { given: sent, found: sent }])
        if (asked) commands.beforeNext(() => findSaved(asked))
      } else if (asked) noteAnswer(asked.ID)
      throw error
    }
    noteReply(record.value, [{ given: sent, found: sent }])
    markUnchanged()
  }

  async function newest() {
    const current = await kind.load(key())
    if (isSettled(current.master)) noteAnswer(key().ID)
    demandOpen(current.master)
    return current
  }

  /** What has been changed since the user got the bill, and the states by which it is merged. */
  async function newsIn(current: Held) {
    const [{ given: theirs } = { given: current }] = await repliesOf(current)
    const { reply, changes } = (await pastOf(record.value, theirs)) ?? { changes: [] }
    const past = reply && { given: reply.given, found: reply.found ?? asFound(record.value)!, theirs }
    return { past, changes }
  }

  /** The approvers must get what they see. */
  async function demandUnlocked(current: Loaded<Whole>) {
    const [before, now] = [record.value.master, current.master] as Partial<ApprovedHead>[] as ApprovedHead[]
    if (!isChanged.value || isSubmitted(before!) || !isSubmitted(now!) || !isApprovalOn(now!.BillType)) return
    const question = '其他人已将此单据提交审核，您的修改不能保存。查看最新单据会放弃您的修改。'
    if (await dialog.confirm(question, { confirmText: '查看最新' })) await place.showNewest()
    throw new Overtaken()
  }

  /** What is out of stock must first come back, before it can leave the bill. */
  async function demandGoods(past: Past) {
    const issued = keepIssued(record.value, past)
    if (!issued.length) return
    sum()
    await dialog.alert(
      `${wordsOf(issued.map((line) => ({ list: '', line })))}刚刚已出库，已按出库的内容保留在单据中，请核对。如需修改，请先退库。`,
    )
    throw new Overtaken()
  }

  async function demandConsent(clashes: Change[]) {
    const question = `其他人也修改了${wordsOf(clashes)}。查看最新单据会放弃您的修改，继续保存会以您的修改为准。`
    const answer = await dialog.either(question, '查看最新', '继续保存')
    if (answer === '继续保存') return
    if (answer) await place.showNewest()
    throw new Overtaken()
  }

  function layOver(past: Past, total: (bill: Whole, versions: Whole[]) => unknown) {
    const [wasChanged, found] = [isChanged.value, clone(past.found) as Whole]
    merge(record.value, past, total)
    merge(found, past, total)
    noteScreen(record.value, wasChanged ? found : record.value)
    noteReply(record.value, [{ given: past.theirs }])
  }

  /** Takes over what a colleague has changed since, and answers what that is. Who has changed the same is asked. */
  async function takeOver(current: Loaded<Whole>): Promise<Change[]> {
    await demandUnlocked(current)
    const { past, changes } = await newsIn(current)
    // A settlement has sums of its own, and need not look like the newest bill.
    const agreed = place.isSettlement ? changes.filter(isAgreed) : []
    if (agreed.length) await showChanged(agreed, place)
    if (!past || (place.isSettlement && !changes.length)) return changes
    if (!place.isSettlement) await demandGoods(past)
    const total = place.isSettlement ? () => {} : (changes.length && kind.sumMerged) || sum
    // The user's own work, on another screen.
    if (changes.length && (await isAsSeen(record.value, current))) {
      layOver(past, total)
      return []
    }
    const clashes = merge(clone(record.value), past, total)
    if (clashes.length) await demandConsent(clashes)
    else if (changes.length) toast.info(isChanged.value ? MERGED : REFRESHED)
    layOver(past, total)
    // A colleague may have saved once more while the user was being asked.
    return clashes.length ? [...changes, ...(await takeOver(await newest()))] : changes
  }

  /** The app may also have entered something by itself, such as today's date. */
  function isWritten(current: Loaded<Whole>) {
    const there = clone(current)
    sum(there)
    return !!loaded.value && !isChanged.value && !changesBetween(there, record.value).length
  }

  /**
   * An adjustment has the keys of its service bill from the start, and a colleague may have saved one under them. Both have
   * begun with the same lines.
   */
  async function savedUnderSameKeys() {
    if (!key().BillNo) return
    const begun = asFound(record.value)!
    if (!(await repliesOf(record.value)).length) noteReply(record.value, [{ given: begun, found: begun }])
    const there = await draftOf(kind, asSent(kind.type, record.value)).catch(unlessRefused)
    return there && there !== 'refused' ? newest() : undefined
  }

  /** A colleague has given the bill another customer, car or card. The next save ends with what that changes. */
  let hasNewParty = false
  function takeNewParty() {
    const isNew = hasNewParty
    hasNewParty = false
    return isNew
  }

  async function catchUp() {
    if (isFirst()) await demandFate(kind, record.value.master)
    const current = isFirst() ? await savedUnderSameKeys() : await newest()
    const changes = current ? await takeOver(current) : []
    if (current) record.value.flag = 2
    takenOver.value = changes.filter(isAgreed)
    hasNewParty ||= changes.some(isParty)
    return current
  }

  async function store(): Promise<true> {
    const current = await catchUp()
    const isEditor = !!loaded.value
    if (!current || !isWritten(current)) {
      await write()
      const sent = await repliesOf(record.value)
      noteReply(
        record.value,
        kind.load(key()).then(repliesOf, () => sent),
      )
    }
    noteAnswer(key().ID)
    if (takeNewParty() && isEditor) await place.showNewest()
    return true
  }

  async function save(afterStoring?: Work): Promise<true> {
    sum()
    const current = await catchUp()
    const isDone = current && isWritten(current)
    if (!isDone) await write()
    await afterStoring?.()
    const { ID } = key()
    if (takeNewParty()) await place.showNewest()
    else if (isDone) loaded.value = { ...current.master }
    else await reload()
    // Until now the user has been told of nothing but failures, and may enter the bill once more.
    noteAnswer(ID)
    return true
  }

  /** Takes over one list that was stored by a way of its own, such as a signature. */
  async function refresh(list: string & keyof Whole) {
    const current = (await kind.load(key())) as Whole
    editing.quietly(() => Object.assign(record.value, { [list]: current[list] }))
    for (const { given } of await repliesOf(record.value)) put(given, { [list]: clone(current[list]) })
  }

  async function takeBack() {
    const { master } = record.value
    const copy = copyOf(record.value)
    const [stored] = copy ? await repliesOf(copy) : []
    // What was sent, and not loaded since, has sums of its own screen.
    if (!stored || stored.found) return
    const { past, changes } = await newsIn(stored.given)
    if (past && changes.length && record.value.master === master) layOver(past, kind.sumMerged ?? sum)
  }

  return { store, save, refresh, takeBack, catchUp: async () => void (isFirst() || (await catchUp())) }
}
