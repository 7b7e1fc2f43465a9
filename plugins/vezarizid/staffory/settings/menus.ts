import { openScreen, type Query } from '@shared/screens'
import { REPORT_TYPES } from '../core/records'
import { RIGHTS } from './people'

const row = (label: string, path: string, query?: Query) => ({ label, onClick: () => openScreen(path, query) })
const flows = (optTitle: string, optType: string) => row(optTitle, '/dailyReportSettingList', { optTitle, optType })

export const MENUS = {
  设置: [
    row('会议设置', '/meetingSettingList'),
    row('月度目标字段设置', '/monthGoalSettingList'),
    row('系统积分设置', '/integralSettingList'),
    row('积分项目设置', '/integralItemSettingList'),
    flows('日报审核设置', '2'),
    flows('积分审核设置', '1'),
    row('权限设置', '/rightSettingList'),
  ],
  系统积分设置: [row('会议积分', '/meetingIntegral'), row('月计划达成积分', '/monthGoalIntegral')],
  月度目标字段设置: Object.values(REPORT_TYPES).map((typeTxt) => row(typeTxt, '/monthGoalSettingAdd', { typeTxt })),
  权限设置: RIGHTS.map(({ label, title }) =>
    row(label, '/dailyReportPersonEdit', { title, paramName: 'rightSeeting' }),
  ),
}
