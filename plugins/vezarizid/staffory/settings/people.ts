import type { Person } from '../core/records'
import { permissionSettingApi as api } from './moduleSettingApi'

export const idsOf = (people: Person[]) => people.map(({ UserID }) => UserID).join(',')

/** The server keeps a right's holders under its `title`. */
export const RIGHTS = [
  { label: '管理员权限', title: '管理员权限', save: api.AddPermissionUsers },
  { label: '前台权限', title: '前台权限', save: api.AddFrontPermissionUsers },
  { label: '老板权限', title: '查看老板前台', save: api.AddBossDeskUsers },
]
