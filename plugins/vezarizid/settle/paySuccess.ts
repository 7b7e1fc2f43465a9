import { replaceScreen } from '@shared/screens'
import { toast } from '@shared/ui/toast'
import { billKind } from '@shop/bills/kinds'
import { settleScreens } from './routes'

export interface SettledHead {
  ID: string
  BillNo: string
  BillType?: number | string
  BillKind?: number
}

/** Takes the place of the screen that has settled the bill. 返回首页 goes back so many `steps` from there. */
export const toPaySuccess = (
  screen: { isTop(): boolean },
  billType: number,
  billInfo: { master: SettledHead },
  steps: number,
) =>
  screen.isTop()
    ? replaceScreen(settleScreens.paySuccess, {
        type: billKind(billType)?.settled?.name,
        billInfo,
        pathNum: -steps,
      })
    : toast.info('结算成功!')
