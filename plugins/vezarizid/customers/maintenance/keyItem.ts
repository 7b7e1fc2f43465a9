import { addDay, formatDate } from '@shared/helpers/date'
import type { Numeric } from '@shared/helpers/numbers'
import { isBlank } from '@shared/helpers/records'
import type { KeyItem, KeyItemChange } from '../records'

export interface Bar {
  /** In per cent. */
  width: number
  text: string
  tone?: 'green' | 'orange' | 'red'
}

const OVERDUE = '超期'

function toneOf(left: number) {
  if (left > 30) return 'green'
  return left > 10 ? 'orange' : 'red'
}

/** How much of an item's cycle is left, as a bar. */
export function barOf(item: KeyItem, cycle: 'Day' | 'KM'): Bar {
  const left = parseFloat(String(item[`Maintain${cycle}Percent`])) || 0
  if (left <= 0 && item.ID) return { width: 100, text: OVERDUE, tone: 'red' }
  const showsPercent = item[`Maintain${cycle}PercentIsShowPercent`]
  const isOverdue = showsPercent != null && Number(showsPercent) === 0
  const text = isOverdue ? OVERDUE : left ? `${left}%` : ''
  if (left <= 0) return { width: 0, text }
  return { width: Math.min(left, 100), text, tone: toneOf(left) }
}

export function nextMaintenance(item: KeyItem) {
  const km = Number(item.MaintainKM) || Number(item.ItemMaintainKM) || 0
  const days = Number(item.MaintainDay) || Number(item.ItemMaintainDay) || 0
  return {
    NextMaintainKM: (Number(item.LastMaintainKM) || 0) + km,
    NextMaintainTime: item.LastMaintainTime ? formatDate(addDay(item.LastMaintainTime, days)) : '',
  }
}

export function changeOf(item: KeyItem): KeyItemChange {
  const {
    ID,
    CarID,
    ItemID = '',
    ItemName = '',
    ItemCode = '',
    LastMaintainTime,
    LastMaintainKM,
    MaintainDay,
    MaintainKM,
  } = item
  return { ID, CarID, ItemID, ItemName, ItemCode, LastMaintainTime, LastMaintainKM, MaintainDay, MaintainKM }
}

const whole = (value: Numeric) => Math.round(Number(value)) || 0

/** An empty cycle becomes 0, which stands for the item's own. The last mileage is required, so it stays empty. */
export const rounded = ({ LastMaintainKM, MaintainDay, MaintainKM }: KeyItemChange) => ({
  LastMaintainKM: isBlank(LastMaintainKM) ? '' : whole(LastMaintainKM),
  MaintainDay: whole(MaintainDay),
  MaintainKM: whole(MaintainKM),
})
