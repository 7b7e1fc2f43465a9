import { isBlank } from '../helpers/records'

export type Operator = '=' | ':' | ': ' | '<>' | '>' | '>=' | '<' | '<=' | '%_%' | '_%' | '()'

/** One condition of a shop-server list: field (or several, joined by ","), type, operator and value. */
export interface QueryCondition {
  f: string
  /** "stringA" is a category's code, and takes in the categories below it. */
  t: 'string' | 'stringA' | 'orOption' | 'select' | 'int' | 'number' | 'date' | 'datetime'
  o: Operator
  v: string | number | boolean
}

export interface ListQuery {
  pageIndex?: number
  pageNumber?: number
  /** -1 asks for all rows. */
  pageSize?: number
  orderby?: string
  orderBy?: string
  nototal?: 1
  param?: QueryCondition[]
  Param?: QueryCondition[]
}

export interface Page<Row, Footer = unknown> {
  rows: Row[]
  total?: number
  /** Sums over all pages. */
  footer?: Footer
}

export const where = (
  f: string,
  o: Operator,
  v: QueryCondition['v'],
  t: QueryCondition['t'] = 'string',
): QueryCondition => ({ f, t, o, v })

/** No condition at all for a value that is not set. */
export const ifSet = (field: string, operator: Operator, value?: string | number, type?: QueryCondition['t']) =>
  isBlank(value) ? [] : [where(field, operator, value!, type)]

/** Both days are included. */
export const between = (field: string, from: string, to: string, type: QueryCondition['t'] = 'date') => [
  where(field, '>=', from, type),
  where(field, '<=', `${to} 23:59:59`, type),
]

/** As `between`, for a field that holds a time of day. */
export const wholeDays = (field: string, from: string, to: string) => between(field, `${from} 00:00:00`, to, 'datetime')

/**
 * A list's conditions in the order in which its action names them: by column, or by the name of one of the list's own
 * `groups`. What `order` leaves out comes last.
 */
export function inOrder(order: string, groups: Record<string, QueryCondition[]>, others: QueryCondition[]) {
  const named = (name: string) => others.filter(({ f }) => f === name || f.startsWith(`${name},`))
  const first = order.split(/\s+/).flatMap((name) => groups[name] ?? named(name))
  return [...new Set([...first, ...Object.values(groups).flat(), ...others])]
}
