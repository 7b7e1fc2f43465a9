import type { Numeric } from '@shared/helpers/numbers'
import { action, actions } from '@shared/server/actions'
import type { ListQuery, Page } from '@shared/server/listQuery'
import { shopServer } from '@shared/server/shopServer'
import type { ReminderQuery, ReminderRow, WarnHandling } from './reminders/records'

export const warnApi = actions(shopServer, {
  /** `num` has a bit for each kind that is to be counted. */
  getWarnAll: action.page<ListQuery & { num: number }, { Item: string; Cnt: Numeric }>('KH03025'),
  getMaintainList: action.list<ReminderQuery, ReminderRow>('KH03001'),
  /** A bare list when all rows are asked for. */
  getInsuranceList: action<ReminderQuery, Page<ReminderRow> | ReminderRow[]>('KH03002'),
  /** With `flag` 1 the follow-ups, with 2 the birthdays. */
  getBirthdayList: action.list<ReminderQuery, ReminderRow>('KH03003'),
  getStockList: action.page<ReminderQuery, ReminderRow>('KH03013'),
  getOverdueRece: action.page<ReminderQuery, ReminderRow>('KH03014'),
  getOverduePay: action.page<ReminderQuery, ReminderRow>('KH03015'),
  getPartShortList: action.page<ReminderQuery, ReminderRow>('KH03016'),
  getVIPExpireList: action.page<ReminderQuery, ReminderRow>('KH03019'),
  getCheckItemList: action.page<ReminderQuery, ReminderRow>('KH03023'),
  getItemExpire: action.list<ReminderQuery, ReminderRow>('KH03027'),
  getKeyItemExpire: action.page<ReminderQuery, ReminderRow>('KH03029'),
  handleWarn: action<WarnHandling>('KH03017'),

  // No screen sends these.
  getClientAway: action.page<ReminderQuery, ReminderRow>('KH03032'),
  handlList: action.page<ListQuery, WarnHandling>('KH03018'),
})
