import { reportUnexpected } from '@shared/server/failure'
import { watch } from 'vue'
import { clientApi } from './clientApi'

/** Gives a function that spells a name anew when it has changed. It only helps searches, so a failure stops nothing. */
export function spellingOf<Field extends string>(
  record: () => Partial<Record<NoInfer<Field>, string>>,
  name: Field,
  spelling: Field,
) {
  /** The name that was last sent. A tap on 提交 also leaves the name's input, and both wait for one answer. */
  let spelt: string | undefined = ''
  let answer: Promise<void> | undefined
  watch(record, (next) => (spelt = next[spelling] ? next[name] : ''), { flush: 'sync' })

  async function spell(text?: string) {
    try {
      record()[spelling] = text ? await clientApi.getSpell({ str: text }) : ''
    } catch (error) {
      spelt = undefined
      reportUnexpected(error)
    }
  }

  return () => {
    const text = record()[name]
    if (text !== spelt) {
      spelt = text
      answer = spell(text)
    }
    return answer
  }
}
