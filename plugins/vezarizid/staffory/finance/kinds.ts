/*
 * Describes income and expense sheets as two kinds of one form, so that the same screens can serve
 * both. Each kind is a table of its fields, routes and server calls, and one function derives from
 * it the blank sheet, the loading and the search for a sheet of the same date.
 */
import { dayOf } from '@shared/helpers/date'
import type { ConditionPage } from '@shared/ui/conditions/conditions'
import { transferCondition } from '../core/server/listRequest'
import type { SheetKind } from '../sheets/sheetKind'
import { amountFields, type AmountGroup, EXPENSE_GROUPS, INCOME_GROUPS, tidyExpense, tidyIncome } from './amounts'
import { financeApi } from './financeApi'
import type { MoneySheet } from './records'
import { moneyDetails, moneyEditors, moneyQueries, type Side } from './routes'

/**
 * What differs between the two sides. The calls are typed after the income ones, which the expense
 * ones match.
 */
interface MoneyTable {
  noun: '收入' | '支出'
  dateField: string
  totalField: string
  groups: AmountGroup[]
  tidy(sheet: MoneySheet, field: string): void
  editor: (typeof moneyEditors)[Side]
  detail: (typeof moneyDetails)[Side]
  conditions: ConditionPage
  list: typeof financeApi.GetEntIncomeList
  get: typeof financeApi.GetEntIncomeDetail
  ofMonth: typeof financeApi.GetEntIncomeMonth
  save: typeof financeApi.SaveEntIncomeDetail
  remove: typeof financeApi.DeleteEntIncomeDetail
}

function moneyKind(table: MoneyTable): MoneyTable & SheetKind<MoneySheet> {
  const { noun, dateField, totalField, groups, list, get } = table
  // `totalField` is named apart because no expense group holds `ExpendMoney`. For income it comes
  // up twice, and the repeated key merges into one.
  const zeros = Object.fromEntries([totalField, ...amountFields(groups)].map((field) => [field, 0]))
  return {
    ...table,
    name: `${noun}核算`,
    // The order matters: the filler may replace a zero, but the date comes last and so starts
    // empty whatever the filler holds.
    blank: (filler) => ({ ...zeros, ...filler, [dateField]: '' }),
    async load(nameOrID) {
      const sheet = await get({ nameOrID })
      // The sheet takes the id it was asked by. A missing date becomes an empty text first, as
      // `String` would otherwise make the word "null" or "undefined" of it.
      return { ...sheet, ID: nameOrID, [dateField]: dayOf(String(sheet[dateField] ?? '')) }
    },
    twin: {
      list,
      orderby: `${dateField} desc`,
      // Two sheets are twins when their dates are equal. Without a date there is nothing to
      // compare, so it gives undefined and no empty list of conditions.
      conditions: ({ [dateField]: date }) => (date ? [transferCondition(dateField, '=', date)] : undefined),
      words: (sheet) => String(sheet[dateField]),
    },
  }
}

/**
 * The keys are the names of the two sides, by which the routes are kept as well.
 */
export const MONEY_KINDS = {
  income: moneyKind({
    noun: '收入',
    dateField: 'IncomeDate',
    totalField: 'IncomeMoney',
    groups: INCOME_GROUPS,
    tidy: tidyIncome,
    editor: moneyEditors.income,
    detail: moneyDetails.income,
    conditions: moneyQueries.income,
    list: financeApi.GetEntIncomeList,
    get: financeApi.GetEntIncomeDetail,
    ofMonth: financeApi.GetEntIncomeMonth,
    save: financeApi.SaveEntIncomeDetail,
    remove: financeApi.DeleteEntIncomeDetail,
  }),
  cost: moneyKind({
    noun: '支出',
    dateField: 'ExpendDate',
    totalField: 'ExpendMoney',
    groups: EXPENSE_GROUPS,
    tidy: tidyExpense,
    editor: moneyEditors.cost,
    detail: moneyDetails.cost,
    conditions: moneyQueries.cost,
    list: financeApi.GetEntExpendList,
    get: financeApi.GetEntExpendDetail,
    ofMonth: financeApi.GetEntExpendMonth,
    save: financeApi.SaveEntExpendDetail,
    remove: financeApi.DeleteEntExpendDetail,
  }),
}
