import { latest, type Loader } from '@shared/helpers/async'
import { clone, filledOnly, sameId } from '@shared/helpers/records'
import { Overtaken, reasonOf, Refusal, reportShown, TransportFailure, untold } from '@shared/server/failure'
import { demandRight, Right } from '@shared/session/rights'
import { dialog } from '@shared/ui/dialog'
import { computed, reactive, ref, shallowReactive, shallowRef, type Ref } from 'vue'
import type { BillDescription } from './describeBill'
import { isSettled, keyOf, type BillHead, type BillKey, type BillRecord, type DraftRow } from './records'
import { demandFate, noteAnswer, noteSent } from './unanswered'
import { useCommands, type Work } from './useCommands'
import { isSameWorth, worthOf, type Worth } from './worth'

/** A bill under edit. */
export interface Bill<Whole extends BillRecord = BillRecord> {
  readonly kind: BillDescription<Whole>
  /** Edited in place; a load or a new start replaces it. */
  readonly record: Whole
  /** The head as the server last gave it; absent on a bill that was begun here and not loaded since. */
  readonly loaded: BillHead | undefined
  /** Counts the bills that follow each other here. One that gets another id with its first save stays the same. */
  readonly turn: number
  readonly isChanged: boolean
  readonly busy: boolean
  /** A command may or may not have gone through. The next one finds out. */
  readonly isUnknown: boolean
  /** Of a saved bill that is on its way to the screen. `BillScreen` shows it in place of the bill. */
  readonly opening: Loader

  /** The lock that every command goes through. `BillScreen` does that for its actions. */
  run(command: Work): Promise<void>
  /** Keeps commands and typing away while the editor loads something into the bill. */
  fill(work: Work): Promise<void>
  /** The same for what the app fills into a new bill. That never counts as a change of the user's, even while it loads. */
  begin(work: Work): Promise<void>
  /**
   * `begin` for what decides whether there is a bill already. Until that is known, nothing can be saved as new: a failure
   * stands in place of the bill, and offers to ask again.
   */
  findOut<Answer>(ask: () => Promise<Answer>): Promise<Answer>
  /**
   * `fill` for what later lines are priced by. Without a connection the failure stands in place of the bill, too, since
   * nobody would notice the full price. A refusal does not, nor does a server that fails at it again: a bill whose
   * customer it cannot give must still open.
   */
  need(work: Work): Promise<void>
  /** For a request that must not be sent twice. When its answer is lost, `isDone` asks the server what became of it. */
  once(send: Work, isDone: () => Promise<boolean>, finish: Work): Promise<void>

  /** One bit of the kind's right; tells the user when it is missing. */
  may(bit: number): boolean
  /** A bill needs the right to add until it has its number. */
  mayStore(): boolean

