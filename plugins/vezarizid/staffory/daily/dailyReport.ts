/*
 * Loads, prices and saves a daily report. The unit price is derived, so it is worked out anew from
 * money and number whenever a report is loaded or a line confirmed.
 */
import { dayOf } from '@shared/helpers/date'
import { isBlank, put } from '@shared/helpers/records'
import { unitPrice } from '../core/formats'
import { dailyReportApi } from './dailyReportApi'
import type { DailyReport, DailyReportLine } from './records'

export const blankLine = (): DailyReportLine => ({
  Price: 0,
  TypeName: '',
  FieldName: '',
  FinishNum: 0,
  FinishMoney: 0,
  GrossProfit: 0,
  UserID: '',
  UserName: '',
  DailyDate: '',
})

/**
 * Changes the line itself and also returns it: `confirmLine` relies on the first, `map` on the
 * second. Where no unit price can be given, it is 0.
 */
export const priced = (line: DailyReportLine) => put(line, { Price: unitPrice(line.FinishMoney, line.FinishNum) ?? 0 })

/** Rewrites nothing else, so that a line which an auditor only looked at does not count as changed. */
export function confirmLine(line: DailyReportLine) {
  if (isBlank(line.GrossProfit)) line.GrossProfit = 0
  priced(line)
}

export async function loadReport(nameOrID: string): Promise<DailyReport> {
  const report = await dailyReportApi.GetCheckDailyDetailByID({ nameOrID })
  return { ...report, ID: nameOrID, DailyDate: dayOf(report.DailyDate), details: (report.details ?? []).map(priced) }
}

/**
 * Each line is sent with the report's own employee and day, whatever it held before. The lines are
 * copied, so the report on screen stays as it is.
 */
export function saveReport(report: DailyReport) {
  const { UserID, UserName, DailyDate } = report
  const details = report.details.map((line) => ({ ...line, UserID, UserName, DailyDate }))
  return dailyReportApi.AddDailyReport({ ...report, details })
}
