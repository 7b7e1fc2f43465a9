import { useTask } from '@shared/helpers/async'
import { useScreen } from '@shared/screens'
import { dialog } from '@shared/ui/dialog'
import { toast } from '@shared/ui/toast'
import type { DayHead } from './records'

interface Sync<Found> {
  head: () => DayHead
  hasLines: () => unknown
  ask: (day: Pick<DayHead, 'BusinessDate' | 'EntInnerCode' | 'PentID'>) => Promise<Found>
  take: (found: Found) => unknown
}

interface OtherDay {
  head: () => DayHead
  hasLines: () => unknown
  clear: () => unknown
}

/** Changes the day. The bills that were gathered for the former day are cleared. */
export const dayChange =
  ({ head, hasLines, clear }: OtherDay) =>
  async (day: string) => {
    if (day === head().BusinessDate) return
    const question = '更换日期将清空现有的单据信息，确定要继续吗？'
    if (hasLines() && !(await dialog.confirm(question, { title: '提示' }))) return
    clear()
    head().BusinessDate = day
  }

/** 同步单据信息: replaces what the editor holds by what the server has for the day. */
export function useSync<Found>({ head, hasLines, ask, take }: Sync<Found>) {
  const screen = useScreen()
  const mayReplace = async () => screen.ask('同步将覆盖现有的单据信息，确定要继续吗？', { title: '提示' })

  return useTask(async () => {
    const { BusinessDate, EntInnerCode, PentID } = head()
    const found = await ask({ BusinessDate, EntInnerCode, PentID })
    if (head().BusinessDate !== BusinessDate) return
    // Not asked before the answer: lines may be added while it is on its way.
    if (hasLines() && !(await mayReplace())) return
    take(found)
    if (!hasLines()) toast.info('当天没有单据信息')
  })
}
