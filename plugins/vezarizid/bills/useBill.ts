import { latest } from '@shared/helpers/async'
import { clone } from '@shared/helpers/records'
import { TransportFailure } from '@shared/server/failure'
import { demandRight, Right } from '@shared/session/rights'
import { computed, reactive, ref, shallowReactive, shallowRef, type Ref } from 'vue'
import type { BillDescription } from './describeBill'
import { keyOf, type BillHead, type BillKey, type BillRecord } from './records'
import { useCommands, type Work } from './useCommands'

/** A bill under edit. */
export interface Bill<Whole extends BillRecord = BillRecord> {
  readonly kind: BillDescription<Whole>
  /** Edited in place; a load or a new start replaces it. */
  readonly record: Whole
  /** The head as the server last gave it; absent on a bill that was begun here and not loaded since. */
  readonly loaded: BillHead | undefined
  readonly isChanged: boolean
  readonly busy: boolean

  /** The lock that every command goes through. `BillScreen` does that for its actions. */
  run(command: Work): Promise<void>
  /** Keeps commands and typing away while the editor loads something into the bill. */
  fill(work: Work): Promise<void>
  /** The same for what the app gives a new bill to begin with: not even on its way is that the user's to lose. */
  begin(work: Work): Promise<void>
  once(send: Work, isDone: () => Promise<boolean>, finish: Work): Promise<void>

  /** One bit of the kind's right; tells the user when it is missing. */
  may(bit: number): boolean
  /** A bill needs the right to add until it has its number. */
  mayStore(): boolean

  /** Goes on with a new bill, or with the record that another screen handed over. */
  start(record?: Whole): void
  /** `prepare` may change the loaded record, and that does not count as a change. */
  open(key: BillKey, prepare?: (record: Whole) => unknown): Promise<void>
  reload(): Promise<void>
  /** What the app has filled in so far is not the user's to lose. */
  markUnchanged(): void
  /** The same for one change of the app's own, which hides none of the user's. */
  quietly(change: () => unknown): void
  /** Sends the bill and takes its number. */
  store(): Promise<void>
  /** Stores, and goes on with the server's record. */
  save(): Promise<void>
  /** `finish` runs once, and only with proof. */
  settle(finish: Work): Promise<void>
  /** A bill that was never saved only finishes. */
  void(finish: Work): Promise<void>
}

/** No change of the bill: a line's tick, and what is looked up of the car's last visit. */
const ASIDE = ['selected', 'BeforeVisit', 'BeforeSuggestion']
const snapshot = (record: BillRecord) =>
  JSON.stringify(record, (key, value) => (ASIDE.includes(key) ? undefined : value))

/** Each record as it was when nothing was left to save. The screens that work on one record share this with it. */
const saved = shallowReactive(new WeakMap<BillRecord, string>())

export function useBill<Whole extends BillRecord>(kind: BillDescription<Whole>, first = kind.blank()): Bill<Whole> {
  const record = ref(first) as Ref<Whole>
  const loaded = shallowRef<BillHead>()
  const beginning = ref(false)
  const load = latest(kind.load)
  const { beforeNext, ...commands } = useCommands()

  const key = () => keyOf(record.value.master)
  const may = (bit: number) => demandRight(kind.right, bit)
  const isChanged = computed(() => !beginning.value && snapshot(record.value) !== saved.get(record.value))
  const markUnchanged = () => void saved.set(record.value, snapshot(record.value))
  if (!saved.has(record.value)) markUnchanged()
  const findDraft = async () =>
    (await kind.drafts({ pageIndex: 1, pageSize: -1 })).rows.find(({ ID }) => ID === key().ID)
  const isSettled = async () => Number((await kind.load(key())).master.BillState) === (kind.settledState ?? 1)

  function start(next = kind.blank()) {
    load.cancel()
    if (next.master.ID !== key().ID) beforeNext()
    record.value = next
    loaded.value = undefined
    markUnchanged()
  }

  const open: Bill<Whole>['open'] = (asked, prepare) =>
    commands.fill(async () => {
      const next = { ...(await load(keyOf(asked))), flag: 2 } as Whole
      prepare?.(next)
      start(next)
      loaded.value = { ...next.master }
    })

  function takeNumber(saved?: { BillNo: string }) {
    if (!saved) return
    record.value.master.BillNo = saved.BillNo
    record.value.flag = 2
  }

  async function store() {
    try {
      takeNumber(await kind.save(clone(record.value)))
    } catch (error) {
      // The server may have it by now: the next save, the checks and a void must know that.
      if (error instanceof TransportFailure && record.value.flag === 1) beforeNext(() => findDraft().then(takeNumber))
      throw error
    }
    markUnchanged()
  }

  const reload = () => open(key())

  async function begin(work: Work) {
    beginning.value = true
    try {
      await commands.fill(work)
      markUnchanged()
    } finally {
      beginning.value = false
    }
  }

  function quietly(change: () => unknown) {
    const wasChanged = isChanged.value
    change()
    if (!wasChanged) markUnchanged()
  }

  async function discard(finish: Work) {
    if (!key().BillNo) return void (await finish())
    const isGone = async () => !(await findDraft())
    await commands.once(() => kind.void!(key()), isGone, finish)
  }

  return reactive({
    ...commands,
    kind: shallowRef(kind),
    record,
    loaded,
    isChanged,
    may,
    mayStore: () => !!key().BillNo || may(Right.add),
    start,
    begin,
    open,
    reload,
    markUnchanged,
    quietly,
    store,
    save: () => store().then(reload),
    settle: (finish: Work) => commands.once(() => kind.settle!(key()), isSettled, finish),
    void: discard,
  }) as Bill<Whole>
}
