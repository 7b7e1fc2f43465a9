import { replaceScreen, useScreen } from '@shared/screens'
import { useMessageTemplate } from '@shop/bills/notices/sms'
import type { Bill } from '@shop/bills/useBill'
import type { BillCar } from '@shop/ui/bills/billCar'
import { reactive, type Ref } from 'vue'
import { reservationApi, Verdict } from '../reservationApi'
import { frontOfficeScreens } from '../routes'
import { SMS_TEMPLATE, tellBySms, tellByWeChat } from './notices'
import type { Reservation } from './records'

/** Confirms a saved reservation, and tells the customer in the ways that are ticked. */
export function useConfirmation(bill: Bill<Reservation>, car: Ref<Partial<BillCar>>) {
  const screen = useScreen()
  const head = () => bill.record.master
  const confirming = reactive({ show: false, wxFlag: true, dxFlag: true, showDX: useMessageTemplate(SMS_TEMPLATE) })

  async function confirm() {
    await reservationApi.confirmBill({ BillNo: head().BillNo, flag: Verdict.confirm })
    confirming.show = false
    if (confirming.wxFlag) tellByWeChat(bill.record, car.value)
    if (confirming.showDX && confirming.dxFlag) tellBySms(bill.record)
    if (screen.isTop())
      await replaceScreen(frontOfficeScreens.reservationSuccess, { reserve: bill.record, carInfo: car.value })
  }

  return { confirming, confirm: () => bill.run(confirm) }
}
