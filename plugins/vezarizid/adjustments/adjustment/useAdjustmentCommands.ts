/*
 * Gives the adjustment editor its commands: save, settle, finish a paid settlement, pick a source
 * and discard. Saving and settling share one chain of checks that stops at the first failure, and
 * settling goes on to the settlement screen only after a successful save. All of them work on the
 * one bill in `work`.
 */
import { useScreen } from '@shared/screens'
import { Right } from '@shared/session/rights'
import { dialog } from '@shared/ui/dialog'
import { toast } from '@shared/ui/toast'
import { ADJUSTMENT } from '@shop/core/billTypes'
import { checkCardNum } from '@shop/pricing/limits'
import * as check from '@shop/service/checks'
import { reportSettled } from '@shop/service/commands'
import type { ServiceEditing } from '@shop/service/useServiceWork'
import { toPaySuccess } from '@shop/settle/paySuccess'
import { adjustmentScreens } from '../routes'

export function useAdjustmentCommands(work: ServiceEditing, isFormValid: () => boolean) {
  const { bill, beside, begin } = work
  const screen = useScreen()
  /** Its number does not tell: it may have that of its service bill. */
  const isSaved = () => bill.record.flag === 2

  // Resolves to something falsy when a check or the save fails, which `settle` relies on. Only a
  // bill not yet saved needs the right to add.
  async function checkAndSave(stored?: () => unknown) {
    const { record } = bill
    const holds =
      check.hasCar(record) &&
      check.hasPlate(record) &&
      check.isNotNegative(record) &&
      (isSaved() || bill.may(Right.add)) &&
      check.hasCycleEnd(record) &&
      checkCardNum(record) &&
      check.choicesHold(record, check.LATER_CHOICES) &&
      check.itemsAreNamed(record) &&
      isFormValid()
    if (!holds) return false
    // Fills in only lines without a category; one chosen for a line stays.
    for (const line of [...record.Item, ...record.Part]) line.BusinessCategory ||= record.master.BusinessCategory
    return bill.save(stored)
  }

  // The upload check comes last, once the bill has been stored.
  async function settle() {
    const maySettle =
      bill.may(Right.settle) &&
      (await check.acceptsBelowCost(bill.record)) &&
      (await check.acceptsOverAssignment(bill.record)) &&
      (await checkAndSave()) &&
      (await check.passesUploadCheck(bill.record))
    // Put together after the awaits, so it holds the record as the save left it.
    const handed = { billInfo: bill.record, cardInfo: beside.cardInfo, carInfo: beside.car, frompage: 'index' }
    if (maySettle) await screen.goOn(adjustmentScreens.adjustmentSettle, handed)
  }

  const openSources = () =>
    screen.goOn(adjustmentScreens.adjustmentSources, { paramName: 'linshi', carCode: bill.record.master.CarCode })

  function finishPaid() {
    toast.info('结算成功!')
    reportSettled(bill.record.master)
    return toPaySuccess(screen, ADJUSTMENT, bill.record, 1)
  }

  // An unsaved bill has nothing on the server to void, so the editor just begins anew.
  async function discard() {
    if (!bill.may(Right.void) || !(await dialog.confirm('确定删除该单据？', { danger: true }))) return
    await (isSaved() ? bill.void(begin) : begin())
  }

  return {
    save: () => checkAndSave(() => toast.info('保存成功！')),
    settle,
    settlePaid: () => bill.may(Right.settle) && bill.settle(finishPaid),
    openSources,
    discard,
  }
}
