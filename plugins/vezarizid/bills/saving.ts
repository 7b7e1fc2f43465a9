import { clone, put } from '@shared/helpers/records'
import { Overtaken } from '@shared/server/failure'
import { needInvoiceTypes } from '@shop/core/session/referenceLists'
import { changesBetween, isAgreed, type Change } from './changes'
import type { Loaded } from './describeBill'
import type { Editing } from './editing'
import type { BillRecord } from './records'
import { useTakingOver, type Place } from './takingOver'
import {
  asSent,
  demandFate,
  demandSource,
  draftOf,
  lastSends,
  noteAnswer,
  unlessAnswered,
  unlessRefused,
} from './unanswered'
import type { Work } from './useCommands'
import { asFound, changesSince, noteReply, repliesOf } from './worth'
import { useWriting } from './writing'

/** An editor looks up for these what later lines are priced by. */
const isParty = ({ line, field = '' }: Change) => !line && /^(Client|Car|CardType|[MS]?Card)ID$/.test(field)

/** How a bill gets to the server without undoing what a colleague has saved meanwhile. */
export function useSaving<Whole extends BillRecord>(
  editing: Editing<Whole>,
  reload: () => Promise<void>,
  place: Place,
) {
  const { kind, record, loaded, isFirst, commands, key, isChanged, sum, takenOver } = editing
  const { write, findUnanswered } = useWriting(editing)
  const { newest, takeOver, takeBack } = useTakingOver(editing, place)
  /** Whoever has left the screen does not hear of the answer, and may enter the bill once more. */
  const noteHeard = (ID: string) => commands.isLeft() || noteAnswer(ID)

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
    // Without them its lines would be stored untaxed.
    if ('TaxRate' in record.value.master) await needInvoiceTypes().catch(unlessAnswered)
    if (isFirst()) {
      await demandFate(kind, record.value)
      await demandSource(kind, record.value)
    }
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
    // The checks that follow would ask a form that is gone, or its user on another screen.
    if (commands.isLeft()) throw new Overtaken()
    if (!(await changesSince(record.value, current)).some(isParty)) await take(current)
  }

  /** Gives the server's bill if there was nothing to write. */
  async function send() {
    const { current, changes } = await update()
    if (current && isWritten(current)) return { written: current, changes }
    if (current && !place.isSettlement && (await kind.mayChange?.(record.value.master)) === false) throw new Overtaken()
    await write()
    return { changes }
  }

  /** One after the other: the user may have left another screen that is still reading or writing the same bill. */
  function sendInTurn() {
    const answer = findUnanswered().then(send)
    const end = answer.catch(() => {})
    lastSends.set(key().ID, end)
    return answer
  }

  async function store(): Promise<true> {
    const isEditor = !!loaded.value
    const { written, changes } = await sendInTurn()
    if (!written) {
      const sent = await repliesOf(record.value)
      noteReply(
        record.value,
        kind.load(key()).then(repliesOf, () => sent),
      )
    }
    noteHeard(key().ID)
    if (isEditor && changes.some(isParty)) await place.showNewest()
    return true
  }

  async function save(afterStoring?: Work): Promise<true> {
    sum()
    const { written, changes } = await sendInTurn()
    await afterStoring?.()
    const { ID } = key()
    if (changes.some(isParty)) await place.showNewest()
    else if (written) loaded.value = { ...written.master }
    else await reload()
    noteHeard(ID)
    return true
  }

  /** Takes over one list that was stored by a way of its own, such as a signature. */
  async function refresh(list: string & keyof Whole) {
    const current = (await kind.load(key())) as Whole
    editing.quietly(() => (record.value[list] = current[list]))
    for (const { given } of await repliesOf(record.value)) put(given, { [list]: clone(current[list]) })
  }

  return { store, save, refresh, takeBack, catchUp, findUnanswered }
}
