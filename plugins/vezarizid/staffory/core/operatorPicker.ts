/*
 * Offers one screen for choosing people, fed by either of two lists. The query decides which list
 * is loaded, whether several people may be chosen and whether the choice is handed back to the
 * caller.
 */
import { action, actions } from '@shared/server/actions'
import LetterPicker from '@shared/ui/pickers/LetterPicker.vue'
import { type LetterTable, type PickerQuery, pickerScreen } from '@shared/ui/pickers/picker'
import type { PickedUser } from './records'
import { type OfCompany, staffServer } from './server/staffServer'
import { staffStore } from './staffStore'

interface UserQuery extends PickerQuery {
  multi: boolean
  /** Lists the people of the daily-report service. */
  isSetReport: boolean
}

const api = actions(staffServer, {
  GetUserList: action.list<OfCompany, PickedUser>('/Score/GetUserList', { loading: true }),
  GetDailyUserList: action.list<void, PickedUser>('/DailyReport/GetDailyUserList', { loading: true }),
})

export const operatorPicker = pickerScreen<UserQuery>(
  LetterPicker,
  ({ isSelector, multi, isSetReport }): LetterTable<PickedUser> => ({
    title: '人员选择',
    handsBack: !!isSelector,
    unanswered: {},
    multi,
    nameOf: (row) => row.UserName,
    // The list for daily reports names no company and is asked for first. The other one needs
    // `staffStore.company` to be set before the picker opens.
    load() {
      if (isSetReport) return api.GetDailyUserList()
      const { EntInnerCode, PentID } = staffStore.company!
      return api.GetUserList({ Name: EntInnerCode, ID: PentID })
    },
  }),
)
