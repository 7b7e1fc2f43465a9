import type { Tone } from '@shared/ui/cells/tone'

/** By an item's `Process`. */
export const WORK_BADGES: { text: string; tone: Tone }[] = [
  { text: '未派工', tone: 'warning' },
  { text: '已派工', tone: 'accent' },
  { text: '正在维修', tone: 'accent' },
  { text: '维修暂停', tone: 'danger' },
  { text: '修理完毕', tone: 'success' },
]
