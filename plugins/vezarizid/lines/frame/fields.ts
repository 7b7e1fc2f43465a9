import { type FormField, typed } from '@shared/ui/form/fields'
import FigureRow from './FigureRow.vue'
import QuantityRow from './QuantityRow.vue'

type Row<Line> = FormField<Line>

/** A price, a sum or a factor. It is stored, as a number, when the input is left with another value. */
export const typedFigure = <Line>(field: Row<Line>['field'], label: string, more?: Partial<Row<Line>>) =>
  typed<Line>(field, label, { control: FigureRow, ...more })

/** A stepper from 0 upwards, unless its `props` give `min` and `max`. */
export const quantity = <Line>(field: Row<Line>['field'], label: string, more?: Partial<Row<Line>>): Row<Line> => ({
  field,
  label,
  control: QuantityRow,
  ...more,
})

/** A row whose value is chosen elsewhere, by whatever `pick` opens. */
export const tapped = <Line>(
  field: Row<Line>['field'],
  label: string,
  pick: (line: Line) => unknown,
  more?: Partial<Row<Line>>,
): Row<Line> => ({ field, label, pick, placeholder: `请选择${label}`, ...more })

/** The bounds of a quantity that is given back. */
export const AT_MOST_ZERO = { min: -Infinity, max: 0 }

export const YES_OR_NO = [
  { value: 1, text: '是' },
  { value: 0, text: '否' },
]
