import { action, actions } from '@shared/server/actions'
import { shopServer } from '@shared/server/shopServer'
import type { CategoryRow, ReportLine } from '../records'

type OfYear = { Year: number; EntInnerCode?: string }
type GoodsRow = { PartName: string; TaxInMoney: number }

interface YearInfo {
  BusyDateInfo?: { BillDate: string; SettleCount: number; Money: number }
  ClientTop10?: { ClientName: string; Money: number }[]
}

export const yearReportApi = actions(shopServer, {
  getClientInfo: action<
    Pick<OfYear, 'Year'>,
    { kehu?: { cishu: number; renshu: number }; kucun?: string; shouru?: number }
  >('BB02001'),
  getYearInfo: action<OfYear, YearInfo>('BB02002'),
  getStorageMoney: action.list<OfYear, ReportLine>('BB02004'),
  getYearIncome: action.list<OfYear, ReportLine>('BB02005'),
  getBusinessCategoryList: action.page<OfYear, CategoryRow>('BB02007'),
  getAddCarNum: action<OfYear, { ClientCount: number; CarCount: number }>('BB02008'),
  getSaleTop3: action.page<OfYear, GoodsRow>('BB02011'),
  getPurchaseTop3: action.page<OfYear, GoodsRow>('BB02012'),
  getYuyueInfo: action<OfYear, { ServiceOrderCount: number; ServiceOrderRatio: string }>('BB02013'),
  getWorkerTop3: action.page<OfYear, { EmpName: string; WorthMoney: number }>('BB02014'),
})
