import { computed, reactive, ref, shallowRef, type Ref } from 'vue'
import { latest, queue } from './async'
import { clone, isObject } from './records'

type Fields = Record<string, unknown>

export const sameData = (a: unknown, b: unknown) => JSON.stringify(a) === JSON.stringify(b)

/** A row of a list is known by the first of these fields that it has. */
type RowIds = readonly string[]

function mergeRows(base: Fields[], mine: Fields[], theirs: Fields[], rowIds: RowIds) {
  const keyOf = (row: Fields) => rowIds.map((name) => row[name]).find(Boolean) ?? JSON.stringify(row)
  const twin = (rows: Fields[], row: Fields) => rows.find((other) => keyOf(other) === keyOf(row))
  const kept = mine.flatMap((row) => {
    const [before, now] = [twin(base, row), twin(theirs, row)]
    if (before && now) return [mergeChanges(before, row, now, rowIds)]
    return sameData(before, row) ? [] : [row]
  })
  return [...kept, ...theirs.filter((row) => !twin(base, row) && !twin(mine, row))]
}

/** Lays what I changed since `base` over what others made of it, field by field and row by row. Mine wins a tie. */
export function mergeChanges<T>(base: T, mine: T, theirs: T, rowIds: RowIds = ['ID']): T {
  if (sameData(base, mine)) return theirs
  if (Array.isArray(base) && Array.isArray(mine) && Array.isArray(theirs))
    return mergeRows(base, mine, theirs, rowIds) as T
  if (!isObject(base) || !isObject(mine) || !isObject(theirs)) return mine
  const keys = Object.keys({ ...theirs, ...mine })
  return Object.fromEntries(keys.map((key) => [key, mergeChanges(base[key], mine[key], theirs[key], rowIds)])) as T
}

type Identified = { master: { ID: string } } | { ID: string }

const idOf = (record: Identified) => ('master' in record ? record.master : record).ID

/** How one kind of record gets from its server and back. */
interface Keeper<Whole, Saved> {
  fetch(id: string, loading?: boolean): Promise<Whole>
  store(record: Whole, isNew: boolean): Promise<Saved>
  rowIds?: RowIds
}

export interface Draft<Whole, Saved = unknown> {
  readonly record: Whole
  /** Neither loaded nor saved yet. */
  readonly isNew: boolean
  readonly isChanged: boolean
  load(id: string, loading?: boolean): Promise<void>
  /** Goes on with a record that the server does not know. */
  start(record: Whole): void
  /** Saves run one after the other. */
  save(): Promise<Saved>
}

/**
 * A record under edit, of a kind that its server only takes whole. A save reads the record again and changes only what
 * this user changed, so it wipes nothing that a colleague saved meanwhile. A failed save leaves everything for the next.
 */
export function useDraft<Whole extends Identified, Saved>(blank: Whole, keeper: Keeper<Whole, Saved>) {
  const record = ref(blank) as Ref<Whole>
  const base = shallowRef(clone(blank))
  const isNew = ref(true)
  const fetchLatest = latest(keeper.fetch)
  const inTurn = queue()

  function hold(next: Whole, unknownToServer: boolean) {
    record.value = next
    base.value = clone(next)
    isNew.value = unknownToServer
  }

  async function saveNow() {
    const [held, before, inserting] = [record.value, base.value, isNew.value]
    const mine = clone(held)
    const whole = inserting ? mine : mergeChanges(before, mine, await keeper.fetch(idOf(mine), true), keeper.rowIds)
    const saved = await keeper.store(clone(whole), inserting)
    if (record.value === held) [base.value, isNew.value] = [mine, false]
    return saved
  }

  const draft = reactive({
    record,
    isNew,
    isChanged: computed(() => !sameData(record.value, base.value)),
    load: async (id: string, loading?: boolean) => hold(await fetchLatest(id, loading), false),
    start(next: Whole) {
      fetchLatest.cancel()
      hold(next, true)
    },
    save: () => inTurn(saveNow),
  })
  return draft as Draft<Whole, Saved>
}
