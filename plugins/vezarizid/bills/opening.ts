import { put } from '@shared/helpers/records'
import { latest, type Loader } from '@shared/helpers/async'
import { useRecordUploads } from '@shared/screens/uploads'
import { Overtaken, reasonOf, Refusal, reportShown, TransportFailure } from '@shared/server/failure'
import { dialog } from '@shared/ui/dialog'
import { getCurrentScope, onScopeDispose, reactive, ref } from 'vue'
import type { Editing } from './editing'
import { keyOf, type BillKey, type BillRecord } from './records'
import type { Work } from './useCommands'

const NOT_PRICED = '往来单位、车辆或会员卡的资料没有加载，之后添加的明细可能没有优惠。可稍后重新打开单据。'

/** How a bill comes to the screen. What fails on the way stands in its place, until the user tries again. */
export function useOpening<Whole extends BillRecord>(editing: Editing<Whole>) {
  const { kind, record, loaded, commands, key, begin } = editing
  const turn = ref(0)
  const load = latest(kind.load)
  const forgetUploads = useRecordUploads()
  /** What waits for the user to try again. When another bill begins, or he leaves, it is dropped: a save may wait for it. */
  const stalled: ((error?: Overtaken) => void)[] = []
  const endStall = (error?: Overtaken) => stalled.splice(0).forEach((goOn) => goOn(error))
  if (getCurrentScope()) onScopeDispose(() => endStall(new Overtaken()))
  const opening = reactive<Loader>({ state: 'ready', reload: async () => endStall() })

  function start(next = kind.blank()) {
    load.cancel()
    endStall(new Overtaken())
    if (next.master.ID !== key().ID) {
      turn.value++
      commands.forget()
      forgetUploads()
    }
    record.value = next
    loaded.value = undefined
    opening.state = 'ready'
    editing.markUnchanged()
  }

  async function receive(asked: BillKey) {
    const next = { ...(await load(keyOf(asked))), flag: 2 } as Whole
    editing.sum(next)
    start(next)
    loaded.value = { ...next.master }
  }

  async function untilRetried(error: unknown) {
    if (error instanceof Overtaken) throw error
    if (commands.isLeft()) throw new Overtaken()
    reportShown(error)
    put(opening, { state: 'failed', failure: reasonOf(error) })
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

  return {
    opening,
    turn,
    start,
    open,
    findOut,
    reload: () => commands.fill(() => receive(key())),
    need: (work: Work) => need(work),
  }
}
