/*
 * Lists the employee server's paths for income, expenses, gains and contributions. Income and
 * expenses have the same five calls: list, one sheet, save, delete, and the sheet of a month.
 * Fetching a single record goes through `stillThere`, so a deleted one is a failure and not a
 * null.
 */
import { action, actions } from '@shared/server/actions'
import type { Company } from '../core/records'
import type { ListRequest } from '../core/server/listRequest'
import { type ByID, staffServer, stillThere } from '../core/server/staffServer'
import type { Contribution, GainRecord, GainRow, MoneySheet } from './records'

type OfMonth = Company & { month: string }

/**
 * The money kinds type both sides after the income calls, so an expense call has to keep the shape
 * of its income counterpart. A month's lookup may give null, which is why it is not wrapped like
 * the fetch by id.
 */
export const financeApi = actions(staffServer, {
  GetEntIncomeList: action.list<ListRequest, MoneySheet>('/Finance/GetEntIncomeList'),
  GetEntIncomeDetail: stillThere(action<ByID, MoneySheet>('/Finance/GetEntIncomeDetail')),
  SaveEntIncomeDetail: action<MoneySheet>('/Finance/SaveEntIncomeDetail', { loading: true }),
  DeleteEntIncomeDetail: action<ByID>('/Finance/DeleteEntIncomeDetail'),
  GetEntIncomeMonth: action<OfMonth, MoneySheet | null>('/Finance/GetEntIncomeMonth'),

  GetEntExpendList: action.list<ListRequest, MoneySheet>('/Finance/GetEntExpendList'),
  GetEntExpendDetail: stillThere(action<ByID, MoneySheet>('/Finance/GetEntExpendDetail')),
  SaveEntExpendDetail: action<MoneySheet>('/Finance/SaveEntExpendDetail', { loading: true }),
  DeleteEntExpendDetail: action<ByID>('/Finance/DeleteEntExpendDetail'),
  GetEntExpendMonth: action<OfMonth, MoneySheet | null>('/Finance/GetEntExpendMonth'),

  /** By month, or by year with `othercondition` "year". */
  GetEntGainList: action.list<ListRequest, GainRow>('/Finance/GetEntGainList'),
  GetEntGainDetail: stillThere(action<ByID, GainRecord>('/Finance/GetEntGainDetail')),
  GetEntContributionList: action.list<ListRequest, Contribution>('/Finance/GetEntContributionList'),
})
