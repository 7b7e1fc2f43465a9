import { put, sameId } from '@shared/helpers/records'
import { today } from '@shared/helpers/today'
import { stored } from '@shared/session/stored'
import { taxNewLines } from '@shop/pricing/taxRate'
import { computed, ref, shallowRef, watch, type Ref } from 'vue'
import { textOf, type Change, type Row } from './changes'
import { taxRateOf } from './defaults'
import type { BillDescription } from './describeBill'
import { keyOf, type BillHead, type BillRecord } from './records'
import { useCommands, type Work } from './useCommands'
import { asFound, isAsFound, isNoted, noteScreen, passOn } from './worth'

export type Editing<Whole extends BillRecord> = ReturnType<typeof useEditing<Whole>>

/** What the parts of a bill's life share: the record, what has been changed in it, and the lock. */
export function useEditing<Whole extends BillRecord>(kind: BillDescription<Whole>, first: Whole) {
  const record = ref(first) as Ref<Whole>
  /** The head as the server last gave it. */
  const loaded = shallowRef<BillHead>()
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

  // Not by its number: an adjustment begins with that of its service bill.
  const isFirst = () => record.value.flag === 1 && !loaded.value

  // A form that has stood empty overnight would date the morning's first bill yesterday.
  watch(today, (day, before) => {
    if (!isFirst() || isChanged.value) return
    const [head, blank] = [record.value.master as object as Row, kind.blank().master as object as Row]
    const isOutdated = ([field, value]: [string, unknown]) =>
      textOf(value).startsWith(day) && textOf(head[field]).startsWith(before)
    quietly(() => put(head, Object.fromEntries(Object.entries(blank).filter(isOutdated))))
  })

  const sum = (bill: Omit<Whole, 'flag'> = record.value) => void kind.sum?.(bill)

  // On a phone's first start, a bill may be begun before the invoice types have come.
  watch(
    () => !!stored.otherInfo.get()?.InvoiceType,
    () => {
      const head: BillHead & { InvoiceType?: string; TaxRate?: number } = record.value.master
      const TaxRate = taxRateOf(head.InvoiceType)
      if (!TaxRate || head.TaxRate !== 0) return
      quietly(() => {
        head.TaxRate = TaxRate
        taxNewLines(TaxRate, record.value, loaded.value && asFound(record.value))
        sum()
      })
    },
    { flush: 'sync' },
  )

  return {
    kind,
    record,
    loaded,
    isFirst,
    takenOver,
    commands,
    key: () => keyOf(record.value.master),
    isChanged,
    markUnchanged,
    begin,
    quietly,
    sum,
  }
}
