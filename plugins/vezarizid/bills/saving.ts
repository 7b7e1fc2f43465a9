import { clone, filledOnly, put } from '@shared/helpers/records'
import { Overtaken, TransportFailure } from '@shared/server/failure'
import { dialog } from '@shared/ui/dialog'
import type { SentBill } from '@shop/core/stored'
import { changesBetween, isAgreed, type Change } from './changes'
import type { Loaded } from './describeBill'
import type { Editing } from './editing'
import type { BillKey, BillRecord } from './records'
import { useTakingOver, type Place } from './takingOver'
import { asSent, demandFate, draftOf, noteAnswer, noteKeys, noteSent, unlessRefused } from './unanswered'
import type { Work } from './useCommands'
import { asFound, changesSince, noteReply, repliesOf } from './worth'

/** An editor looks up for these what later lines are priced by. */
const isParty = ({ line, field = '' }: Change) => !line && /^(Client|Car|CardType|[MS]?Card)ID$/.test(field)

/** How a bill gets to the server without undoing what a colleague has saved meanwhile. */
export function useSaving<Whole extends BillRecord>(
  editing: Editing<Whole>,
  reload: () => Promise<void>,
  place: Place,
) {
  const { kind, record, loaded, commands, key, isChanged, markUnchanged, sum, takenOver } = editing
  const { newest, takeOver, takeBack } = useTakingOver(editing, place)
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

  async function take(current: Loaded<Whole>) {
    const changes = await takeOver(current)
    takenOver.value = [...takenOver.value, ...changes.filter(isAgreed)]
    return changes
  }

  async function update() {
    if (isFirst()) await demandFate(kind, record.value.master)
    const current = isFirst() ? await savedUnderSameKeys() : await newest()
    const changes = current ? await take(current) : []
    if (current) record.value.flag = 2
    return { current, changes }
  }

  /**
   * Another customer, car or card is left to the save, which ends with the newest bill: on this one, the card would put its
   * own discounts in place of what the colleague has agreed.
   */
  async function catchUp() {
    if (isFirst()) return
    const current = await newest()
    if (!(await changesSince(record.value, current)).some(isParty)) await take(current)
  }

  async function store(): Promise<true> {
    const { current, changes } = await update()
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
    if (isEditor && changes.some(isParty)) await place.showNewest()
    return true
  }

  async function save(afterStoring?: Work): Promise<true> {
    sum()
    const { current, changes } = await update()
    const isDone = current && isWritten(current)
    if (!isDone) await write()
    await afterStoring?.()
    const { ID } = key()
    if (changes.some(isParty)) await place.showNewest()
    else if (isDone) loaded.value = { ...current.master }
    else await reload()
    // Until now the user has been told of nothing but failures, and may enter the bill once more.
    noteAnswer(ID)
    return true
  }

  /** Takes over one list that was stored by a way of its own, such as a signature. */
  async function refresh(list: string & keyof Whole) {
    const current = (await kind.load(key())) as Whole
    editing.quietly(() => (record.value[list] = current[list]))
    for (const { given } of await repliesOf(record.value)) put(given, { [list]: clone(current[list]) })
  }

  return { store, save, refresh, takeBack, catchUp }
}
