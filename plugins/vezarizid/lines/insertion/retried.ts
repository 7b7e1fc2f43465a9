import { entries, topEntry } from '@shared/screens/stack'
import { Overtaken, RequestFailure } from '@shared/server/failure'
import { dialog } from '@shared/ui/dialog'

/**
 * For goods that no other tap would bring: a failure is followed by the question whether to try again. Whoever has left the
 * screen meanwhile is not asked on the next one about a bill that is gone.
 */
export async function retried<Taken>(take: () => Promise<Taken>, question: string) {
  const asker = topEntry()
  for (;;) {
    try {
      return await take()
    } catch (error) {
      if (!(error instanceof RequestFailure) || error instanceof Overtaken) throw error
      if (asker && !entries.value.includes(asker)) throw new Overtaken()
      if (!(await dialog.confirm(question, { confirmText: '重试' }))) return
    }
  }
}
