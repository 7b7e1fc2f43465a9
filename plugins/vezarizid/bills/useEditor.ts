import { onShown, useScreen } from '@shared/screens'
import { mayBeReplaced, useLeaveQuestion } from './questions'
import { keyOf, type BillKey, type BillRecord } from './records'
import type { Bill } from './useBill'

/** An editor's own steps. They get the bill; what they write into it is the app's, and not the user's to lose. */
interface Steps<Whole> {
  /** What a new bill begins with, unless the screen was opened with a record: whoever takes that fills the bill. */
  begun?(record: Whole): unknown
  /** Completes a saved bill that is opened again. */
  opened?(record: Whole): unknown
  /** Runs after `opened`, when the user can already work. */
  afterOpening?(): unknown
}

/** A draft picker, a reminder in the chat, and a settlement whose bill has changed hand over a saved bill. */
const OPENERS = ['linshi', 'history', 'chat']

/** For a screen between an editor and a settlement. Only the editor can show a changed bill anew. */
export function useWayToEditor() {
  const screen = useScreen()
  const toEditor = (item: BillKey) => screen.handBack({ paramName: 'linshi', item })
  onShown<BillKey>(({ handed }) => handed?.paramName === 'linshi' && toEditor(handed.item!))
  return toEditor
}

/** For a screen that works on an editor's bill. */
export function useBorrowed(bill: Bill) {
  const toEditor = useWayToEditor()
  bill.showNewest = () => toEditor(keyOf(bill.record.master))
  useLeaveQuestion(() => bill.isUnknown)
}

/** For a settlement: its amounts rest on the bill as it was opened. */
export function useBorrowedToSettle(bill: Bill) {
  bill.isSettlement = true
  useBorrowed(bill)
}

/** How an editor's bills follow each other, none of them without a question about unsaved work. */
export function useEditor<Whole extends BillRecord>(bill: Bill<Whole>, steps: Steps<Whole> = {}) {
  const leave = useLeaveQuestion(() => bill.isChanged || bill.isUnknown)
  const prepare = () => bill.begin(() => steps.begun?.(bill.record))
  async function reopen(key: BillKey) {
    await bill.open(key, steps.opened)
    await steps.afterOpening?.()
  }
  bill.showNewest = () => reopen(keyOf(bill.record.master))

  onShown<BillKey>(({ first, handed }) => {
    if (handed?.item && OPENERS.includes(handed.paramName!)) return reopen(handed.item)
    if (!first) return bill.fill(bill.takeBack)
    if (!handed) return prepare()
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
