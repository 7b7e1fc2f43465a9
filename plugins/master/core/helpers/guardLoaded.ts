import { sameData } from '@shared/helpers/draft'
import { clone } from '@shared/helpers/records'
import { guardUnsaved } from '@shared/ui/form/guardUnsaved'
import { watch } from 'vue'

/** Asks before a record is left that was changed since it was loaded. Call the result when it has been saved. */
export function guardLoaded(record: { data: unknown }) {
  let saved: unknown
  const keep = () => void (saved = clone(record.data))
  watch(() => record.data, keep, { flush: 'sync' })
  guardUnsaved(() => !sameData(record.data, saved))
  return keep
}
