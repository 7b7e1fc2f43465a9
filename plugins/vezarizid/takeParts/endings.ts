import { useScreen } from '@shared/screens'
import { dialog } from '@shared/ui/dialog'
import { checkBill } from '@shop/bills/checks'
import type { Bill } from '@shop/bills/useBill'
import { TAKE_PART } from '@shop/core/billTypes'
import { serviceScreens } from '@shop/service/routes'
import type { BillCar } from '@shop/ui/bills/billCar'
import { isBack, type TakeBill } from './records'
import { takePartScreens } from './routes'

/** How work ends in both editors of taken parts, for a repair order and within the shop. `clear` begins a new bill. */
export function useEndings(
  bill: Bill<TakeBill>,
  clear: () => Promise<unknown>,
  car: () => Partial<BillCar> = () => ({}),
) {
  const screen = useScreen()
  const outcome = (type: string) => ({
    type,
    billInfo: bill.record,
    carInfo: car(),
    billType: Number(isBack(bill.record.master)),
  })

  async function finishStockOut() {
    const { takeDetail, innerDetail } = takePartScreens
    const detail = bill.kind.type === TAKE_PART ? takeDetail : innerDetail
    const query = { ...outcome('takepartout'), detail: detail.path }
    await clear()
    return screen.goOn(serviceScreens.serviceSuccess, query)
  }

  return {
    showSaved: () => screen.goOn(serviceScreens.serviceSuccess, outcome('takepart')),

    /** For a bill that has just been saved. */
    async stockOut(checkCode: number) {
      const isAccepted = await checkBill(bill.kind.type, bill.record.master.ID, checkCode)
      if (isAccepted && (await screen.ask('确定领料出库吗？', { danger: true }))) await bill.settle(finishStockOut)
    },

    async discard(question: string) {
      if (await dialog.confirm(question, { danger: true })) await bill.void(clear)
    },
  }
}
