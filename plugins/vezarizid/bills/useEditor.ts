import { onShown } from '@shared/screens'
import { mayBeReplaced, useLeaveQuestion } from './questions'
import type { BillKey, BillRecord } from './records'
import type { Bill } from './useBill'

/** An editor's own steps. They get the bill; what they write into it is the app's, and not the user's to lose. */
interface Steps<Whole> {
  /** What a new bill begins with, unless the screen was opened with a record: whoever takes that fills the bill. */
  begun?(record: Whole): unknown
  /** Completes a saved bill that is opened again. `opener` says from where, if another screen has handed it over. */
  opened?(record: Whole, opener?: string): unknown
  /** Runs after `opened`, when the user can already work. */
  afterOpening?(): unknown
}

/** A draft picker and a reminder in the chat hand over a saved bill. */
const OPENERS = ['linshi', 'history', 'chat']

/** How an editor's bills follow each other. */
export function useEditor<Whole extends BillRecord>(bill: Bill<Whole>, steps: Steps<Whole>) {
  const leave = useLeaveQuestion()
  const prepare = () => bill.begin(() => steps.begun?.(bill.record))
  async function reopen(key: BillKey, opener?: string) {
    await bill.open(key, (record) => steps.opened?.(record, opener))
    await steps.afterOpening?.()
  }

  onShown<BillKey>(({ first, handed }) => {
    if (handed?.item && OPENERS.includes(handed.paramName!)) return reopen(handed.item, handed.paramName)
    if (first && !handed) return prepare()
  })

  return {
    leave,
    reopen,

    /** Goes on with a new bill, or with the given one. Await it before you write into that. */
    begin(record?: Whole) {
      bill.start(record)
      return prepare()
    },

    /** Before another bill takes the place of this one: `(await mayGiveWay(checkAndSave)) && screen.goOn(drafts)`. */
    mayGiveWay: (checkAndSave: () => Promise<boolean>) => mayBeReplaced(bill.isChanged, checkAndSave),
  }
}
