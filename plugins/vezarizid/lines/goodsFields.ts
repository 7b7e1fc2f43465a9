// The rows that the goods lines of all bills are edited with. Each family adds its own locks.
import { type FormField, typed } from '@shared/ui/form/fields'
import * as money from '@shop/pricing/partMoney'
import type { Part } from '@shop/pricing/records'
import { codedChoice } from '@shop/ui/choosers/selectorOptions'
import { typedFigure } from './frame/fields'

type Row = FormField<Part>

const PRICES = {
  Agio: ['折扣', money.partAgio],
  TaxInPrice: ['单价', money.partTaxInPrice],
  TaxInMoney: ['金额', money.partTaxInMoney],
  OldPrice: ['原单价', money.partOldPrice],
  OldMoney: ['原金额', money.partOldMoney],
  TaxOutPrice: ['不含税单价', money.partTaxOutPrice],
  TaxOutMoney: ['不含税金额', money.partTaxOutMoney],
} as const

/** One of a line's prices; the others follow it. An `onChange` among `more` runs after they have. */
export function priceRow(field: keyof typeof PRICES, more?: Partial<Row>): Row {
  const [label, recalculate] = PRICES[field]
  function onChange(line: Part) {
    recalculate(line)
    more?.onChange?.(line)
  }
  return typedFigure(field, label, { ...more, onChange })
}

export const categoryRow = <Line extends Pick<Part, 'BusinessCategory'> = Part>(
  more?: Partial<FormField<Line>>,
): FormField<Line> => ({
  field: 'BusinessCategory',
  label: '业务类别',
  ...codedChoice('business', '业务类别'),
  ...more,
})

export const remarkRow = typed<Part>('DetailRemark', '备注')

/** The right to change a list price. */
export const LIST_PRICES = 2568
