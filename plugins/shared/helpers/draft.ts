import { computed, reactive, ref, shallowRef, type Ref } from 'vue'
import { topEntry, type Entry } from '../screens/stack'
import { Overtaken, TransportFailure } from '../server/failure'
import { dialog } from '../ui/dialog'
import { titleOf } from '../ui/form/titles'
import { latest, queue } from './async'
import { mergeChanges, sameValues, type Merging, type Path } from './merge'
import { clone, isObject } from './records'

/** How two people's changes of one kind of record go together. */
export interface Terms<Whole> extends Pick<Merging, 'rowKey'> {
  /** What a row of a list is about, in words. */
  rowName?(row: never): string
  /** Recomputes sums and other derived fields. Their changes count as nobody's. */
  sum?(record: Whole): unknown
}

/** How one kind of record gets from its server and back. */
interface Keeper<Whole, Saved> extends Terms<Whole> {
  fetch(id: string, loading?: boolean): Promise<Whole>
  store(record: Whole, isNew: boolean): Promise<Saved>
}

export interface Draft<Whole, Saved = unknown> {
  readonly record: Whole
  /** Neither loaded nor saved yet. */
  readonly isNew: boolean
  readonly isChanged: boolean
  load(id: string, loading?: boolean): Promise<void>
  /** Goes on with a record that the server does not know. */
  start(record: Whole): void
  /** For what the screen fills in by itself, which is no change of the user's. */
  preset(change: (record: Whole) => unknown): void
  /** Saves run one after the other. */
  save(): Promise<Saved>
}

function idOf(record: unknown) {
  const { master, ID } = (record ?? {}) as { master?: { ID?: string }; ID?: string }
  return master?.ID ?? ID ?? ''
}

/** The screens that are saving. One whose save waits for the user's answer is not. */
const saving = new Set<Entry | undefined>()

/** Whether the screen's record is on its way to its server: nobody can take that back. */
export const isSaving = () => saving.has(topEntry())

const [SEE_THEIRS, KEEP_MINE] = ['看对方的', '保存我的']

/** The name of a value for the user. Empty when no screen has shown the field. */
function nameOf(path: Path, rowName?: (row: never) => string) {
  const row = path.find(isObject)
  const field = path[path.length - 1]
  const ofRow = row && rowName?.(row as never)
  return row === field ? ofRow : titleOf(field) && [ofRow, titleOf(field)].filter(Boolean).join('的')
}

/** Puts both people's changes together. Where they touch the same field, the user decides. */
async function mergeOrAsk<Whole>(before: Whole, mine: Whole, theirs: Whole, { rowKey, rowName, sum }: Terms<Whole>) {
  const names = new Set<string | undefined>()
  function mergeFor(winner: 'mine' | 'theirs') {
    const tie: Merging['tie'] = (ofMine, ofTheirs, path) => {
      names.add(nameOf(path, rowName))
      return winner === 'mine' ? ofMine : ofTheirs
    }
    const merged = clone(mergeChanges(before, mine, theirs, { rowKey, tie }))
    if (![mine, theirs].some((one) => sameValues(one, merged))) sum?.(merged)
    return merged
  }
  const [own, other] = [mergeFor('mine'), mergeFor('theirs')]
  if (sameValues(own, other)) return { merged: own }
  const what = [...names].filter(Boolean).join('、') || '您修改的内容'
  const choice = await dialog.either(`其他人刚刚也修改了${what}。`, SEE_THEIRS, KEEP_MINE)
  if (!choice) throw new Overtaken()
  return { merged: choice === KEEP_MINE ? own : other, choice }
}

/**
 * A record under edit, of a kind that its server only takes whole. A save reads the record again and changes only what
 * this user changed, so it wipes nothing that a colleague saved meanwhile. Where both changed the same thing, the user
 * is asked. A failed save leaves everything for the next.
 */
export function useDraft<Whole, Saved>(blank: Whole, { fetch, store, ...terms }: Keeper<Whole, Saved>) {
  const record = ref(blank) as Ref<Whole>
  /** As the server last had it. */
  const base = shallowRef(clone(blank))
  /** The same, with what the screen has filled in by itself. */
  const untouched = shallowRef(clone(blank))
  /** A change as it was sent, without an answer: the server may have it. */
  const unanswered = shallowRef<Whole>()
  const isNew = ref(true)
  const fetchLatest = latest(fetch)
  const inTurn = queue()
  const screen = topEntry()

  function onItsWay<Answer>(request: Promise<Answer>) {
    saving.add(screen)
    return request.finally(() => saving.delete(screen))
  }

  function hold(next: Whole, unknownToServer: boolean) {
    record.value = next
    base.value = untouched.value = clone(next)
    isNew.value = unknownToServer
    unanswered.value = undefined
  }

  function preset(change: (record: Whole) => unknown) {
    change(record.value)
    const before = clone(untouched.value)
    change(before)
    untouched.value = clone(before)
  }

  /** Whether the server holds all that was changed since `before` and sent without an answer. */
  function hasArrived(before: Whole, theirs: Whole) {
    if (!unanswered.value) return false
    const laid = clone(mergeChanges(before, unanswered.value, theirs, terms))
    terms.sum?.(laid)
    return sameValues(laid, theirs)
  }

  async function saveNow() {
    let held = record.value
    let [before, mine] = [base.value, clone(held)]
    const inserting = isNew.value
    let isAgreed = inserting
    while (!isAgreed) {
      const theirs = await onItsWay(fetch(idOf(mine), true))
      // Else the user's own former value would count as a colleague's.
      if (hasArrived(before, theirs)) before = unanswered.value!
      const { merged, choice } = await mergeOrAsk(before, mine, theirs, terms)
      if (record.value === held) {
        // The user may have typed more while the server was asked.
        if (!sameValues(merged, mine)) record.value = mergeChanges(mine, clone(held), merged, terms)
        held = record.value
        base.value = untouched.value = clone(theirs)
        unanswered.value = undefined
      }
      if (choice === SEE_THEIRS) throw new Overtaken()
      // The record may have changed again while the user was answering, so it is compared once more.
      isAgreed = !choice
      ;[before, mine] = [clone(theirs), clone(merged)]
    }
    const saved = await onItsWay(store(clone(mine), inserting)).catch((error) => {
      if (error instanceof TransportFailure && !inserting && record.value === held) unanswered.value = mine
      throw error
    })
    if (record.value === held) [base.value, untouched.value, isNew.value] = [mine, mine, false]
    return saved
  }

  const draft = reactive({
    record,
    isNew,
    isChanged: computed(() => !!unanswered.value || !sameValues(record.value, untouched.value)),
    load: async (id: string, loading?: boolean) => hold(await fetchLatest(id, loading), false),
    start(next: Whole) {
      fetchLatest.cancel()
      hold(next, true)
    },
    preset,
    save: () => inTurn(saveNow),
  })
  return draft as Draft<Whole, Saved>
}
