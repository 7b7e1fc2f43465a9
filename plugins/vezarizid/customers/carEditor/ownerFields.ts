/*
 * Form rows for the owner's part of the car editor, in three tables: the main contact, the
 * customer's head and the business terms. Rows shared with the customer's own form come from
 * `clientFields`, so a change there shows here too; `SettleAgio` is defined here because this
 * editor holds it in per cent.
 */
import type { FormField } from '@shared/ui/form/fields'
import { PRICE_KINDS } from '@shop/ui/choosers/selectorOptions'
import { maskMobile } from '@shop/ui/customers/mobile'
import type { BusinessTerms, ClientHead, Contact } from '@shop/ui/customers/records'
import { headRow, termsRow } from '../clientFields'
import { optionalDate } from '../dateRow'

export const contactFields: FormField<Contact>[] = [
  { field: 'LinkMan', label: '联系人', props: { maxlength: 20 } },
  {
    field: 'Mobile',
    name: 'ClientMobile',
    label: '手机',
    control: 'tel',
    rules: { digits: 11 },
    // Masks only the text shown; the record keeps the full number.
    text: ({ Mobile }) => Mobile && maskMobile(Mobile),
  },
  { field: 'Tel', label: '电话', control: 'tel' },
  { field: 'Birthday', label: '生日', ...optionalDate },
]

export const headFields: FormField<ClientHead>[] = [
  headRow.TypeName,
  headRow.ClientCode,
  headRow.ClientNameSimple,
  headRow.ClientSource,
  headRow.Province,
  headRow.Addr,
]

export const termsFields: FormField<BusinessTerms>[] = [
  termsRow.EmpName,
  termsRow.SettleType,
  {
    ...termsRow.SettlePrice,
    options: [{ text: '请选择', value: '' }, ...PRICE_KINDS],
    // An empty or zero price kind reaches the control as undefined. Being a function of the
    // record, this follows each change of `SettlePrice`.
    props: ({ SettlePrice }) => ({ modelValue: SettlePrice || undefined, describe: '请选择结算价格', strict: true }),
  },
  { field: 'SettleAgio', label: '结算折扣(%)', control: 'number', rules: { min_value: 0 } },
  termsRow.InvoiceType,
  termsRow.WuLiuClientName,
]
