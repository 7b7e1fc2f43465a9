import { isBack, type TakeRow } from './records'

/** For a list's card. */
export const kindBadge = (row: TakeRow, [take, back] = ['领料单', '退料单']) =>
  isBack(row) ? { status: back, color: '10' } : { status: take, color: '9' }
