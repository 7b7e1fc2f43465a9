import { useScreen } from '@shared/screens'
import { stored } from '@shared/session/stored'
import { refuse } from '@shared/ui/form/refusal'
import { toast } from '@shared/ui/toast'
import type { Work } from '@shop/bills/useCommands'
import { SERVICE } from '@shop/core/billTypes'
import { WorkState } from '@shop/pricing/records'
import * as check from '../checks'
import { meetsEHealth, notEntered, reportsStages, reportStage } from '../eHealth'
import { EHealth } from '../records'
import { serviceScreens } from '../routes'
import { serviceBillApi } from '../serviceBillApi'
import type { ServiceWork } from '../useServiceWork'
import { isStrict } from './outsourcing'
import { allItemsAre, handedOver, useServiceSettling } from './useServiceSettling'

export type ServiceCommands = ReturnType<typeof useServiceCommands>

export function useServiceCommands(work: ServiceWork, isFormValid: () => boolean) {
  const { bill, beside } = work
  /** The user may have gone back while the bill was being saved. */
  const { goOn } = useScreen()

  async function maySave() {
    const { record } = bill
    return (
      check.hasCar(record) &&
      check.hasPlate(record) &&
      check.isNotNegative(record) &&
      (await check.isNotInRepair(record)) &&
      bill.mayStore() &&
      check.hasCycleEnd(record) &&
      check.linesHold(record, beside.cardInfo) &&
      check.choicesHold(record, check.ALL_CHOICES) &&
      check.itemsAreNamed(record) &&
      isFormValid()
    )
  }
  const checkAndStore = async () => (await maySave()) && bill.store()
  const checkAndSave = async (stored?: Work) => (await maySave()) && bill.save(stored)

  const save = async () =>
    (await checkAndSave()) && goOn(serviceScreens.serviceSuccess, { ...handedOver(work), type: 'service' })

  async function enterShop() {
    if (!meetsEHealth(bill.record) || !(await checkAndStore())) return
    await reportStage(bill.record.master, EHealth.entered)
    await bill.reload()
    toast.info('进厂成功')
  }

  /** A new-energy shop wants its pictures before unfinished work is completed. */
  async function picturesHold() {
    if (stored.ProductVersion.get() !== 'garviomrev') return true
    if (allItemsAre(bill.record, WorkState.finished)) return true
    if (isStrict(bill.record) && !allItemsAre(bill.record, WorkState.started, WorkState.finished))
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

  const { settle, settlePaid } = useServiceSettling(work, isFormValid, maySave)

  return { goOn, checkAndStore, checkAndSave, save, enterShop, complete, settle, settlePaid }
}
