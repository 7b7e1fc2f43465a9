/*
 * Lists the employee server's paths for daily reports, with the type that each takes and gives.
 * The basic ones come from a function that is generic in the report, so that another kind of sheet
 * can share them, and the audit paths are added for daily reports alone. Fetching one report goes
 * through `stillThere`, so a deleted one fails there and `loadReport` can read its fields at once.
 */
import { action, actions } from '@shared/server/actions'
import type { AuditFlowRow } from '../audit/records'
import type { ListRequest } from '../core/server/listRequest'
import { type ByID, type Remarked, staffServer, stillThere } from '../core/server/staffServer'
import type { DailyReport, DailyReportLine } from './records'

/** These keep daily reports, and saturation sheets as well. */
export const reportActions = <Report>() =>
  actions(staffServer, {
    GetDailyReportList: action.list<ListRequest, Report>('/DailyReport/GetDailyReportList'),
    GetAllDailyReportList: action.list<ListRequest, Report>('/DailyReport/GetAllDailyReportList'),
    GetCheckDailyDetailByID: stillThere(action<ByID, Report>('/DailyReport/GetCheckDailyDetailByID')),
    AddDailyReport: action<Report>('/DailyReport/AddDailyReport', { loading: true }),
    DeleteDailyDetailApply: action<ByID>('/DailyReport/DeleteDailyDetailApply'),
  })

/**
 * A decision carries the report's lines along, while a rejection sends just an id, a status and a
 * remark.
 */
interface Decision {
  dailyid: string
  isEdit: number
  status: number
  comments: string
  details: DailyReportLine[]
}

export const dailyReportApi = {
  ...reportActions<DailyReport>(),
  ...actions(staffServer, {
    /** `nameOrID` is the employee. */
    GetDailyAuditFlows: action.list<ByID, AuditFlowRow>('/DailyReport/GetDailyAuditFlows'),
    /** The lines proposed for an employee; `remark` is the day. */
    GetDailyDetails: action.list<Remarked, DailyReportLine>('/DailyReport/GetDailyDetails'),
    GetCheckDailyDetailList: action.list<ListRequest, DailyReport>('/DailyReport/GetCheckDailyDetailList'),
    CheckDailyDetailApply: action<Decision>('/DailyReport/CheckDailyDetailApply'),
    RejectDailyDetailApply: action<Remarked>('/DailyReport/RejectDailyDetailApply'),
  }),
}
