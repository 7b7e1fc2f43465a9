import { saturationActions } from './saturation'
import { staffActions } from './server'

// Saturation sheets travel through the daily reports' actions; `isAboutSaturation` tells them apart.
staffActions(saturationActions)

export interface BusinessReport {
  DailyID: string
  DailyUser: string
  LastDate: string
  /** Its lines of the type 业务. */
  lines: { item: string; Num: number; Money: number }[]
}

/** The daily reports that a company's people wrote for a day. */
export const businessReportsOf = (_company: string, _day: string): BusinessReport[] => []

/** How much of its 业务 target a company has reported, over the days that begin with `period`. */
export const finishRateOf = (_company: string, _period: string) => 0

/** As the settings screen 公司信息 keeps it. */
export const companyInfoOf = (_company: string) => ({ StaffsNum: 0, DeskNum: 0, StoreSpace: 0 })
