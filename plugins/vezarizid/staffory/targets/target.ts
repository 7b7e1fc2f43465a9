/*
 * Holds the rules for a target's goal rows: starting one, pricing it, refusing twins and gaps,
 * copying rows, and preparing the whole target for the save.
 */
import { forceToNumber } from '@shared/helpers/numbers'
import { blanks, put } from '@shared/helpers/records'
import { unitPrice } from '../core/formats'
import type { GoalRow, MonthlyPlanSetting } from './records'

export const blankGoal = (): GoalRow =>
  blanks('UserID', 'UserName', 'PlanType', 'PlanItem', 'GoalNum', 'GoalMoney', 'GoalUnitPrice')

/** Without a quantity or an amount, the price stays as it was. */
export const priced = (row: GoalRow) =>
  put(row, { GoalUnitPrice: unitPrice(row.GoalMoney, row.GoalNum) ?? row.GoalUnitPrice })

/**
 * `others` must not include the row itself, which would count as its own twin. Quantities and
 * prices play no part in the comparison.
 */
export function twinObjection(row: GoalRow, others: GoalRow[]) {
  const isTwin = (other: GoalRow) =>
    (['UserID', 'PlanType', 'PlanItem'] as const).every((key) => other[key] === row[key])
  if (others.some(isTwin)) return `${row.UserName}已存在该项目的目标！`
}

export function gapIn(rows: GoalRow[]) {
  if (rows.some(({ PlanItem }) => !PlanItem)) return '请为所有人员添加项目'
  if (rows.some(({ PlanType }) => !PlanType)) return '请为所有人员添加类型'
}

/** Rows of another target, without what ties them to it. */
export const copied = (rows: GoalRow[]): GoalRow[] => rows.map(({ ID, MainID, ...row }) => row)

/**
 * Expects the month as "YYYY-MM": "2026-03" becomes "2026-03-01", but a full date would get a
 * second day appended.
 */
export function outgoing({ MainID, GoalName, GoalDate: month, details }: MonthlyPlanSetting): MonthlyPlanSetting {
  const GoalDate = `${month}-01`
  // Builds new rows, so the edited ones keep their typed texts. Every row takes the target's date,
  // which replaces the old month on copied rows.
  const rows = details.map((row) => ({
    ...row,
    GoalNum: forceToNumber(row.GoalNum),
    GoalMoney: forceToNumber(row.GoalMoney),
    GoalUnitPrice: forceToNumber(row.GoalUnitPrice),
    GoalDate,
  }))
  return { MainID, GoalName, GoalDate, details: rows }
}
