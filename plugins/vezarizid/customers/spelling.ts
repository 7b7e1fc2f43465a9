import { reportUnexpected } from '@shared/server/failure'
import { watch } from 'vue'
import { clientApi } from './clientApi'

/** Gives a function that spells a name anew when it has changed. It only helps searches, so a failure stops nothing. */
export function spellingOf<Field extends string>(
  record: () => Partial<Record<NoInfer<Field>, string>>,
  name: Field,
  spelling: Field,
) {
  let spelt: string | undefined = ''
  watch(record, (next) => (spelt = next[spelling] ? next[name] : ''), { flush: 'sync' })
  return async () => {
    const text = record()[name]
    if (text === spelt) return
    try {
      const initials = text ? await clientApi.getSpell({ str: text }) : ''
      if (record()[name] !== text) return
      spelt = text
      record()[spelling] = initials
    } catch (error) {
      reportUnexpected(error)
    }
  }
}
