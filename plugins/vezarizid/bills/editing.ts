import { sameId } from '@shared/helpers/records'
import { computed, ref, shallowRef, watch, type Ref } from 'vue'
import type { Change } from './changes'
import type { BillDescription } from './describeBill'
import { keyOf, type BillHead, type BillRecord } from './records'
import { useCommands, type Work } from './useCommands'
import { isAsFound, isNoted, noteScreen, passOn } from './worth'

export type Editing<Whole extends BillRecord> = ReturnType<typeof useEditing<Whole>>

/** What the parts of a bill's life share: the record, what has been changed in it, and the lock. */
export function useEditing<Whole extends BillRecord>(kind: BillDescription<Whole>, first: Whole) {
  const record = ref(first) as Ref<Whole>
  const beginning = ref(0)
  const commands = useCommands()
  /** A colleague's changes to the money, which came with this command's save: the user has not looked at them yet. */
  const takenOver = shallowRef<Change[]>([])
  watch(commands.busy, (isBusy) => isBusy || (takenOver.value = []), { flush: 'sync' })

  const isChanged = computed(() => !beginning.value && !isAsFound(record.value))
  const markUnchanged = () => noteScreen(record.value)
  if (!isNoted(record.value)) markUnchanged()

  // A line's editor hands back a copy of the whole bill.
  watch(
    () => record.value.master,
    (now, before) => sameId(now.ID, before.ID) && passOn(before, now),
    { flush: 'sync' },
  )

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

  return {
    kind,
    record,
    /** The head as the server last gave it. */
    loaded: shallowRef<BillHead>(),
    takenOver,
    commands,
    key: () => keyOf(record.value.master),
    isChanged,
    markUnchanged,
    begin,
    quietly,
    sum: (bill: Omit<Whole, 'flag'> = record.value) => void kind.sum?.(bill),
  }
}
