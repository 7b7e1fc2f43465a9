import { action, actions } from '@shared/server/actions'
import type { ListQuery, Page } from '@shared/server/listQuery'
import { shopServer } from '@shared/server/shopServer'
import type { ReminderQuery, ReminderRow, WarnHandling } from './reminders/records'

export const warnApi = actions(shopServer, {
  /** `num` has a bit for each kind that is to be counted. */
  getWarnAll: action<ListQuery & { num: number }, Page<{ Item: string; Cnt: number }>>('KH03025'),
  getMaintainList: action<ReminderQuery, ReminderRow[]>('KH03001'),
  /** A bare list when all rows are asked for. */
  getInsuranceList: action<ReminderQuery, Page<ReminderRow> | ReminderRow[]>('KH03002'),
  /** With `flag` 1 the follow-ups, with 2 the birthdays. */
  getBirthdayList: action<ReminderQuery, ReminderRow[]>('KH03003'),
  getStockList: action<ReminderQuery, Page<ReminderRow>>('KH03013'),
  getOverdueRece: action<ReminderQuery, Page<ReminderRow>>('KH03014'),
  getOverduePay: action<ReminderQuery, Page<ReminderRow>>('KH03015'),
  getPartShortList: action<ReminderQuery, Page<ReminderRow>>('KH03016'),
  getVIPExpireList: action<ReminderQuery, Page<ReminderRow>>('KH03019'),
  getCheckItemList: action<ReminderQuery, Page<ReminderRow>>('KH03023'),
  getItemExpire: action<ReminderQuery, ReminderRow[]>('KH03027'),
  getKeyItemExpire: action<ReminderQuery, Page<ReminderRow>>('KH03029'),
  getClientAway: action<ReminderQuery, Page<ReminderRow>>('KH03032'),
  handleWarn: action<WarnHandling>('KH03017'),
  handlList: action<ListQuery, Page<WarnHandling>>('KH03018'),
})
