import { put } from '@shared/helpers/records'
import { onShown, openScreen } from '@shared/screens'
import { dialog } from '@shared/ui/dialog'
import type { FormField } from '@shared/ui/form/fields'
import type { ChosenCompany } from '@shop/ui/pickers/pickerApi'
import { pickerScreens } from '@shop/ui/pickers/routes'

interface OfCompany {
  EntInnerCode: string
  EntName: string
}

/**
 * The row for the company that a bill is made for. Customers, goods and accounts differ there, so a change clears the
 * bill.
 */
export function useCompanyField<Head extends OfCompany>(head: () => Head, clear: () => unknown): FormField<Head> {
  const paramName = 'billCompany'

  onShown(({ handed }) => {
    const company = handed?.paramName === paramName ? (handed.data as ChosenCompany | undefined) : undefined
    if (company?.InnerCode) put<OfCompany>(head(), { EntInnerCode: company.InnerCode, EntName: company.EntName })
  })

  async function pick() {
    if (!(await dialog.confirm('切换公司将清空当前单据，确定切换吗？', { title: '提示' }))) return
    clear()
    await openScreen(pickerScreens.companyPicker, { isSelector: true, hideBtm: true, showAll: false, paramName })
  }

  return { field: 'EntName', label: '公司名称', pick }
}
