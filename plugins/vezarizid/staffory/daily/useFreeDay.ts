import { latest } from '@shared/helpers/async'
import { sameValues } from '@shared/helpers/merge'
import { clone } from '@shared/helpers/records'
import { Overtaken, reportUnexpected } from '@shared/server/failure'
import { reactive, ref, type Ref } from 'vue'
import { transferCondition } from '../core/server/listRequest'
import { staffStore } from '../core/staffStore'
import { twinRequest, useTwinOffer } from '../forms/twins'
import { ofCompany } from '../lists/conditions'
import { itemOf, priced } from './dailyReport'
import { dailyReportApi } from './dailyReportApi'
import { dailyScreens } from './routes'
import type { DailyReport, DailyReportLine } from './records'

/** The report that this employee has for this day. */
async function findReport({ UserID, DailyDate }: DailyReport) {
  const conditions = [
    transferCondition('UserID', '=', UserID),
    transferCondition('DailyDate', '=', DailyDate),
    ...ofCompany(staffStore.userInfo),
  ]
  const request = twinRequest(conditions, 'dailyDate desc')
  return (await dailyReportApi.GetAllDailyReportList(request))[0]?.ID
}

/** The employee's report for the day as `taken`, or else the lines that are proposed for a new one. */
async function lookAtDay(report: DailyReport) {
  const taken = await findReport(report)
  if (taken) return { taken, lines: [] }
  const { UserID, DailyDate } = report
  const proposed = await dailyReportApi.GetDailyDetails({ nameOrID: UserID, status: 0, remark: DailyDate })
  return { lines: proposed.map(priced) }
}

/**
 * An employee has one report a day. `check` finds out whether this may be it, and proposes the lines of that day. What the
 * user has written goes along to another employee or day, since people often notice last whose day it was.
 */
export function useFreeDay(report: Ref<DailyReport>, setLines: (lines: DailyReportLine[]) => void) {
  const offer = useTwinOffer(dailyScreens.dailyReportDetail)
  const state = ref<'checking' | 'free' | 'blocked'>('checking')
  const look = latest(lookAtDay)
  let proposed: DailyReportLine[] = []

  /**
   * Puts these in place of the former proposals, except where the user has written the item's line. That one stays as a
   * whole: two days' figures in one line would be true of neither. A stored report needs no proposals.
   */
  function propose(lines: DailyReportLine[]) {
    if (report.value.ID) return
    const written = report.value.details.filter((line) => !proposed.some((row) => sameValues(row, line)))
    const items = written.map(itemOf)
    proposed = clone(lines)
    setLines(lines)
    report.value.details = [...written, ...lines.filter((line) => !items.includes(itemOf(line)))]
  }

  function block() {
    propose([])
    state.value = 'blocked'
  }

  function offerTaken(taken: string) {
    const { UserName, DailyDate } = report.value
    return offer(taken, `${UserName}的${DailyDate}日报已存在，是否查看？`)
  }

  /** Somebody may have been faster, or an earlier try may have arrived without an answer. What was typed stays in view. */
  async function isStillFree() {
    const taken = report.value.ID ? undefined : await findReport(report.value)
    if (!taken) return true
    state.value = 'blocked'
    await offerTaken(taken)
  }

  async function check() {
    state.value = 'checking'
    try {
      const { taken, lines } = await look(report.value)
      if (taken && taken !== report.value.ID) {
        block()
        return await offerTaken(taken)
      }
      propose(lines)
      state.value = 'free'
    } catch (error) {
      if (!(error instanceof Overtaken)) block()
      reportUnexpected(error)
    }
  }

  return reactive({ state, check, isStillFree })
}
