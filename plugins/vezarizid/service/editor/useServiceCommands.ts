import { serviceScreens } from '../routes'
import { isOn } from '@shared/helpers/records'
import { useScreen } from '@shared/screens'
import { Right } from '@shared/session/rights'
import { stored } from '@shared/session/stored'
import { toast } from '@shared/ui/toast'
import { checkBill, CHECKS } from '@shop/bills/checks'
import { sendRepairDX } from '@shop/bills/notices/sms'
import { sendToBoundAccounts } from '@shop/bills/notices/weChat'
import { refuse } from '@shared/ui/form/refusal'
import { offerOtherWarehouses } from '@shop/lines/parts/otherWarehouses'
import { WorkState } from '@shop/pricing/records'
import { toPaySuccess } from '@shop/settle/paySuccess'
import { isUncharged, restoreCharged } from '@shop/settle/scanPayments'
import * as check from '../checks'
import { reportSettled } from '../commands'
import { meetsEHealth, notCompleted, notEntered, reportsStages, reportStage } from '../eHealth'
import { SERVICE } from '@shop/core/billTypes'
import { EHealth } from '../records'
import { serviceBillApi } from '../serviceBillApi'
import type { ServiceWork } from '../useServiceWork'
import { isStrict } from './outsourcing'

export type ServiceCommands = ReturnType<typeof useServiceCommands>

export function useServiceCommands({ bill, beside }: ServiceWork, isFormValid: () => boolean) {
  const screen = useScreen()
  const allItemsAre = (...states: number[]) => bill.record.Item.every(({ Process }) => states.includes(Number(Process)))

  /** The user may have gone back while the bill was being saved. */
  const { goOn } = screen
  const handedOver = () => ({ billInfo: bill.record, cardInfo: beside.cardInfo, carInfo: beside.car })

  async function maySave() {
    const { record } = bill
    return (
      check.hasCar(record) &&
      check.hasPlate(record) &&
      check.isNotNegative(record) &&
      (await check.isNotInShop(record)) &&
      bill.mayStore() &&
      check.hasCycleEnd(record) &&
      check.linesHold(record, beside.cardInfo) &&
      check.choicesHold(record, check.ALL_CHOICES) &&
      check.itemsAreNamed(record) &&
      isFormValid()
    )
  }
  const mayChange = async () => (await isUncharged(bill.record.master)) && maySave()
  const checkAndStore = async () => (await mayChange()) && bill.store()
  const checkAndSave = async () => (await mayChange()) && bill.save()

  const save = async () =>
    (await checkAndSave()) && goOn(serviceScreens.serviceSuccess, { ...handedOver(), type: 'service' })

  async function enterShop() {
    if (!meetsEHealth(bill.record) || !(await checkAndStore())) return
    await reportStage(bill.record.master, EHealth.entered)
    await bill.reload()
    toast.info('进厂成功')
  }

  /** A new-energy shop wants its pictures before unfinished work is completed. */
  async function picturesHold() {
    if (stored.ProductVersion.get() !== 'garviomrev') return true
    await bill.catchUp()
    if (allItemsAre(WorkState.finished)) return true
    if (isStrict(bill.record) && !allItemsAre(WorkState.started, WorkState.finished))
      return refuse('全部为正在维修或维修完毕的项目才可以完工！')
    if (!(await checkAndStore())) return false
    const verdict = await serviceBillApi.checkImg({ BillType: SERVICE, ID: bill.record.master.ID })
    if (verdict) toast.info(verdict)
    return true
  }

  async function complete(type: 'complete' | 'repair' | 'completePic') {
    const tooEarly = reportsStages() && notEntered(bill.record.master)
    if (tooEarly) return refuse(tooEarly)
    if ((type !== 'complete' || (await picturesHold())) && isFormValid() && check.hasCar(bill.record))
      await goOn(serviceScreens.serviceComplete, { billInfo: bill.record, type })
  }

  async function mayTrySettling() {
    // The store, the technicians and the washers work on it, too.
    await bill.catchUp()
    const { record } = bill
    if (!isFormValid() || !(await check.isDispatched(record))) return false
    // What is not out yet leaves with the settlement.
    await offerOtherWarehouses(record.Part)
    return (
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
      (!isStrict(record) || allItemsAre(WorkState.finished) || refuse('项目全部维修完毕才可以结算！')) &&
      checkBill(SERVICE, record.master.ID, CHECKS.service)
    )
  }

  const saveToSettle = async () => (await mayTrySettling()) && (await maySave()) && (await bill.save()) && maySettle()

  async function settle() {
    const isCharged = await restoreCharged(bill.record.master, bill.reload)
    if (isCharged ? bill.may(Right.settle) : await saveToSettle())
      await goOn(serviceScreens.serviceSettle, { ...handedOver(), frompage: 'index' })
  }

  function finishPaid() {
    const { record } = bill
    toast.info('结算成功!')
    reportSettled(record.master)
    if (!isOn(beside.car.FlagWXHideService)) sendToBoundAccounts(beside.car, record, 5)
    sendToBoundAccounts(beside.car, record, 8)
    void sendRepairDX(record)
    return screen.isTop() && toPaySuccess(SERVICE, record, 1)
  }

  /** For a bill that the customer has paid by scan: it is settled as it was saved. */
  const settlePaid = () => bill.may(Right.settle) && bill.settle(finishPaid)

  return { goOn, checkAndStore, checkAndSave, save, enterShop, complete, settle, settlePaid }
}
