// A colleague may save a bill while its user works on it. What he has changed comes to the screen, and nobody's work is lost.
import { clone } from '@shared/helpers/records'
import { Overtaken } from '@shared/server/failure'
import { dialog } from '@shared/ui/dialog'
import { toast } from '@shared/ui/toast'
import type { ApprovedHead } from './approval/records'
import { isApprovalOn, isSubmitted } from './approval/standing'
import { demandOpen } from './changeBill'
import { changesBetween, isAgreed, isSame, type Change, type Held, type Row } from './changes'
import type { Loaded } from './describeBill'
import type { Editing } from './editing'
import { isAddedToo, keepCounted, keepIssued, merge, type Past } from './merge'
import { isSettled, type BillRecord } from './records'
import { noteAnswer } from './unanswered'
import { isVisible, wordsOf } from './words'
import { asFound, copyOf, isAsSeen, noteReply, noteScreen, pastOf, repliesOf } from './worth'

/** What depends on the screen that the bill is on. */
export interface Place {
  showNewest(): unknown
  readonly isSettlement: boolean
}

const MERGED = '其他人也修改了此单据，双方的修改都已保留，请核对。'
const REFRESHED = '其他人刚刚修改了此单据，已为您显示最新内容，请核对。'

/** A settlement keeps its sums: if a colleague has changed the money, it does not get as far as merging. */
function keepSums({ master }: Held, [mine]: Held[]) {
  const sums = Object.entries(mine!.master).filter(([field]) => /(Money|Sum)$/.test(field))
  Object.assign(master, Object.fromEntries(sums))
}

/**
 * Whoever is about to take money, or to pay it, decides anew. The next settlement begins with proposals: what a card was to
 * pay would else be taken in cash.
 */
export async function showChanged(changes: Change[], place: Place): Promise<never> {
  const entered = place.isSettlement ? '刚才录入的结算方式、优惠、抵扣等可能未保留，再次结算时请核对。' : ''
  await dialog.alert(`其他人刚刚修改了此单据（${wordsOf(changes)}），单据尚未结算。请核对最新内容后再结算。${entered}`)
  await place.showNewest()
  throw new Overtaken()
}

export function useTakingOver<Whole extends BillRecord>(editing: Editing<Whole>, place: Place) {
  const { kind, record, key, isChanged, sum } = editing

  async function newest() {
    const current = await kind.load(key())
    if (isSettled(current.master)) {
      noteAnswer(key().ID)
      demandOpen(current.master, (await isLeftOut(current)) ? '，您的修改不能保存' : '')
    }
    return current
  }

  /**
   * Two may count the same shelves on one bill: who hears only that it is settled takes his own work for booked. But it is in
   * there if only the answer to its save was lost, and nobody must enter it once more.
   */
  async function isLeftOut(current: Held) {
    if (!isChanged.value || place.isSettlement) return false
    const sent = (await pastOf(record.value, current))?.reply.found
    return !sent || changesBetween(sent, record.value).length > 0
  }

  /** What has been changed since the user got the bill, and the states by which it is merged. */
  async function newsIn(current: Held) {
    const [{ given: theirs } = { given: current }] = await repliesOf(current)
    const { reply, changes } = (await pastOf(record.value, theirs)) ?? { changes: [] }
    const past = reply && { given: reply.given, found: reply.found ?? asFound(record.value)!, theirs }
    return { past, changes }
  }

  /** Such as a sum that another client had stored otherwise: a colleague's phone has only brought it in step. */
  const isShown = ({ line, field }: Change, { theirs }: Past) =>
    !line && isSame((record.value.master as object as Row)[field!], (theirs.master as Row)[field!])

  /** The approvers must get what they see. */
  async function demandUnlocked(current: Loaded<Whole>) {
    const [before, now] = [record.value.master, current.master] as Partial<ApprovedHead>[] as ApprovedHead[]
    if (!isChanged.value || isSubmitted(before!) || !isSubmitted(now!) || !isApprovalOn(now!.BillType)) return
    const question = '其他人已将此单据提交审核，您的修改不能保存。查看最新单据会放弃您的修改。'
    if (await dialog.confirm(question, { confirmText: '查看最新' })) await place.showNewest()
    throw new Overtaken()
  }

  /** What is out of stock must first come back before it can leave the bill, and what came back is not charged. */
  async function demandGoods(past: Past) {
    const namesOf = (lines: Row[]) => wordsOf(lines.map((line) => ({ list: '', line })))
    const given = clone(past.given)
    const seen = { ...past, given }
    const [issued, counted] = [keepIssued(record.value, seen), keepCounted(record.value, seen)]
    if (!issued.length && !counted.length) return
    // Only here: a screen below still shows its own bill as it was.
    const known = await repliesOf(record.value)
    noteReply(
      record.value,
      known.map((reply) => (reply.given === past.given ? { ...reply, given } : reply)),
    )
    sum()
    const twice = issued.filter((line) => isAddedToo(record.value, given, line))
    const warning = twice.length
      ? `\n您也添加了${namesOf(twice)}，单据中现有两行，可能重复收费。如是同一份，请删除未出库的一行。`
      : ''
    if (issued.length)
      await dialog.alert(
        `${namesOf(issued)}刚刚已出库，已按出库的内容保留在单据中，请核对。如需修改，请先退库。${warning}`,
      )
    if (counted.length)
      await dialog.alert(
        `仓库刚刚更改了${namesOf(counted)}的领用数量，单据已按此更新，您对该商品的修改未保留，请核对。`,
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
    const { past, changes: all } = await newsIn(current)
    const changes = all.filter((change) => !isShown(change, past!))
    // A settlement has sums of its own, and need not look like the newest bill.
    const agreed = place.isSettlement ? changes.filter(isAgreed) : []
    if (agreed.length) await showChanged(agreed, place)
    if (!past) return changes
    if (!place.isSettlement) await demandGoods(past)
    const total = place.isSettlement ? keepSums : (changes.length && kind.sumMerged) || sum
    // What has come is what this user has stored on another screen.
    if (changes.length && (await isAsSeen(record.value, current))) {
      layOver(past, total)
      return []
    }
    const clashes = merge(clone(record.value), past, total)
    if (clashes.length) await demandConsent(clashes)
    // A settlement shows none of the fields that it does not ask about, so there is nothing to check.
    else if (!place.isSettlement && changes.some(isVisible)) toast.info(isChanged.value ? MERGED : REFRESHED)
    layOver(past, total)
    // A colleague may have saved once more while the user was being asked.
    return clashes.length ? [...changes, ...(await takeOver(await newest()))] : changes
  }

  /** Goes on from what the user has stored on a screen that works on a copy. */
  async function takeBack() {
    const { master } = record.value
    const copy = copyOf(record.value)
    const [stored] = copy ? await repliesOf(copy) : []
    // With `found`, the copy was sent and not loaded since, so its sums are those of the other screen.
    if (!stored || stored.found) return
    const { past, changes } = await newsIn(stored.given)
    if (!past || !changes.length || record.value.master !== master) return
    const seen = { ...past, given: clone(past.given) }
    keepIssued(record.value, seen)
    keepCounted(record.value, seen)
    layOver(past, kind.sumMerged ?? sum)
  }

  return { newest, takeOver, takeBack }
}
