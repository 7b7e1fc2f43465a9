import { action, actions } from '@shared/server/actions'
import type { ListQuery, Page } from '@shared/server/listQuery'
import { shopServer } from '@shared/server/shopServer'
import type * as R from './records'

export const reportApi = actions(shopServer, {
  manageReport: action<ListQuery & { kind?: string }, R.Management>('BB01006'),
  yeWuReport: action<ListQuery, R.Trend>('FW07011'),
  indexReport: action<ListQuery, { RequestCar: number; InFactoryCar: number; SettleCar: number }>('FW07009'),
  getRankData: action<ListQuery, Page<R.CompanyRank>>('BB01007'),
  getBussTypeData: action<ListQuery, Page<R.CategoryRow>>('BB01011'),
  stockReport1: action<ListQuery, R.ReportLine[] | null>('BB01001'),
  stockReport2: action<ListQuery, { PartTypeName: string; CostMoney: number }[] | null>('BB01002'),
  turnoverReport: action<ListQuery, R.ReportLine[] | null>('BB01005'),
  turnoverDetail: action<ListQuery, Page<R.Receipt>>('BB01035'),
  serviceReport: action<ListQuery, R.ServiceReport>('BB01004'),
  /** `flag`: 1 by brand, 2 by model. */
  timesValueReport: action<ListQuery & { flag: number | string }, Page<R.GroupOutput>>('BB01009'),
  servConsultReport: action<ListQuery, Page<R.AdviserOutput>>('BB01008'),
  mechanicReport: action<ListQuery, Page<R.TechnicianRow, R.TechnicianTotals[]>>('BB01010'),
  prefReport: action<ListQuery, Page<R.CommissionSummary, { SumPerfMoney: number }[]>>('BB01022'),
  salemanReport: action<ListQuery, Page<{ PersonName: string; ShouldMoney: number; Gain: number }>>('BB01024'),
  salemanReportDetail: action<ListQuery, Page<R.TurnoverBill>>('BB01025'),
  RevablesReportnew: action<ListQuery & { type: string }, R.AccountReceipts>('BB01033'),
  commissionPersonList: action<ListQuery, Page<R.Allotted>>('FW21010'),
  commissionDetail: action<ListQuery, Page<R.AllottedBill>>('FW21009'),
  dataImport: action<ListQuery, Page<R.MigratedBill>>('FW11004'),
  dataImportDetail: action<{ BillNo: string }, R.MigratedLines>('FW11005'),
  RevablesReport: action<ListQuery>('BB01019'),
  achievementItemDetail: action<ListQuery>('FW02001'),
  achievementPartDetail: action<ListQuery>('FW02038'),
})

type OfCompany = { EntInnerCode: string }

export const reportFilterApi = actions(shopServer, {
  getGroupList: action<OfCompany, { GroupInnerCode: string; GroupName: string }[] | null>('TY03010'),
  /** `Disabled`: 0 those who work here, 1 those who have left; both without it. */
  getPeopleList: action<OfCompany & { Disabled?: string }, { EmpID: string; EmpName: string }[] | null>('TY03011'),
})
