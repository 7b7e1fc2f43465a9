import { action, actions } from '@shared/server/actions'
import { where, wholeDays, type ListQuery, type Page } from '@shared/server/listQuery'
import { shopServer } from '@shared/server/shopServer'
import { ownCompany } from '@shared/session/operator'
import { stored } from '@shared/session/stored'

export interface TurnoverBill {
  ID: string
  BillNo: string
  BillType: number | string
  BillDate: string
  PersonName: string
  ClientName: string
  ShouldMoney: number
}

export interface CommissionLine {
  PerfKindName: string
  /** The goods or the work. */
  PerfName: string
  BillType: number | string
  BillNo: string
  BillID: string
  BillSettleTime: string
  ActualPerfMoney: number
}

export interface CommissionSummary {
  HYKPerfMoney: number
  XSPerfMoney: number
  SGPerfMoney: number
  LLPerfMoney: number
  SumPerfMoney: number
  PersonPerfDetail?: CommissionLine[]
}

type Totals<Row> = { footer?: Row[] }

export const reportApi = actions(shopServer, {
  indexReport: action<ListQuery, { RequestCar: number; InFactoryCar: number; SettleCar: number }>('FW07009'),
  servConsultReport: action<ListQuery, Page<{ EmpID: string; Worth: number }>>('BB01008'),
  mechanicReport: action<ListQuery, Totals<{ WorthMoney: number }>>('BB01010'),
  prefReport: action<ListQuery, Page<CommissionSummary> & Totals<{ SumPerfMoney: number }>>('BB01022'),
  salemanReportDetail: action<ListQuery, Page<TurnoverBill>>('BB01025'),
})

export const ofOwnCompany = () => where('EntInnerCode', '=', ownCompany())

/** The operator's own commission from the bills that were settled on these days. */
export const commissionQuery = (from: string, to: string, pageSize: number): ListQuery => ({
  param: [
    ofOwnCompany(),
    ...wholeDays('BillSettleTime', from, to),
    where('PerfPersonID', '=', stored.loginMess.get()?.OperatorID ?? ''),
  ],
  pageIndex: 1,
  pageNumber: 1,
  pageSize,
  orderBy: 'BillSettleTime desc',
})
