import { settleScreens } from './routes'
import { replaceScreen } from '@shared/screens'
import { billKind } from '@shop/bills/kinds'
import type { SettleMoney } from './records'

export interface SettledHead extends Partial<Record<SettleMoney, number | string>> {
  ID: string
  BillNo: string
  BillType?: number | string
  BillKind?: number
}

/** What went through the accounts, what stays owed, and how it was paid. */
export interface SettledSums {
  paid: number
  owed: number
  way?: string
}

/** Takes the place of the screen that has settled the bill. 返回首页 goes back so many `steps` from there. */
export const toPaySuccess = (billType: number, billInfo: { master: SettledHead }, steps: number, sums?: SettledSums) =>
  replaceScreen(settleScreens.paySuccess, { type: billKind(billType)?.settled?.name, billInfo, sums, pathNum: -steps })
