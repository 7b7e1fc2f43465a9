import { type FormField, typed } from '@shared/ui/form/fields'
import { hourClassName } from '@shop/ui/choosers/selectorOptions'
import { HOUR_FIELDS } from '../blanks'
import type { ItemRates } from './records'

export const CHARGE_MODES = [
  { text: '工时*单价', value: '0' },
  { text: '金额', value: '1' },
]

const number = { control: 'number' } as const

export const hourFields = HOUR_FIELDS.map((field, index) => typed<ItemRates>(field, hourClassName(index + 1), number))

export const moneyFields: FormField<ItemRates>[] = [
  typed('ItemPrice', '工时单价', number),
  typed('ItemCost', '项目成本', number),
  typed('ItemMoney', '项目金额', number),
]

/** The company's own rates. Their names differ from the chain's, because the field table's entries are for those. */
export const ownFields = [...hourFields, ...moneyFields, typed<ItemRates>('Remark', '备注信息')].map((row) => ({
  ...row,
  name: `itemEnt.${row.field}`,
}))
