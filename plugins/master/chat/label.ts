import { formatDateTime } from '@shared/helpers/date'
import { labelsOf } from '@shared/steward/labels'
import { LabelKind, type OwnerLabel } from '@shared/steward/records'

/** By `labelType`. */
export const LABEL_COLORS = Object.entries({
  红: '#ff635e',
  橙: '#faa747',
  黄: '#f5cf4a',
  绿: '#6ecc50',
  蓝: '#4bb9f6',
  紫: '#d289e2',
  灰: '#a5a5a7',
}).map(([name, background]) => ({ name, background }))

/** Without the remark and the pin, which are kept in the same list. */
export const plainLabelsOf = async (carOwnerId: string) =>
  (await labelsOf([carOwnerId])).filter(({ type }) => Number(type) === LabelKind.label)

export const reminds = ({ remindDate, remindFlag }: OwnerLabel) =>
  String(remindDate) !== '0' && String(remindFlag) !== '0'

/** Midnight comes as the day alone. */
export const minuteOf = (time?: string | null) => (time && time !== '0' ? formatDateTime(time).slice(0, 16) : '')

/** A label as the form edits it; without one, a new label. */
export const draftOf = ({
  id,
  remarks,
  labelType,
  labelScope = 1,
  remindFlag,
  remindDate,
}: Partial<OwnerLabel> = {}) => ({
  id,
  remarks: remarks ?? '',
  color: Number(labelType) || 0,
  isPrivate: !!Number(labelScope),
  reminds: !!Number(remindFlag),
  time: minuteOf(remindDate),
})

export const recordOf = ({ id, remarks, color, isPrivate, reminds, time }: ReturnType<typeof draftOf>) => ({
  ...(id && { id }),
  type: LabelKind.label,
  remarks,
  labelType: color,
  labelScope: isPrivate ? '1' : '0',
  remindFlag: reminds ? '1' : '0',
  remindDate: time && `${time}:00`,
})
