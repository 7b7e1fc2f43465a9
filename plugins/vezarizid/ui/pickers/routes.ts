/*
 * Pairs the path of each picker screen with a function that imports the picker's module by dynamic
 * import, so that loading this table does not load the pickers themselves. The type arguments are
 * the contract with the opening screen: which query goes in, and under which key the picked rows
 * come back. Most entries go through one of two helpers, chosen by the module that holds the
 * picker.
 */
import { screenRoute } from '@shared/screens'
import type { OtherFee } from '@shared/server/shopApi'
import type { Employee, Warehouse } from '@shared/session/records'
import type { CheckQuery, LabelledNode } from './checkPickers'
import type { PagedQuery } from './pagedPickers'
import type { ChosenCompany, CompanyRow, TeamWorker } from './pickerApi'

/**
 * The name must be an export of that module, so a misspelt picker fails in the type check and not
 * when the screen opens.
 */
const paged = <Answer extends object>(path: string, name: keyof typeof import('./pagedPickers')) =>
  screenRoute<PagedQuery, Answer>(path, async () => (await import('./pagedPickers'))[name])

const checked = <Answer extends object>(path: string, name: keyof typeof import('./checkPickers')) =>
  screenRoute<CheckQuery, Answer>(path, async () => (await import('./checkPickers'))[name])

/** The pickers over the shop server's staff, companies, warehouses, areas and fees. */
export const pickerScreens = {
  operatorPicker: screenRoute<{ EntInnerCode?: string; paramName?: string }, { item: Employee }>(
    '/operatorindex',
    async () => (await import('./operatorPicker')).operatorPicker,
  ),
  applicantPicker: paged<{ item: Employee }>('/applicantPicker', 'applicantPicker'),
  staffPicker: paged<{ item: Employee[] }>('/workerlistAll', 'staffPicker'),
  teamWorkerPicker: paged<{ item: TeamWorker[] }>('/workerlist', 'teamWorkerPicker'),
  otherFeePicker: paged<{ item: OtherFee[] }>('/OtherSelector', 'otherFeePicker'),
  companyPicker: paged<{ data: ChosenCompany }>('/companyListSelector', 'companyPicker'),
  companiesPicker: paged<{ data: CompanyRow[] }>('/CompanySelectorMore', 'companiesPicker'),
  companyTreePicker: checked<{ company: LabelledNode[] }>('/companyList', 'companyTreePicker'),
  storagePicker: checked<{ Storage: Warehouse[] }>('/storagePicker', 'storagePicker'),
  areaPicker: checked<{ area: LabelledNode[] }>('/areaPicker', 'areaPicker'),
}
