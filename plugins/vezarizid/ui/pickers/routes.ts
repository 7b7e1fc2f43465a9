import { screenRoute } from '@shared/screens'

const paged = (path: string, name: keyof typeof import('./pagedPickers')) =>
  screenRoute(path, async () => (await import('./pagedPickers'))[name])

const checked = (path: string, name: keyof typeof import('./checkPickers')) =>
  screenRoute(path, async () => (await import('./checkPickers'))[name])

/** The pickers over the shop server's staff, companies, warehouses, areas and fees. */
export const pickerRoutes = [
  screenRoute('/operatorindex', async () => (await import('./operatorPicker')).operatorPicker),
  paged('/applicantPicker', 'applicantPicker'),
  paged('/workerlistAll', 'staffPicker'),
  paged('/workerlist', 'teamWorkerPicker'),
  paged('/OtherSelector', 'otherFeePicker'),
  paged('/companyListSelector', 'companyPicker'),
  paged('/CompanySelectorMore', 'companiesPicker'),
  checked('/companyList', 'companyTreePicker'),
  checked('/storagePicker', 'storagePicker'),
  checked('/areaPicker', 'areaPicker'),
]
