import { reactive } from 'vue'
import { latest } from './async'
import { clone } from './records'

/** How one kind of record gets from its server and back. */
interface Keeper<Whole, Saved> {
  fetch(id: string, loading?: boolean): Promise<Whole>
  /** Gets a copy, which it may rewrite. */
  store(record: Whole, isNew: boolean): Promise<Saved>
}

export interface Draft<Whole, Saved = unknown> {
  readonly record: Whole
  /** Neither loaded nor saved yet. */
  readonly isNew: boolean
  load(id: string, loading?: boolean): Promise<void>
  /** Goes on with a record that the server does not know. */
  start(record: Whole): void
  save(): Promise<Saved>
}

/** A record under edit, which is posted whole. A failed save leaves it for the next. */
export function useDraft<Whole, Saved>(blank: Whole, { fetch, store }: Keeper<Whole, Saved>) {
  const fetchLatest = latest(fetch)
  const draft = reactive({
    record: blank as unknown,
    isNew: true,
    async load(id: string, loading?: boolean) {
      draft.record = await fetchLatest(id, loading)
      draft.isNew = false
    },
    start(record: Whole) {
      fetchLatest.cancel()
      Object.assign(draft, { record, isNew: true })
    },
    async save() {
      const saved = await store(clone(draft.record as Whole), draft.isNew)
      draft.isNew = false
      return saved
    },
  })
  return draft as Draft<Whole, Saved>
}
