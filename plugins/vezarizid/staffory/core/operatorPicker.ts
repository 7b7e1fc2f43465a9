import { action, actions } from '@shared/server/actions'
import { userPicker, type PickedUser } from '@shared/ui/pickers/userPicker'
import { staffServer, type OfCompany } from './server/staffServer'
import { staffStore } from './staffStore'

export const operatorPicker = userPicker({
  api: actions(staffServer, {
    GetUserList: action.list<OfCompany, PickedUser>('/Score/GetUserList'),
    GetDailyUserList: action.list<void, PickedUser>('/DailyReport/GetDailyUserList'),
  }),
  company: () => staffStore.company!,
})
