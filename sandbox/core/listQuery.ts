import type { QueryCondition } from '../../plugins/shared/server/listQuery'
import { grouped } from './grouped'
import type { Fields } from './http'

/** Conditions that are no plain field test, by field name. */
type SpecialFields<Row> = Record<string, (row: Row, value: string) => unknown>

/** "A.CarCode " names the field `CarCode`. */
const fieldName = (field: string) => field.trim().replace(/^\w+\./, '')

function compare(a: unknown, b: unknown) {
  if (typeof a === 'number') return a - Number(b)
  const [left, right] = [String(a ?? ''), String(b ?? '')]
  return left === right ? 0 : left < right ? -1 : 1
}

const folded = (value: unknown) => String(value ?? '').toLowerCase()
const equals = (value: unknown, wanted: string) => folded(value) === folded(wanted)

const OPERATORS: Record<QueryCondition['o'], (value: unknown, wanted: string) => boolean> = {
  '=': equals,
  ':': equals,
  ': ': equals,
  '<>': (value, wanted) => !equals(value, wanted),
  '>': (value, wanted) => compare(value, wanted) > 0,
  '>=': (value, wanted) => compare(value, wanted) >= 0,
  '<': (value, wanted) => compare(value, wanted) < 0,
  '<=': (value, wanted) => compare(value, wanted) <= 0,
  '%_%': (value, wanted) => folded(value).includes(folded(wanted)),
  '_%': (value, wanted) => folded(value).startsWith(folded(wanted)),
  '()': (value, wanted) => wanted.split(',').some((one) => equals(value, one.trim())),
}

/** A field's value, whatever the letter case of its name. */
function valueOf(row: object, field: string) {
  const key =
    field in row ? field : Object.keys(row).find((name) => name.length === field.length && equals(name, field))
  return key && (row as Fields)[key]
}

const operatorOf = ({ o, t }: QueryCondition) => OPERATORS[t === 'stringA' && o === '=' ? '_%' : o]

const meansAllCompanies = ({ f, v }: QueryCondition) => equals(fieldName(f), 'EntInnerCode') && v === ''

/** Whether a row meets the condition, by each of the fields that it names. One of them is enough. */
function testsOf<Row extends object>(condition: QueryCondition, special: SpecialFields<Row>) {
  const wanted = String(condition.v)
  return condition.f.split(',').map((name) => {
    const field = fieldName(name)
    const holds = valueOf(special, field) as SpecialFields<Row>[string] | undefined
    return (row: Row) => (holds ? holds(row, wanted) : operatorOf(condition)(valueOf(row, field), wanted))
  })
}

/** All conditions must hold, but of several "=" on one field any will do. */
export function matching<Row extends object>(rows: Row[], query: Fields, special: SpecialFields<Row> = {}): Row[] {
  const conditions = ((query.param ?? query.Param ?? []) as QueryCondition[]).filter((one) => !meansAllCompanies(one))
  const alternatives = grouped(conditions, (one) => (one.o === '=' ? one.f : conditions.indexOf(one)))
  const tests = alternatives.map(([, some]) => some.flatMap((condition) => testsOf(condition, special)))
  return rows.filter((row) => tests.every((any) => any.some((test) => test(row))))
}

function sorted<Row extends object>(rows: Row[], order = ''): Row[] {
  const keys = order
    .split(',')
    .filter((key) => key.trim())
    .map((key) => {
      const [field = '', direction] = key.trim().split(/\s+/)
      return { field: fieldName(field), sign: folded(direction) === 'desc' ? -1 : 1 }
    })
  return rows.sort((a, b) =>
    keys.reduce((result, { field, sign }) => result || sign * compare(valueOf(a, field), valueOf(b, field)), 0),
  )
}

/** Answers a shop-server list query: conditions, order and page. */
export function listPage<Row extends object>(rows: Row[], query: Fields, special?: SpecialFields<Row>) {
  const found = sorted(matching(rows, query, special), query.orderby ?? query.orderBy)
  const size = Number(query.pageSize ?? query.pagesize ?? -1)
  const start = (Number(query.pageIndex ?? query.pageindex ?? query.pageNumber ?? 1) - 1) * size
  return { rows: size <= 0 ? found : found.slice(start, start + size), total: query.nototal ? undefined : found.length }
}
