import { screenRoute } from '@shared/screens'
import { conditionRoute } from '@shared/ui/conditions/conditions'
import type { RouteRecordRaw } from 'vue-router'
import { keepsSettings, type Person } from '../core/records'
import { routeWith } from '../core/routeWith'
import { staffStore } from '../core/staffStore'

const menu = (path: string, title: string) => routeWith({ title }, path, () => import('./SettingMenu.vue'))

/** Anybody else ends at the index, which says why it is empty. */
const guarded = <Row extends RouteRecordRaw>(row: Row) =>
  Object.assign(row, { beforeEnter: () => keepsSettings(staffStore.userInfo) || '/settingIndex' })

export const settingScreens = {
  settingIndex: screenRoute('/settingIndex', () => import('./SettingIndex.vue')),
  groupList: guarded(screenRoute('/meetingSettingList', () => import('./GroupList.vue'))),
  groupEditor: guarded(screenRoute<{ ID?: string }>('/meetingSettingAdd', () => import('./GroupEditor.vue'))),
  goalMenu: guarded(menu('/monthGoalSettingList', '月度目标字段设置')),
  goalFields: guarded(screenRoute<{ typeTxt: string }>('/monthGoalSettingAdd', () => import('./GoalFields.vue'))),
  scoreMenu: guarded(menu('/integralSettingList', '系统积分设置')),
  meetingPoints: guarded(screenRoute('/meetingIntegral', () => import('./MeetingPoints.vue'))),
  planPoints: guarded(screenRoute('/monthGoalIntegral', () => import('./PlanPoints.vue'))),
  scoreItemList: guarded(screenRoute('/integralItemSettingList', () => import('./ScoreItemList.vue'))),
  scoreItemConditions: guarded(conditionRoute('/IntegralTypeConditions')),
  scoreItemDetail: guarded(screenRoute<{ ID?: string }>('/IntegralTypeDetail', () => import('./ScoreItemDetail.vue'))),
  scoreItemEditor: guarded(
    screenRoute<{ ID?: string }>('/integralItemSettingAdd', () => import('./ScoreItemEditor.vue')),
  ),
  scoreTypes: guarded(screenRoute('/addIntegralType', () => import('./ScoreTypes.vue'))),
  flowList: guarded(
    screenRoute<{ optTitle: string; optType: string }>('/dailyReportSettingList', () => import('./FlowList.vue')),
  ),
  flowEditor: guarded(
    screenRoute<{ optTitle?: string; optType?: string; ID?: string }>(
      '/dailyReportSettingAdd',
      () => import('./FlowEditor.vue'),
    ),
  ),
  rightMenu: guarded(menu('/rightSettingList', '权限设置')),
  personEdit: guarded(
    screenRoute<{ title: string; paramName: string; item?: Person[] }, { item: Person[] }>(
      '/dailyReportPersonEdit',
      () => import('./PersonEdit.vue'),
    ),
  ),
  companyInfo: guarded(screenRoute('/companyInfoSetting', () => import('./CompanyInfo.vue'))),
  salaryTable: guarded(screenRoute('/salarySetting', () => import('./SalaryTable.vue'))),
}
