/*
 * Declares the settings screens with their paths and parameters, then guards them. The loop at the
 * end gives every screen but the index a `beforeEnter`, which lets in a user for whom
 * `keepsSettings` holds and sends others to the index. The index itself has to stay unguarded,
 * since a redirect to it would otherwise lead to itself. A screen added to `settingScreens` gets
 * the guard without further work, but a `beforeEnter` of its own would be overwritten.
 */
import { screenRoute } from '@shared/screens'
import { conditionRoute } from '@shared/ui/conditions/conditions'
import { keepsSettings, type Person } from '../core/records'
import { routeWith } from '../core/routeWith'
import { staffStore } from '../core/staffStore'

/**
 * The three menus share one component and differ in path and title. Each title is also a key of
 * `MENUS`, so the two have to be renamed together.
 */
const menu = (path: string, title: string) => routeWith({ title }, path, () => import('./SettingMenu.vue'))

/**
 * The type arguments state what a screen is opened with: `flowList` needs the `optTitle` and
 * `optType` that menus.ts hands over, while an editor's `ID` may be left out.
 */
export const settingScreens = {
  settingIndex: screenRoute('/settingIndex', () => import('./SettingIndex.vue')),
  groupList: screenRoute('/meetingSettingList', () => import('./GroupList.vue')),
  groupEditor: screenRoute<{ ID?: string }>('/meetingSettingAdd', () => import('./GroupEditor.vue')),
  goalMenu: menu('/monthGoalSettingList', '月度目标字段设置'),
  goalFields: screenRoute<{ typeTxt: string }>('/monthGoalSettingAdd', () => import('./GoalFields.vue')),
  scoreMenu: menu('/integralSettingList', '系统积分设置'),
  meetingPoints: screenRoute('/meetingIntegral', () => import('./MeetingPoints.vue')),
  planPoints: screenRoute('/monthGoalIntegral', () => import('./PlanPoints.vue')),
  scoreItemList: screenRoute('/integralItemSettingList', () => import('./ScoreItemList.vue')),
  scoreItemConditions: conditionRoute('/IntegralTypeConditions'),
  scoreItemDetail: screenRoute<{ ID?: string }>('/IntegralTypeDetail', () => import('./ScoreItemDetail.vue')),
  scoreItemEditor: screenRoute<{ ID?: string }>('/integralItemSettingAdd', () => import('./ScoreItemEditor.vue')),
  scoreTypes: screenRoute('/addIntegralType', () => import('./ScoreTypes.vue')),
  flowList: screenRoute<{ optTitle: string; optType: string }>(
    '/dailyReportSettingList',
    () => import('./FlowList.vue'),
  ),
  flowEditor: screenRoute<{ optTitle?: string; optType?: string; ID?: string }>(
    '/dailyReportSettingAdd',
    () => import('./FlowEditor.vue'),
  ),
  rightMenu: menu('/rightSettingList', '权限设置'),
  personEdit: screenRoute<{ title: string; paramName: string; item?: Person[] }, { item: Person[] }>(
    '/dailyReportPersonEdit',
    () => import('./PersonEdit.vue'),
  ),
  companyInfo: screenRoute('/companyInfoSetting', () => import('./CompanyInfo.vue')),
  salaryTable: screenRoute('/salarySetting', () => import('./SalaryTable.vue')),
}

/** For who reaches a setting by its address. The index shows the way in only to those who may. */
for (const row of Object.values(settingScreens))
  if (row !== settingScreens.settingIndex)
    row.beforeEnter = () => keepsSettings(staffStore.userInfo) || settingScreens.settingIndex.path
