import type { Query } from '@shared/screens'
import type { ListQuery, Page, QueryCondition } from '@shared/server/listQuery'
import type { PickerTable } from '@shared/ui/pickers/picker'

export interface PagedTable<Row> extends PickerTable {
  /** As `ot-list-screen` takes it. */
  list: {
    load: (query: ListQuery) => Promise<Page<Row>>
    search: string[]
    placeholder: string
    conditions?: QueryCondition[]
    order?: string
    query?: ListQuery & Query
    pageSize?: number
  }
  row(row: Row): { title: string; brief?: string; note?: string; arrow?: boolean }
  /** Several rows can be checked. This field tells them apart, also when a search lists them anew. */
  multi?: false | keyof Row
  /** From the checked rows, or from the tapped row alone. */
  answer(rows: Row[]): Query
  /** A button that answers without a row. */
  shortcut?: { text: string; answer: Query }
}

export interface CheckTable<Row> extends PickerTable {
  placeholder: string
  load(): Promise<Row[]>
  label(row: Row): string
  /** The texts that the search looks in. */
  searched(row: Row): (string | undefined)[]
  atMostOne?: boolean
  /** Checked rows that the search hides are left out of the answer. */
  dropsHidden?: boolean
  answer(rows: Row[]): Query
}
