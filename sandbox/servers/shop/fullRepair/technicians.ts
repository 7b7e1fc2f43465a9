// The work in the shop, by technician.
import type { Fields } from '../../../core/http'
import { listPage } from '../../../core/listQuery'
import { figure } from '../books'
import { people } from '../people'
import { shopActions } from '../server'
import { Process, serviceBills } from '../service/serviceBills'

/**
 * One row for each assignment in an open service bill, so a technician with two items on one car
 * appears twice. Settling the bill takes its jobs off the list.
 */
const jobsOf = (technician: string) =>
  serviceBills.open().flatMap(({ master, Item = [], Repairer = [] }) =>
    (Repairer as Fields[])
      .filter(({ EmpID }) => EmpID === technician)
      .map((job): Fields => {
        const { ID: BillID, BillNo, BillKind, BillDate, CarCode, ExceptCompletionDate } = master
        // An assignment whose item line is gone stays in the list, without a name or code.
        const { ItemName, ItemCode } = (Item as Fields[]).find((line) => line.ID === job.ItemDetailID) ?? {}
        // An empty plan time falls back to the day promised for the whole bill, and then to an
        // empty string, which keeps the sort in workloadOf on text.
        const [Progress, PlanTime] = [figure(job.Progress), job.PlanTime || ExceptCompletionDate || '']
        return { ...job, BillID, BillNo, BillKind, BillDate, CarCode, ItemName, ItemCode, Progress, PlanTime }
      }),
  )

const namesOf = (jobs: Fields[]) => jobs.map(({ ItemName }) => ItemName)

/**
 * Cars keep the order in which they first appear. Three jobs on two cars give two entries, one of
 * them with two item names.
 */
const byCar = (jobs: Fields[]) =>
  [...new Set(jobs.map(({ CarCode }) => CarCode))].map((CarCode) => ({
    CarCode,
    ItemName: namesOf(jobs.filter((job) => job.CarCode === CarCode)),
  }))

/**
 * ItemCount includes finished jobs, the rest looks at open ones. PlanTime is the last in text
 * order, so the latest: of 10:00 and 16:00 on one day it shows 16:00, and without open jobs it is
 * empty.
 */
function workloadOf(EmpID: string) {
  const jobs = jobsOf(EmpID)
  const open = jobs.filter(({ Progress }) => Progress !== Process.finished)
  const now = open.filter(({ Progress }) => Progress === Process.working)
  // Everything open that is not being worked on, whatever its progress.
  const waiting = open.filter((job) => !now.includes(job))
  return {
    ItemCount: jobs.length,
    PlanTime:
      open
        .map(({ PlanTime }) => PlanTime)
        .sort()
        .at(-1) ?? '',
    ItemNow: namesOf(now).join(),
    ItemNowList: byCar(now),
    ItemWait: namesOf(waiting).join(),
    ItemWaitList: byCar(waiting),
  }
}

shopActions({
  TY04016: ({ empid }) => jobsOf(empid),
  TY04015(query, { person }) {
    const technicians = people.filter(
      ({ role, EntInnerCode }) => role === '技师' && EntInnerCode === person.EntInnerCode,
    )
    // The workload is joined before the paging, so that the query can also use its columns.
    return listPage(
      technicians.map(({ EmpID, EmpName, GroupName }) => ({ EmpID, EmpName, GroupName, ...workloadOf(EmpID) })),
      query,
    )
  },
})
