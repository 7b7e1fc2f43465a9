import type { Loader } from '@shared/helpers/async'
import { demandRight, Right } from '@shared/session/rights'
import { reactive, shallowRef } from 'vue'
import type { BillDescription } from './describeBill'
import { useEditing } from './editing'
import { useOpening } from './opening'
import type { BillHead, BillKey, BillRecord } from './records'
import { useSaving } from './saving'
import { useSettling } from './settling'
import type { Work } from './useCommands'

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
  /** The user has gone back from the screen, whose forms are gone with it. */
  isLeft(): boolean
  /** The loading of a saved bill. `BillScreen` shows how it stands until the bill is there. */
  readonly opening: Loader

  /** The lock that every command goes through. `BillScreen` does that for its actions. */
  run(command: Work): Promise<void>
  /** Keeps commands and typing away while the editor loads something into the bill. */
  fill(work: Work): Promise<void>
  /** `fill` for what the app itself puts into a new bill. It never counts as the user's change, even while it loads. */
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
  /** For checks before a save: takes over what colleagues have changed, unless that is the customer, the car or a card. */
  catchUp(): Promise<void>
  /** Takes over one list that was stored by a way of its own, such as a signature. The rest stays as it is. */
  refresh(list: string & keyof Whole): Promise<void>
  /** Takes over what the user has meanwhile stored on another screen, which worked on a copy. */
  takeBack(): Promise<void>
  /** Shows the bill as a colleague has changed it. That is a reload, unless the screen sets a way of its own. */
  showNewest(): unknown
  /** Set by a settlement. Its amounts rest on the bill as it was opened, so it merges no change of the bill's money. */
  isSettlement: boolean
  /** Counts the bill as unchanged from here on: the user may leave without being asked. */
  markUnchanged(): void
  /** Makes a change that does not count as the user's. What the user has changed before still counts. */
  quietly(change: () => unknown): void
  /** Brings the head's sums in step with the lines. Loads and saves do so by themselves. */
  sum(): void
  /** Sends the bill and takes its keys. True, so that it can end a command's checks: `allows() && store()`. */
  store(): Promise<true>
  /**
   * Sums up, stores, and goes on with the server's record. `stored` runs in between. Of a bill that has not been changed
   * nothing is sent: it only gets up to date.
   */
  save(stored?: Work): Promise<true>
  /** Asked before money moves. Shows what a colleague has changed of it since, in place of the command. */
  demandAgreed(): Promise<void>
  /** `finish` runs once, and only with proof. By then the record tells what was booked. */
  settle(finish: Work): Promise<void>
  /** A bill that was never saved only finishes. */
  void(finish: Work): Promise<void>
}

export function useBill<Whole extends BillRecord>(kind: BillDescription<Whole>, first = kind.blank()): Bill<Whole> {
  const editing = useEditing(kind, first)
  const { record, loaded, commands, key, isChanged, markUnchanged, begin, quietly } = editing
  const opening = useOpening(editing)
  const may = (bit: number) => demandRight(kind.right, bit)
  const place = {
    showNewest: () => self.showNewest(),
    get isSettlement() {
      return self.isSettlement
    },
  }

  const { findUnanswered, ...saving } = useSaving(editing, opening.reload, place)
  const self = reactive({
    ...commands,
    run: (command: Work) => commands.run(() => findUnanswered().then(command)),
    ...opening,
    ...saving,
    ...useSettling(editing, place),
    kind: shallowRef(kind),
    record,
    loaded,
    isChanged,
    may,
    mayStore: () => !!key().BillNo || may(Right.add),
    begin,
    showNewest: opening.reload,
    isSettlement: false,
    markUnchanged,
    quietly,
    sum: () => editing.sum(),
  }) as Bill<Whole>
  return self
}
