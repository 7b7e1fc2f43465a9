// The rows that many heads have. `more` overrides any part of one.
import { put } from '@shared/helpers/records'
import OtDate from '@shared/ui/dates/OtDate.vue'
import { yuanText } from '@shared/ui/figures/money'
import { type FormField, typed } from '@shared/ui/form/fields'
import { picked } from '@shared/ui/form/picked'
import { supplierScreens } from '@shop/suppliers/routes'
import OtInvoiceTypeSelector from '@shop/ui/choosers/OtInvoiceTypeSelector.vue'
import OtSettleTypeSelector from '@shop/ui/choosers/OtSettleTypeSelector.vue'
import OtStorageRow from '@shop/ui/choosers/OtStorageRow.vue'
import type { ChosenStorage } from '@shop/ui/choosers/OtUseStorageSelector.vue'
import { pickerScreens } from '@shop/ui/pickers/routes'
import { mayChangeBillDate } from './checks'
import { putStorage, storageFields } from './defaults'

type Key<Head> = FormField<Head>['field']
type More<Head> = Partial<FormField<Head>>

/** Typed, up to so many characters. */
export const limited = <Head>(field: Key<Head>, label: string, maxlength: number, more?: More<Head>) =>
  typed<Head>(field, label, { props: { maxlength }, ...more })

/** Only shown, among rows that are edited. */
export const shown = <Head>(field: Key<Head>, label: string, more?: More<Head>): FormField<Head> => ({
  field,
  label,
  props: { readonly: true },
  ...more,
})

/** The same for a sum of money. */
export function shownMoney<Head>(field: Key<Head>, label: string, more?: More<Head>) {
  const text = (head: Head) => yuanText(head[field] as number)
  return shown<Head>(field, label, { text, props: (head) => ({ readonly: true, modelValue: text(head) }), ...more })
}

const chosen = <Head>(field: string, label: string, more?: More<Head>): FormField<Head> => ({
  field: field as Key<Head>,
  label,
  placeholder: `请选择${label}`,
  ...more,
})

export const billDateField = <Head extends { BillDate: string }>(more?: More<Head>) =>
  chosen<Head>('BillDate', '单据日期', {
    control: OtDate,
    props: { isDetail: true },
    disabled: () => !mayChangeBillDate(),
    ...more,
  })

export const invoiceTypeField = <Head extends { InvoiceType?: string }>(more?: More<Head>) =>
  chosen<Head>('InvoiceType', '发票类型', { control: OtInvoiceTypeSelector, ...more })

export const settleNameField = <Head extends { SettleName?: string }>(more?: More<Head>) =>
  chosen<Head>('SettleName', '结算方式', { control: OtSettleTypeSelector, ...more })

/** `onChoose` runs after every choice, also of the warehouse that the head had: its lines may have another. */
export const storageField = <Head extends ChosenStorage>(label: string, onChoose?: () => unknown, more?: More<Head>) =>
  chosen<Head>('StorageName', label, {
    name: 'StorageID',
    placeholder: '请选择仓库',
    control: OtStorageRow,
    props: (head) => ({
      onChoose(storage: ChosenStorage) {
        putStorage<ChosenStorage>(head, { ...storage, ...storageFields(storage.StorageID) })
        return onChoose?.()
      },
    }),
    ...more,
  })

interface Handled {
  PersonID: string
  PersonName: string
}

export const salesmanField = <Head extends Handled>(more?: More<Head>): FormField<Head> =>
  picked(
    'PersonName',
    more?.label ?? '业务员',
    {
      screen: pickerScreens.operatorPicker,
      query: { extra: '', paramName: 'PersonName' },
      take: ({ EmpID, EmpName }, head) => void put<Handled>(head, { PersonID: EmpID, PersonName: EmpName }),
    },
    more,
  )

interface Carried {
  WClientID: string
  WClientName: string
}

export const logisticsField = <Head extends Carried>(more?: More<Head>): FormField<Head> =>
  picked(
    'WClientName',
    '物流公司',
    {
      screen: supplierScreens.logisticsList,
      query: { paramName: 'logistics' },
      take: ({ ID, ClientName }, head) => void put<Carried>(head, { WClientID: ID, WClientName: ClientName }),
    },
    more,
  )
