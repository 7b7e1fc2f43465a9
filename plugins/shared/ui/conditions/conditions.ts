import { type Ref, ref } from 'vue'
import { isBlank } from '../../helpers/records'
import { onShown, openScreen, type Screen, screenRoute } from '../../screens'
import { type Operator, type QueryCondition, where } from '../../server/listQuery'
import type { FormField } from '../form/fields'

/** What a list is narrowed by. An empty value sets no condition. */
export type ConditionRecord = Record<string, string | undefined>

/** A row of an advanced query, and what it adds to the request. */
export interface Condition extends FormField<ConditionRecord> {
  where?(con: ConditionRecord): QueryCondition[]
}

/** The page on which an advanced query is edited. Each list has its own address for it. */
export type ConditionPage = Screen<{ param: ConditionRecord; table: ConditionTable }, { con: ConditionRecord }>

/** One table draws the advanced query and builds the request. */
export interface ConditionTable {
  screen: ConditionPage
  title?: string
  /** In the order in which they are sent; with captions, each is a panel. */
  rows: Condition[] | Record<string, Condition[]>
  /** What the screen proposes for keys that have no value yet. */
  opening?: ConditionRecord
  /** What 重置 gives. Without it: what the list began with, and the dates as they are. */
  reset?(con: ConditionRecord): ConditionRecord
  /** 重置 stands in the panel's heading, under this name. */
  resetLink?: string
  /** Why these conditions cannot be asked with. */
  objection?(con: ConditionRecord): string | false
}

export const conditionRoute = (path: string): ConditionPage => screenRoute(path, () => import('./ConditionScreen.vue'))

/** A `where` that compares the value under `key`, when there is one, with the column `as`. */
export const sends =
  (key: string, operator: Operator, type?: QueryCondition['t'], as = key) =>
  (con: ConditionRecord) =>
    isBlank(con[key]) ? [] : [where(as, operator, type === 'number' ? con[key]! : String(con[key]), type)]

const rowsOf = (table?: Pick<ConditionTable, 'rows'>): Condition[] => Object.values(table?.rows ?? []).flat()

export const conditionsOf = (table: Pick<ConditionTable, 'rows'>, con: ConditionRecord) =>
  rowsOf(table).flatMap((row) => row.where?.(con) ?? [])

/** Whether more is asked for than what a list begins with. */
export function isMore(conditions: QueryCondition[], usual: QueryCondition[]) {
  const known = usual.map((condition) => JSON.stringify(condition))
  return conditions.some((condition) => !known.includes(JSON.stringify(condition)))
}

/** The list's side of an advanced query. `hasDateBar` when the list itself shows the dates. */
export function useConditions(
  table: () => ConditionTable | undefined,
  con: Ref<ConditionRecord> = ref({}),
  hasDateBar: () => unknown = () => false,
) {
  const first = { ...con.value }
  const requested = (record = con.value) => conditionsOf(table() ?? { rows: [] }, record)

  /** What the list began with. The dates are its own, unless only the table sends them. */
  function initial({ BeginTime, EndTime }: ConditionRecord): ConditionRecord {
    const ownsDates = hasDateBar() || !rowsOf(table()).some(({ field, where }) => field === 'BeginTime' && where)
    return ownsDates ? { ...first, BeginTime, EndTime } : { ...first }
  }

  onShown(({ handed }) => {
    if (handed?.con) con.value = handed.con as ConditionRecord
  })

  return {
    con,
    requested,
    isNarrowed: () => isMore(requested(), requested(initial(con.value))),
    open() {
      const shown = table()!
      const param = { ...shown.opening, ...con.value }
      return openScreen(shown.screen, { param, table: { reset: initial, ...shown } })
    },
    clear: () => void (con.value = initial(con.value)),
  }
}