  /** Goes on with a new bill, or with the record that another screen handed over. */
  start(record?: Whole): void
  /**
   * A saved bill takes the place of the one at hand. What `opened` then changes does not count as the user's change. Ends
   * once the bill is there; after a failure the user has to tap 重新加载 first, so `opened` may run again.
   */
  open(key: BillKey, opened?: (record: Whole) => unknown): Promise<void>
  reload(): Promise<void>
  /** Takes over one list that was stored by a way of its own, such as a signature. The rest stays as it is. */
  refresh(list: string & keyof Whole): Promise<void>
  /** Shows what a colleague has made of the bill meanwhile, by a reload. An editor puts its own way in place of that. */
  showNewest(): unknown
  /** Counts the bill as unchanged from here on: the user may leave without being asked. */
  markUnchanged(): void
  /** Makes a change that does not count as the user's. What the user has changed before still counts. */
  quietly(change: () => unknown): void
  /** Brings the head's sums in step with the lines. Loads and saves do so by themselves. */
  sum(): void
  /** Sends the bill and takes its keys. True, so that it can end a command's checks: `allows() && store()`. */
  store(): Promise<true>
  /** Sums up, stores, and goes on with the server's record. `stored` runs in between. */
  save(stored?: Work): Promise<true>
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

/** What the lines of each bill were worth on the server when this phone last loaded or stored it, as far as it knows. */
const known = new Map<string, Promise<Worth | undefined>>()

const CHANGED = '其他人已修改此单据。查看最新单据会放弃您的修改，继续保存会覆盖对方的修改。'
const CHANGED_SINCE = '其他人刚刚修改了此单据，单据尚未结算。请核对最新内容后再结算。'

const NOT_PRICED = '往来单位、车辆或会员卡的资料没有加载，之后添加的明细可能没有优惠。可稍后重新打开单据。'

/** Midnight stands for a day, which many bills may share. */
const HAS_SECONDS = / (?!00:00:00)\d\d:\d\d:\d\d$/

/** A server that gives ids of its own still keeps to the second when the phone has begun a bill, and for whom. */
const isTwin = (draft: DraftRow, { BillDate = '', ClientID }: Partial<DraftRow>) =>
  HAS_SECONDS.test(BillDate) && draft.BillDate === BillDate && sameId(draft.ClientID || undefined, ClientID)

export function useBill<Whole extends BillRecord>(kind: BillDescription<Whole>, first = kind.blank()): Bill<Whole> {
  const record = ref(first) as Ref<Whole>
  const loaded = shallowRef<BillHead>()
  const turn = ref(0)
  const beginning = ref(0)
  const load = latest(kind.load)
  const { beforeNext, ...commands } = useCommands()
  /** Each goes on when the user tries again, and ends when another bill begins. */
  const stalled: ((error?: Overtaken) => void)[] = []
  const endStall = (error?: Overtaken) => stalled.splice(0).forEach((goOn) => goOn(error))
  const opening = reactive<Loader>({ state: 'ready', reload: async () => endStall() })

  const key = () => keyOf(record.value.master)
  const may = (bit: number) => demandRight(kind.right, bit)
  const isChanged = computed(() => !beginning.value && snapshot(record.value) !== saved.get(record.value))
  const markUnchanged = () => void saved.set(record.value, snapshot(record.value))
  if (!saved.has(record.value)) markUnchanged()
  const getDrafts = async () => (await kind.drafts({ pageIndex: 1, pageSize: -1 })).rows

  function start(next = kind.blank()) {
    load.cancel()
    endStall(new Overtaken())
    if (next.master.ID !== key().ID) {
      turn.value++
      beforeNext()
    }
    record.value = next
    loaded.value = undefined
    opening.state = 'ready'
    markUnchanged()
  }

  async function receive(asked: BillKey) {
    const next = { ...(await load(keyOf(asked))), flag: 2 } as Whole
    known.set(next.master.ID, Promise.resolve(worthOf(next)))
    kind.sum?.(next)
    start(next)
    loaded.value = { ...next.master }
  }

  const reload = () => commands.fill(() => receive(key()))

  async function refresh(list: string & keyof Whole) {
    const current = await kind.load(key())
    quietly(() => Object.assign(record.value, { [list]: (current as Whole)[list] }))
    const worth = await known.get(key().ID)
    worth?.set(list, worthOf(current).get(list) ?? '')
  }

  /** Shows the failure in place of the bill, until the user tries again. */
  async function untilRetried(error: unknown) {
    if (error instanceof Overtaken) throw error
    reportShown(error)
    Object.assign(opening, { state: 'failed', failure: reasonOf(error) })
    await new Promise<void>((retry, drop) => stalled.push((end) => (end ? drop(end) : retry())))
    opening.state = 'loading'
  }

  function showBill() {
    if (!stalled.length) opening.state = 'ready'
  }

  async function untilAnswered(ask: Work) {
    let isAnswered = false
    opening.state = 'loading'
    while (!isAnswered) await commands.fill(ask).then(() => (isAnswered = true), untilRetried)
    showBill()
  }

  async function need(work: Work, isRetry = false): Promise<void> {
    try {
      await commands.fill(work)
    } catch (error) {
      if (!(error instanceof TransportFailure)) throw error
      if (isRetry && error.status) {
        await dialog.alert(NOT_PRICED, error.message)
        throw new Refusal(error.message)
      }
      await untilRetried(error)
      await need(work, true).finally(showBill)
    }
  }

  async function open(asked: BillKey, opened?: (record: Whole) => unknown) {
    start()
    await untilAnswered(() => receive(asked))
    await need(() => begin(() => opened?.(record.value)))
  }

  async function findOut<Answer>(ask: () => Promise<Answer>) {
    let answer: Answer
    await begin(() => untilAnswered(async () => (answer = await ask())))
    return answer!
  }

  function takeKeys({ ID, BillNo }: Partial<BillKey>) {
    Object.assign(record.value.master, filledOnly({ ID, BillNo }))
    record.value.flag = 2
  }

  /** For a first save whose answer has not come, or has named no number. */
  async function findSaved() {
    const { ID } = key()
    const found = await draftOf(record.value.master)
    if (!found) return
    noteAnswer(ID)
    takeKeys(found)
  }

  async function draftOf(head: BillHead) {
    const drafts = await getDrafts()
    return drafts.find(({ ID }) => sameId(ID, head.ID)) ?? drafts.find((draft) => isTwin(draft, head))
  }

  /** Two phones on one bill: the later save would silently undo the earlier one. */
  async function demandNewest() {
    const current = await kind.load(key())
    if (isSettled(current.master)) {
      noteAnswer(key().ID)
      throw untold(new Refusal('单据已结算'))
    }
    const worth = await known.get(key().ID)
    if (!worth || isSameWorth(worth, worthOf(current))) return
    const answer = await dialog.either(CHANGED, '查看最新', '继续保存')
    if (answer === '继续保存') return
    if (answer) await self.showNewest()
    throw new Overtaken()
  }

  async function send() {
    const { ID } = key()
    // Not by its number: an adjustment begins with that of its service bill.
    const isFirst = record.value.flag === 1 && !loaded.value
    await (isFirst ? demandFate(kind, record.value.master, draftOf) : demandNewest())
    try {
      takeKeys((await kind.save(clone(record.value))) ?? {})
      if (!key().BillNo) await findSaved()
    } catch (error) {
      // The server may have it by now: the next save, the checks and a void must know that.
      if (error instanceof TransportFailure) {
        known.delete(ID)
        if (isFirst) {
          beforeNext(findSaved)
          noteSent(kind, record.value.master)
        }
      }
      throw error
    }
    noteAnswer(ID)
    known.delete(ID)
    markUnchanged()
  }

  /** Nothing while the server does not answer: the next command will tell. */
  const worthThere = () => kind.load(key()).then(worthOf, () => undefined)

  async function store(): Promise<true> {
    await send()
    known.set(key().ID, worthThere())
    return true
  }

  async function save(afterStoring?: Work): Promise<true> {
    sum()
    await send()
    await afterStoring?.()
    await reload()
    return true
  }

  /** A settlement names the bill alone: what a colleague adds while the user is being asked would be settled unseen. */
  async function settle(finish: Work) {
    const agreed = await known.get(key().ID)
    const current = agreed && (await worthThere())
    if (current && !isSameWorth(agreed, current)) {
      await dialog.alert(CHANGED_SINCE)
      await self.showNewest()
      throw new Overtaken()
    }
    const { ID } = key()
    noteSent(kind, record.value.master)
    try {
      await commands.once(
        () => kind.settle!(key()),
        async () => isSettled((await kind.load(key())).master),
        () => {
          noteAnswer(ID)
          return finish()
        },
      )
    } catch (error) {
      if (!(error instanceof TransportFailure)) noteAnswer(ID)
      throw error
    }
  }

  const sum = () => void kind.sum?.(record.value)

  async function begin(work: Work) {
    beginning.value++
    try {
      await commands.fill(work)
    } finally {
      markUnchanged()
      beginning.value--
    }
  }

  function quietly(change: () => unknown) {
    const wasChanged = isChanged.value
    change()
    if (!wasChanged) markUnchanged()
  }

  async function discard(finish: Work) {
    if (!key().BillNo) return void (await finish())
    const isGone = async () => !(await getDrafts()).some(({ ID }) => sameId(ID, key().ID))
    await commands.once(() => kind.void!(key()), isGone, finish)
  }

  const self = reactive({
    ...commands,
    kind: shallowRef(kind),
    record,
    loaded,
    turn,
    isChanged,
    opening,
    may,
    mayStore: () => !!key().BillNo || may(Right.add),
    start,
    begin,
    findOut,
    open,
    reload,
    refresh,
    showNewest: reload,
    need: (work: Work) => need(work),
    markUnchanged,
    quietly,
    sum,
    store,
    save,
    settle,
    void: discard,
  }) as Bill<Whole>
  return self
}
