import { latest } from '@shared/helpers/async'
import { clone } from '@shared/helpers/records'
import { Overtaken, reportUnexpected } from '@shared/server/failure'
import { reactive, ref, type Ref } from 'vue'
import { transferCondition } from '../core/server/listRequest'
import { staffStore } from '../core/staffStore'
import { twinRequest, useTwinOffer } from '../forms/twins'
import { ofCompany } from '../lists/conditions'
import { priced } from './dailyReport'
import { dailyReportApi } from './dailyReportApi'
import { dailyScreens } from './routes'
import type { DailyReport, DailyReportLine } from './records'

/** The report that this employee has for this day, or else the lines proposed for it. */
async function lookAtDay({ UserID, DailyDate }: DailyReport) {
  const conditions = [
    transferCondition('UserID', '=', UserID),
    transferCondition('DailyDate', '=', DailyDate),
    ...ofCompany(staffStore.userInfo),
  ]
  const request = twinRequest(conditions, 'dailyDate desc')
  const taken = (await dailyReportApi.GetAllDailyReportList(request))[0]?.ID
  if (taken) return { taken, lines: [] }
  const proposed = await dailyReportApi.GetDailyDetails({ nameOrID: UserID, status: 0, remark: DailyDate })
  return { lines: proposed.map(priced) }
}

/** An employee has one report a day. `check` finds out whether this may be it, and gives it the lines of that day. */
export function useFreeDay(report: Ref<DailyReport>, setLines: (lines: DailyReportLine[]) => void) {
  const offer = useTwinOffer(dailyScreens.dailyReportDetail)
  const state = ref<'checking' | 'free' | 'blocked'>('checking')
  const look = latest(lookAtDay)
  /** What was written for each employee and day, so that a wrong choice can be taken back. */
  const written = new Map<string, DailyReportLine[]>()
  /** Whose day the lines in view belong to. */
  let inView: string | undefined
  /** What a stored report came with. */
  let stored: DailyReportLine[] = []
  const dayOf = ({ UserID, DailyDate }: DailyReport) => UserID + DailyDate

  /** A stored report's lines are of its own day, whatever becomes of the first check. */
  function start() {
    stored = clone(report.value.details)
    if (report.value.ID) inView = dayOf(report.value)
    return check()
  }

  function block() {
    setLines([])
    state.value = 'blocked'
  }

  async function check() {
    const { ID, UserName, DailyDate } = report.value
    const day = dayOf(report.value)
    if (inView) written.set(inView, report.value.details)
    inView = undefined
    report.value.details = written.get(day) ?? []
    state.value = 'checking'
    try {
      const { taken, lines } = await look(report.value)
      if (taken && taken !== ID) {
        block()
        return await offer(taken, `${UserName}的${DailyDate}日报已存在，是否查看？`)
      }
      setLines(taken ? clone(stored) : lines)
      report.value.details = written.get(day) ?? report.value.details
      inView = day
      state.value = 'free'
    } catch (error) {
      if (!(error instanceof Overtaken)) block()
      reportUnexpected(error)
    }
  }

  return reactive({ state, start, check })
}
