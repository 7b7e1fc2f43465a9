/*
 * Declares the server operations behind the settings screens, in one group for module settings and
 * one for permissions. Each entry ties a path to the type of its request and, where the callers
 * need it, of its answer; `void` marks a request that carries nothing. Both groups go through
 * `staffServer`. people.ts reads three permission operations while it loads, so this module must
 * not come to import people.ts, or those could be read before they exist.
 */
import { action, actions } from '@shared/server/actions'
import type { Person } from '../core/records'
import type { ListRequest } from '../core/server/listRequest'
import { type ByID, type Remarked, staffServer, stillThere } from '../core/server/staffServer'
import type { ScoreItem } from '../points/records'
import type { AuditSetting, CompanyInfo, MeetingScores, PlanScore, SalaryRow, StoredFlow } from './records'

/**
 * Shared by every edit and save of the module settings and by a few reads, such as the audit list
 * and the salaries; the deletes go without it. It is one object for all of them, so it must stay
 * unchanged.
 */
const BUSY = { loading: true }

/** `othercondition` is the month, `othercondition2` a part of the name. */
type SalaryRequest = Omit<ListRequest, 'conditionalModel' | 'orderby'>

/**
 * An audit flow has two shapes here: the reads give a `StoredFlow` with `Steps` and `Step`, while
 * the save takes an `AuditSetting` with `steps` and `step`. `flowOf` and `settingOf` convert
 * between them, so a loaded flow can't be sent back as it is. Answers typed with `null` need a
 * check by the caller, and `GetItemsByTypeName` may also give a single string instead of a list.
 */
export const moduleSettingApi = actions(staffServer, {
  GetMeetingGroupList: action.list<void, { ID: string; GroupName: string; GroupNum: number }>(
    '/ModuleSetting/GetMeetingGroupList',
  ),
  GetMeetingGroupDetail: stillThere(
    action<ByID, { GroupName: string; details: Person[] | null }>('/ModuleSetting/GetMeetingGroupDetail', BUSY),
  ),
  /** `remark` is the members' ids, joined by ",". */
  EditMeetingGroup: action<{ id: string; name: string; remark: string }>('/ModuleSetting/EditMeetingGroup', BUSY),
  DeleteMeetingGroup: action<ByID>('/ModuleSetting/DeleteMeetingGroup'),
  GetMeetingScoreSetting: action<void, MeetingScores | null>('/ModuleSetting/GetMeetingScoreSetting'),
  SaveMeetingScoreSetting: action<MeetingScores>('/ModuleSetting/SaveMeetingScoreSetting', BUSY),

  // `nameOrID` is the type's name.
  GetItemsByTypeName: action<ByID, string[] | string | null>('/ModuleSetting/GetItemsByTypeName'),
  GetMonthlyPlanByTypeName: action.list<ByID, { ID: string; FieldName: string }>(
    '/ModuleSetting/GetMonthlyPlanByTypeName',
  ),
  /** `remark` is the fields' names, joined by ",". */
  SaveMonthlyPlanByTypeName: action<Remarked>('/ModuleSetting/SaveMonthlyPlanByTypeName', BUSY),
  GetMonthlyPlanSetting: action.list<void, PlanScore>('/ModuleSetting/GetMonthlyPlanSetting'),
  SaveMonthlyPlanSetting: action<PlanScore[]>('/ModuleSetting/SaveMonthlyPlanSetting', BUSY),

  GetScoreTypes: action.list<void, { ID: string; ScoreType: string }>('/ModuleSetting/GetScoreTypes'),
  /** `nameOrID` is all their names, joined by ",". */
  SaveScoreTypes: action<ByID>('/ModuleSetting/SaveScoreTypes', BUSY),
  GetScoreItemList: action.list<ListRequest, ScoreItem>('/ModuleSetting/GetScoreItemList'),
  GetScoreItem: stillThere(action<ByID, ScoreItem>('/ModuleSetting/GetScoreItem')),
  SaveScoreItem: action<ScoreItem>('/ModuleSetting/SaveScoreItem', BUSY),
  DeleteScoreItem: action<ByID>('/ModuleSetting/DeleteScoreItem'),

  /** `nameOrID` is the kind of flow. */
  GetAuditSettingList: action.list<ByID, StoredFlow>('/ModuleSetting/GetAuditSettingList', BUSY),
  GetAuditSettingDetail: stillThere(action<ByID, StoredFlow>('/ModuleSetting/GetAuditSettingDetail')),
  SaveAuditSetting: action<AuditSetting>('/ModuleSetting/SaveAuditSetting', BUSY),
  DeleteAuditSettingDetail: action<ByID>('/ModuleSetting/DeleteAuditSettingDetail'),

  GetCompanyInfo: action<void, CompanyInfo | null>('/ModuleSetting/GetCompanyInfo'),
  SaveCompanyInfo: action<CompanyInfo>('/ModuleSetting/SaveCompanyInfo', BUSY),
  GetEmployeeSalary: action.list<SalaryRequest, SalaryRow>('/ModuleSetting/GetEmployeeSalary', BUSY),
  SaveEmployeeSalary: action<SalaryRow>('/ModuleSetting/SaveEmployeeSalary', BUSY),
})

/** The saves take the ids of all the right's holders, joined by ",". */
export const permissionSettingApi = actions(staffServer, {
  GeUsersByAuthorityName: action.list<ByID, Person>('/PermissionSetting/GeUsersByAuthorityName'),
  AddPermissionUsers: action<ByID>('/PermissionSetting/AddPermissionUsers'),
  AddFrontPermissionUsers: action<ByID>('/PermissionSetting/AddFrontPermissionUsers'),
  AddBossDeskUsers: action<ByID>('/PermissionSetting/AddBossDeskUsers'),
})
