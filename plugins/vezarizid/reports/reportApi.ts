import { action, actions } from '@shared/server/actions'
import type { ListQuery } from '@shared/server/listQuery'
import { shopServer } from '@shared/server/shopServer'
import type * as R from './records'

export const reportApi = actions(shopServer, {
  manageReport: action<ListQuery & { kind?: string }, R.Management>('BB01006'),
  yeWuReport: action<ListQuery, R.Trend>('FW07011'),
  indexReport: action<ListQuery, { RequestCar: number; InFactoryCar: number; SettleCar: number }>('FW07009'),
  getRankData: action.page<ListQuery, R.CompanyRank>('BB01007'),
  getBussTypeData: action.page<ListQuery, R.CategoryRow>('BB01011'),
  stockReport1: action.list<ListQuery, R.ReportLine>('BB01001'),
  stockReport2: action.list<ListQuery, { PartTypeName: string; CostMoney: number }>('BB01002'),
  turnoverReport: action.list<ListQuery, R.ReportLine>('BB01005'),
  turnoverDetail: action.page<ListQuery, R.Receipt>('BB01035'),
  serviceReport: action<ListQuery, R.ServiceReport>('BB01004', { lists: ['Worth', 'Category', 'CarTypes'] }),
  /** `flag`: 1 by brand, 2 by model. */
  timesValueReport: action.page<ListQuery & { flag: number | string }, R.GroupOutput>('BB01009'),
  servConsultReport: action.page<ListQuery, R.AdviserOutput>('BB01008'),
  mechanicReport: action.page<ListQuery, R.TechnicianRow, R.TechnicianTotals[]>('BB01010'),
  prefReport: action.page<ListQuery, R.CommissionSummary, { SumPerfMoney: number }[]>('BB01022'),
  salemanReport: action.page<ListQuery, { PersonName: string; ShouldMoney: number; Gain: number }>('BB01024'),
  salemanReportDetail: action.page<ListQuery, R.TurnoverBill>('BB01025'),
  RevablesReportnew: action<ListQuery & { type: string }, R.AccountReceipts>('BB01033', { lists: ['list', 'rows'] }),
  commissionPersonList: action.page<ListQuery, R.Allotted>('FW21010'),
  commissionDetail: action.page<ListQuery, R.AllottedBill>('FW21009'),
  dataImport: action.page<ListQuery, R.MigratedBill>('FW11004'),
  dataImportDetail: action<{ BillNo: string }, R.MigratedLines>('FW11005'),

  // No screen sends these.
  RevablesReport: action<ListQuery>('BB01019'),
  achievementItemDetail: action<ListQuery>('FW02001'),
  achievementPartDetail: action<ListQuery>('FW02038'),
})

type OfCompany = { EntInnerCode: string }

export const reportFilterApi = actions(shopServer, {
  getGroupList: action.list<OfCompany, { GroupInnerCode: string; GroupName: string }>('TY03010'),
  /** `Disabled`: 0 those who work here, 1 those who have left; both without it. */
  getPeopleList: action.list<OfCompany & { Disabled?: string }, { EmpID: string; EmpName: string }>('TY03011'),
})
