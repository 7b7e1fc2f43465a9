import { screenRoute } from '@shared/screens'
import { conditionRoute } from '@shared/ui/conditions/conditions'
import type { RouteRecordRaw } from 'vue-router'
import { keepsSettings } from '../core/records'
import { routeWith } from '../core/routeWith'
import { staffStore } from '../core/staffStore'

const menu = (path: string, title: string) => routeWith({ title }, path, () => import('./SettingMenu.vue'))

/** Anybody else ends at the index, which says why it is empty. */
const guarded = (route: RouteRecordRaw) =>
  Object.assign(route, { beforeEnter: () => keepsSettings(staffStore.userInfo) || '/settingIndex' })

export const settingScreens = {
  settingIndex: screenRoute('/settingIndex', () => import('./SettingIndex.vue')),
}

export default [
  ...[
    screenRoute('/meetingSettingList', () => import('./GroupList.vue')),
    screenRoute('/meetingSettingAdd', () => import('./GroupEditor.vue')),
    menu('/monthGoalSettingList', '月度目标字段设置'),
    screenRoute('/monthGoalSettingAdd', () => import('./GoalFields.vue')),
    menu('/integralSettingList', '系统积分设置'),
    screenRoute('/meetingIntegral', () => import('./MeetingPoints.vue')),
    screenRoute('/monthGoalIntegral', () => import('./PlanPoints.vue')),
    screenRoute('/integralItemSettingList', () => import('./ScoreItemList.vue')),
    conditionRoute('/IntegralTypeConditions'),
    screenRoute('/IntegralTypeDetail', () => import('./ScoreItemDetail.vue')),
    screenRoute('/integralItemSettingAdd', () => import('./ScoreItemEditor.vue')),
    screenRoute('/addIntegralType', () => import('./ScoreTypes.vue')),
    screenRoute('/dailyReportSettingList', () => import('./FlowList.vue')),
    screenRoute('/dailyReportSettingAdd', () => import('./FlowEditor.vue')),
    menu('/rightSettingList', '权限设置'),
    screenRoute('/dailyReportPersonEdit', () => import('./PersonEdit.vue')),
    screenRoute('/companyInfoSetting', () => import('./CompanyInfo.vue')),
    screenRoute('/salarySetting', () => import('./SalaryTable.vue')),
  ].map(guarded),
]
