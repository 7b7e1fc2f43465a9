import type { Operation } from '../../server/actions'
import LetterPicker from './LetterPicker.vue'
import { pickerScreen, type PickerQuery } from './picker'
import type { LetterTable } from './tables'

export interface PickedUser {
  UserID: string
  UserName: string
  EmpSpell?: string
}

interface UserSource {
  api: {
    GetUserList: Operation<{ Name: string; ID: string }, PickedUser[]>
    GetDailyUserList: Operation<void, PickedUser[]>
  }
  /** The company that is being looked at. */
  company(): { EntInnerCode: string; PentID: string }
}

interface UserQuery extends PickerQuery {
  multi: boolean
  /** Lists the people of the daily-report service. */
  isSetReport: boolean
}

/** The screen `/operatorindex` of an app whose people come from the employee server. */
export const userPicker = ({ api, company }: UserSource) =>
  pickerScreen<UserQuery>(LetterPicker, ({ isSelector, multi, isSetReport }): LetterTable<PickedUser> => ({
    title: '人员选择',
    handsBack: !!isSelector,
    unanswered: {},
    multi,
    nameOf: (row) => row.UserName,
    load() {
      if (isSetReport) return api.GetDailyUserList(undefined, true)
      const { EntInnerCode, PentID } = company()
      return api.GetUserList({ Name: EntInnerCode, ID: PentID }, true)
    },
  }))
