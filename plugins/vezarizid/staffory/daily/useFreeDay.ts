import { latest } from '@shared/helpers/async'
import { sameId } from '@shared/helpers/records'
import { Overtaken } from '@shared/server/failure'
import { type Ref, ref } from 'vue'
import { transferCondition } from '../core/server/listRequest'
import { staffStore } from '../core/staffStore'
import { offerTwin, twinRequest } from '../forms/twins'
import { ofCompany } from '../lists/conditions'
import { priced } from './dailyReport'
import { dailyReportApi as api } from './dailyReportApi'
import type { DailyReport, DailyReportLine } from './records'
import { dailyScreens } from './routes'

/** The employee's other report for the day, or else the lines that are proposed for a new one. */
async function lookAtDay({ ID, UserID, DailyDate }: DailyReport) {
  const conditions = [
    transferCondition('UserID', '=', UserID),
    transferCondition('DailyDate', '=', DailyDate),
    ...ofCompany(staffStore.userInfo),
  ]
  const found = (await api.GetAllDailyReportList(twinRequest(conditions, 'dailyDate desc')))[0]?.ID
  if (ID || found) return { twin: sameId(found, ID) ? undefined : found, lines: [] }
  const proposed = await api.GetDailyDetails({ nameOrID: UserID, status: 0, remark: DailyDate })
  return { lines: proposed.map(priced) }
}

/** An employee has one report a day. `check` finds out whether this may be it, and proposes the lines of a new one. */
export function useFreeDay(report: Ref<DailyReport>) {
  /** Undefined until the first answer. */
  const isFree = ref<boolean>()
  const look = latest(lookAtDay)

  function settle(free: boolean, lines: DailyReportLine[]) {
    isFree.value = free
    // A stored report keeps its own.
    if (!report.value.ID) report.value.details = lines
  }

  async function check() {
    const { twin, lines } = await look(report.value).catch((failure) => {
      if (!(failure instanceof Overtaken)) settle(false, [])
      throw failure
    })
    settle(!twin, lines)
    const { UserName, DailyDate } = report.value
    if (twin) await offerTwin(dailyScreens.dailyReportDetail, twin, `${UserName}的${DailyDate}日报已存在，是否查看？`)
  }

  return { isFree, check }
}
