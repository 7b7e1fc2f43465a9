/*
 * Holds the entries of the settings menus, keyed by menu title. An entry either names its screen
 * in `to` or opens one with parameters in `onClick`.
 */
import { openScreen } from '@shared/screens'
import { REPORT_TYPES } from '../core/records'
import { RIGHTS } from './people'
import { settingScreens } from './routes'

/**
 * One list screen serves both kinds of flow, and `optType` tells them apart.
 */
const flows = (optTitle: string, optType: string) => ({
  label: optTitle,
  onClick: () => openScreen(settingScreens.flowList, { optTitle, optType }),
})

export const MENUS = {
  设置: [
    { label: '会议设置', to: settingScreens.groupList },
    { label: '月度目标字段设置', to: settingScreens.goalMenu },
    { label: '系统积分设置', to: settingScreens.scoreMenu },
    { label: '积分项目设置', to: settingScreens.scoreItemList },
    flows('日报审核设置', '2'),
    flows('积分审核设置', '1'),
    { label: '权限设置', to: settingScreens.rightMenu },
  ],
  系统积分设置: [
    { label: '会议积分', to: settingScreens.meetingPoints },
    { label: '月计划达成积分', to: settingScreens.planPoints },
  ],
  月度目标字段设置: Object.values(REPORT_TYPES).map((typeTxt) => ({
    label: typeTxt,
    onClick: () => openScreen(settingScreens.goalFields, { typeTxt }),
  })),
  权限设置: RIGHTS.map(({ label, title }) => ({
    label,
    // Passes the title and not the label, because the holders are kept under the title. The two
    // differ for 老板权限, whose title is 查看老板前台.
    onClick: () => openScreen(settingScreens.personEdit, { title, paramName: 'rightSeeting' }),
  })),
}
