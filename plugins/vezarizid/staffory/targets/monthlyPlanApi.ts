/*
 * Declares the server operations for monthly targets: listing them, reading one, following an
 * employee's progress, saving and deleting.
 */
import { action, actions } from '@shared/server/actions'
import type { ListRequest } from '../core/server/listRequest'
import { type ByID, type Remarked, staffServer, stillThere } from '../core/server/staffServer'
import type { MonthlyPlanSetting, PlanProgress, TargetRow } from './records'

/**
 * The progress of one employee needs both the target and a `remark`, while a target's own rows can
 * be asked for by ID alone. `details` is the field of that answer that holds a list.
 */
export const monthlyPlanApi = actions(staffServer, {
  GetMonthlyPlanList: action.list<ListRequest, TargetRow>('/MonthlyPlan/GetMonthlyPlanList'),
  /** `remark` is the employee. */
  GeMonthlyPlanByMainID: action<Remarked, PlanProgress>('/MonthlyPlan/GeMonthlyPlanByMainID', { loading: true }),
  GetMonthlyPlanSettingList: action.list<ListRequest, TargetRow>('/MonthlyPlan/GetMonthlyPlanSettingList'),
  /** `remark` is the order of the rows. */
  GetMonthlyPlanSettingByMainID: stillThere(
    action<ByID | Remarked, MonthlyPlanSetting>('/MonthlyPlan/GetMonthlyPlanSettingByMainID', { lists: ['details'] }),
  ),
  DeleteMonthlyPlanSettingByMainID: action<ByID>('/MonthlyPlan/DeleteMonthlyPlanSettingByMainID'),
  SaveMonthlyPlanSettings: action<MonthlyPlanSetting>('/MonthlyPlan/SaveMonthlyPlanSettings'),
})
