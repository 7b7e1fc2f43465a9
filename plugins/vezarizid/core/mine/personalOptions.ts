import { billEmpList, loginApi } from '@shared/server/shopApi'
import { ownCompany } from '@shared/session/operator'
import { keepOptions } from '@shared/session/options'
import { stored } from '@shared/session/stored'

const OPTION_NUMBERS = {
  EmpID: 300001,
  InvoiceType: 300002,
  SettleName: 300003,
  CashBankCode: 300004,
  StorageID: 300025,
  sortByStock: 300044,
}

type OptionName = keyof typeof OPTION_NUMBERS

/** The operator's own defaults, with the salesman's name beside the id. */
export type PersonalOptions = Record<OptionName | 'PersonName', string>

export async function loadPersonalOptions(): Promise<PersonalOptions> {
  const [{ pub }, employees] = await Promise.all([
    loginApi.getOperatorInfo(),
    // Without the salesmen's names the options can still be changed, so this may fail.
    billEmpList({ EntInnerCode: ownCompany(), AllPerson: 1 }).catch(() => []),
  ])
  const values = new Map(pub.map((option) => [Number(option.OptionNo), String(option.OptionValue1 ?? '')]))
  const options = Object.fromEntries(
    Object.entries(OPTION_NUMBERS).map(([name, number]) => [name, values.get(number) ?? '']),
  ) as Record<OptionName, string>
  return {
    ...options,
    sortByStock: options.sortByStock === '1' ? '1' : '0',
    PersonName: employees.find(({ EmpID }) => EmpID === options.EmpID)?.EmpName ?? '',
  }
}

export async function savePersonalOptions(options: PersonalOptions) {
  const EmpID = stored.loginUserinfo.get()?.EmpID
  const saved = Object.entries(OPTION_NUMBERS).map(([name, OptionNo]) => ({
    OptionNo,
    OptionValue1: options[name as OptionName],
    EmpID,
  }))
  await loginApi.setOperatorInfo(saved)
  keepOptions(saved)
}
