import { useTask } from '@shared/helpers/async'
import { dialog } from '@shared/ui/dialog'
import type { DayHead } from './records'

interface Sync<Found> {
  head: () => DayHead
  hasLines: () => unknown
  ask: (day: Pick<DayHead, 'BusinessDate' | 'EntInnerCode' | 'PentID'>) => Promise<Found>
  take: (found: Found) => unknown
}

/** 同步单据信息: replaces what the editor holds by what the server has for the day. */
export const useSync = <Found>({ head, hasLines, ask, take }: Sync<Found>) =>
  useTask(async () => {
    const question = '同步将覆盖现有的单据信息，确定要继续吗？'
    if (hasLines() && !(await dialog.confirm(question, { title: '提示' }))) return
    const { BusinessDate, EntInnerCode, PentID } = head()
    take(await ask({ BusinessDate, EntInnerCode, PentID }))
  })
