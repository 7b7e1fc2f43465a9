/*
 * Defines the picker of a person from a company's staff. The query decides whose staff is loaded
 * and, through `extra`, whether a filter with a loader of its own is offered. Showing the rows and
 * handing back the choice is left to the letter picker.
 */
import { where } from '@shared/server/listQuery'
import { billEmpList } from '@shared/server/shopApi'
import { ownCompany } from '@shared/session/operator'
import type { Employee } from '@shared/session/records'
import LetterPicker from '@shared/ui/pickers/LetterPicker.vue'
import { type LetterTable, type PickerQuery, pickerScreen } from '@shared/ui/pickers/picker'
import { type TeamWorker, teamWorkerApi } from './pickerApi'

type StaffTable = LetterTable<Employee | TeamWorker>

export const operatorPicker = pickerScreen<PickerQuery>(LetterPicker, (query): StaffTable => {
  const loginCompany = ownCompany()
  const allStaff = { EntInnerCode: query.EntInnerCode || loginCompany, AllPerson: 1 } as const
  // Team members are asked for in the operator's own company, even when the query names another
  // one.
  const teamMembers = { param: [where('C.Disabled', '=', 0, 'int'), where('EntInnerCode', '=', loginCompany)] }
  // Keyed by the query's `extra`. Without it the picker has no filter.
  const filters: Record<string, StaffTable['filter']> = {
    guwen: { label: '是否为服务顾问', load: () => billEmpList({ ...allStaff, Roles: '服务顾问' }) },
    taker: { label: '是否为班组成员', load: async () => (await teamWorkerApi.getWorkerList(teamMembers)).rows },
  }
  return {
    title: '人员选择',
    handsBack: !!query.isSelector,
    unanswered: {},
    load: () => billEmpList(allStaff),
    nameOf: (row) => row.EmpName,
    filter: filters[query.extra ?? ''],
  }
})
