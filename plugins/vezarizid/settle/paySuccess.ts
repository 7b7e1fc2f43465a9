import { settleScreens } from './routes'
import { replaceScreen } from '@shared/screens'
import { toast } from '@shared/ui/toast'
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

/** Whoever has gone back while the answer was on its way is told of it where he is, perhaps at another bill. */
export const settledWords = (
  screen: { isTop(): boolean },
  { BillNo }: Pick<SettledHead, 'BillNo'>,
  words = '结算成功!',
) => `${screen.isTop() ? '' : `单据${BillNo}`}${words}`

/** Takes the place of the screen that has settled the bill. 返回首页 goes back so many `steps` from there. */
export const toPaySuccess = (
  screen: { isTop(): boolean },
  billType: number,
  billInfo: { master: SettledHead },
  steps: number,
  sums?: SettledSums,
) =>
  screen.isTop()
    ? replaceScreen(settleScreens.paySuccess, {
        type: billKind(billType)?.settled?.name,
        billInfo,
        sums,
        pathNum: -steps,
      })
    : toast.info(settledWords(screen, billInfo.master))
