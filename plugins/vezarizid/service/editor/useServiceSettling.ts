import { isOn } from '@shared/helpers/records'
import { useScreen } from '@shared/screens'
import { Right } from '@shared/session/rights'
import { refuse } from '@shared/ui/form/refusal'
import { toast } from '@shared/ui/toast'
import { checkBill, CHECKS } from '@shop/bills/checks'
import { sendRepairDX } from '@shop/bills/notices/sms'
import { sendToBoundAccounts } from '@shop/bills/notices/weChat'
import { SERVICE } from '@shop/core/billTypes'
import { WorkState } from '@shop/pricing/records'
import { toPaySuccess } from '@shop/settle/paySuccess'
import * as check from '../checks'
import { reportSettled } from '../commands'
import { meetsEHealth, notCompleted } from '../eHealth'
import type { ServiceBill } from '../records'
import { serviceScreens } from '../routes'
import type { ServiceWork } from '../useServiceWork'
import { isStrict } from './outsourcing'

export const allItemsAre = ({ Item }: ServiceBill, ...states: number[]) =>
  Item.every(({ Process }) => states.includes(Number(Process)))

/** What the next screens of a bill are given. */
export const handedOver = ({ bill, beside }: ServiceWork) => ({
  billInfo: bill.record,
  cardInfo: beside.cardInfo,
  carInfo: beside.car,
})

/** How the editor of a service bill gets to its settlement, or past it when the customer has paid. */
export function useServiceSettling(work: ServiceWork, isFormValid: () => boolean, maySave: () => Promise<boolean>) {
  const { bill, beside } = work
  const screen = useScreen()

  async function mayTrySettling() {
    const { record } = bill
    return (
      isFormValid() &&
      (await check.isDispatched(record)) &&
      (await check.acceptsBelowCost(record)) &&
      (await check.hasTakers(record)) &&
      bill.may(Right.settle) &&
      check.passedQualityCheck(record) &&
      check.isWashed(record) &&
      meetsEHealth(record, { stage: notCompleted }) &&
      check.sharesAddUp(record) &&
      check.acceptsOverAssignment(record)
    )
  }

  async function maySettle() {
    const { record } = bill
    return (
      (await check.washIsSettled(record)) &&
      (await check.passesUploadCheck(record)) &&
      (!isStrict(record) || allItemsAre(record, WorkState.finished) || refuse('项目全部维修完毕才可以结算！')) &&
      checkBill(SERVICE, record.master.ID, CHECKS.service)
    )
  }

  const saveToSettle = async () => (await mayTrySettling()) && (await maySave()) && (await bill.save()) && maySettle()

  async function settle() {
    if (await saveToSettle())
      await screen.goOn(serviceScreens.serviceSettle, { ...handedOver(work), frompage: 'index' })
  }

  function finishPaid() {
    const { record } = bill
    toast.info('结算成功!')
    reportSettled(record.master)
    if (!isOn(beside.car.FlagWXHideService)) sendToBoundAccounts(beside.car, record, 5)
    sendToBoundAccounts(beside.car, record, 8)
    void sendRepairDX(record)
    return toPaySuccess(screen, SERVICE, record, 1)
  }

  /** For a bill that the customer has paid by scan: it is settled as it was saved. */
  const settlePaid = () => bill.may(Right.settle) && bill.settle(finishPaid)

  return { settle, settlePaid }
}
