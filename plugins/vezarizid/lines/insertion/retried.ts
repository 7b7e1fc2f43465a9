import { Overtaken, RequestFailure } from '@shared/server/failure'
import { dialog } from '@shared/ui/dialog'

/** For goods that no other tap would bring: a failure is followed by the question whether to try again. */
export async function retried<Taken>(take: () => Promise<Taken>, question: string) {
  for (;;) {
    try {
      return await take()
    } catch (error) {
      if (!(error instanceof RequestFailure) || error instanceof Overtaken) throw error
      if (!(await dialog.confirm(question, { confirmText: '重试' }))) return
    }
  }
}
