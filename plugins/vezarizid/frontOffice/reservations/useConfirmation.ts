import { frontOfficeScreens } from '../routes'
import { replaceScreen, useScreen } from '@shared/screens'
import type { BillCar } from '@shop/ui/bills/billCar'
import { demandAsSeen } from '@shop/bills/demandAsSeen'
import { useMessageTemplate } from '@shop/bills/notices/sms'
import type { Bill } from '@shop/bills/useBill'
import { reactive, type Ref } from 'vue'
import { reservationApi, Verdict } from '../reservationApi'
import { SMS_TEMPLATE, tellBySms, tellByWeChat } from './notices'
import type { Reservation } from './records'
import { reservation } from './reservation'

/** Confirms a saved reservation, and tells the customer in the ways that are ticked. */
export function useConfirmation(bill: Bill<Reservation>, car: Ref<Partial<BillCar>>) {
  const screen = useScreen()
  const head = () => bill.record.master
  const confirming = reactive({ show: false, wxFlag: true, dxFlag: true, showDX: useMessageTemplate(SMS_TEMPLATE) })

  async function isConfirmed() {
    const { rows } = await reservation.drafts({ pageIndex: 1, pageSize: -1 })
    return !rows.some(({ ID }) => ID === head().ID)
  }

  function announce() {
    confirming.show = false
    if (confirming.wxFlag) tellByWeChat(bill.record, car.value)
    if (confirming.showDX && confirming.dxFlag) tellBySms(bill.record)
    return (
      screen.isTop() &&
      replaceScreen(frontOfficeScreens.reservationSuccess, { reserve: bill.record, carInfo: car.value })
    )
  }

  const sendConfirmation = () => reservationApi.confirmBill({ BillNo: head().BillNo, flag: Verdict.confirm })

  async function confirm() {
    await demandAsSeen(bill).catch((error) => {
      confirming.show = false
      throw error
    })
    await bill.once(sendConfirmation, isConfirmed, announce)
  }

  return { confirming, confirm: () => bill.run(confirm) }
}
