import type { Amount } from './money'

/** A caption with its figure. */
export interface Fact {
  label: string
  /** Absent while it is not known. */
  value?: Amount
  money?: boolean
  /** Red: debt, loss, overdue. */
  alert?: boolean
  /** A word under the figure. */
  note?: string
  /** The dot that ties it to a chart's series. */
  color?: string
  onClick?: () => unknown
}
