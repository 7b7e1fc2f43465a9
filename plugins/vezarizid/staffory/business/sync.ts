import { useTask } from '@shared/helpers/async'
import { useScreen } from '@shared/screens'
import type { DayHead } from './records'

interface Sync<Found> {
  head: () => DayHead
  hasLines: () => unknown
  ask: (day: Pick<DayHead, 'BusinessDate' | 'EntInnerCode' | 'PentID'>) => Promise<Found>
  take: (found: Found) => unknown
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
  })
}
