import { latest } from '@shared/helpers/async'
import { Overtaken, reportUnexpected } from '@shared/server/failure'
import { reactive, ref, type Ref } from 'vue'
import { transferCondition } from '../core/server/listRequest'
import { staffStore } from '../core/staffStore'
import { ofCompany } from '../lists/conditions'
import { twinRequest, useTwinOffer } from '../lists/twins'
import { priced } from './dailyReport'
import { dailyReportApi } from './dailyReportApi'
import type { DailyReport, DailyReportLine } from './records'

/** The report that this employee has for this day, or else the lines proposed for it. */
async function lookAtDay({ UserID, DailyDate }: DailyReport) {
  const conditions = [
    transferCondition('UserID', '=', UserID),
    transferCondition('DailyDate', '=', DailyDate),
    ...ofCompany(staffStore.userInfo),
  ]
  const request = twinRequest(conditions, 'dailyDate desc')
  const taken = (await dailyReportApi.GetAllDailyReportList(request))?.[0]?.ID
  if (taken) return { taken, lines: [] }
  const proposed = await dailyReportApi.GetDailyDetails({ nameOrID: UserID, status: 0, remark: DailyDate })
  return { lines: (proposed ?? []).map(priced) }
}

/** An employee has one report a day. `check` finds out whether this may be it, and gives it the lines of that day. */
export function useFreeDay(report: Ref<DailyReport>, setLines: (lines: DailyReportLine[]) => void) {
  const offer = useTwinOffer('/dailyReportDetail')
  const state = ref<'checking' | 'free' | 'blocked'>('checking')
  const look = latest(lookAtDay)
  /** A stored report's lines, while it is moved to another day. */
  let shelved: DailyReportLine[] | undefined

  function replaceLines(lines: DailyReportLine[], isFree: boolean) {
    shelved ??= report.value.details
    setLines(lines)
    state.value = isFree ? 'free' : 'blocked'
  }

  function returnHome() {
    if (shelved) setLines(shelved)
    shelved = undefined
    state.value = 'free'
  }

  async function check() {
    state.value = 'checking'
    try {
      const { taken, lines } = await look(report.value)
      if (taken && taken === report.value.ID) return returnHome()
      replaceLines(lines, !taken)
      if (taken) await offer(taken, `${report.value.UserName}的${report.value.DailyDate}日报已存在，是否查看？`)
    } catch (error) {
      if (!(error instanceof Overtaken)) replaceLines([], false)
      reportUnexpected(error)
    }
  }

  return reactive({ state, check })
}
