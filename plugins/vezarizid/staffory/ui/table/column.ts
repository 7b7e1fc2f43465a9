export interface Column {
  /** The row's field, and the name of the slot that may draw the cell. */
  key: string
  name: string
  /** A length such as "1.6rem"; without it the column is as wide as its texts. */
  width?: string
  /** Names stand left, figures right; anything else is centred. */
  align?: 'left' | 'right'
  /** Words the value. */
  format?: (value: unknown) => string
  /** The header offers the two sort marks. */
  order?: boolean
  /** Stays at the left while the others scroll. */
  fixed?: boolean
}

export type SortOrder = 'asc' | 'desc'
