/*
 * Gives the return editor its commands: save, settle, open drafts, enter trace codes and discard.
 * Saving, settling and trace codes all go through `checkAndSave`, and move to another screen only
 * when it succeeds. Settling adds a default taker before it and further checks around it.
 */
import { isOn, put } from '@shared/helpers/records'
import { useScreen } from '@shared/screens'
import { Right } from '@shared/session/rights'
import { stored } from '@shared/session/stored'
import { dialog } from '@shared/ui/dialog'
import { passes } from '@shared/ui/form/refusal'
import { checkBill, CHECKS } from '@shop/bills/checks'
import { checkStorage } from '@shop/bills/lineChecks'
import { SERVICE } from '@shop/core/billTypes'
import { checkCardNum } from '@shop/pricing/limits'
import * as check from '@shop/service/checks'
import { serviceScreens } from '@shop/service/routes'
import type { ServiceEditing } from '@shop/service/useServiceWork'
import { supplyScreens } from '@shop/supply/routes'
import { adjustmentScreens } from '../routes'
import { eHealthObjection, takerObjection } from './returnBill'

export function useReturnCommands(work: ServiceEditing, isFormValid: () => boolean) {
  const { bill, beside, begin } = work
  const screen = useScreen()
  // A function, so that each screen gets the record and car as they are when it opens.
  const handedOver = () => ({ billInfo: bill.record, carInfo: beside.car })

  // The checks stop at the first that fails, and the save comes last, so nothing is stored unless
  // all hold.
  async function checkAndSave() {
    const { record } = bill
    return (
      check.hasCar(record) &&
      check.hasPlate(record) &&
      bill.mayStore() &&
      checkStorage(record) &&
      checkCardNum(record) &&
      check.choicesHold(record, check.LATER_CHOICES) &&
      check.itemsAreNamed(record) &&
      isFormValid() &&
      bill.save()
    )
  }

  /** Who takes the goods back has earned nothing with them, and has no commission to return. */
  function setTakerDefault() {
    const { Part } = bill.record
    // One moved part or one named taker leaves all lines as they are. A list filled in halfway is
    // thus not completed here, but refused by `takerObjection`.
    if (Part.some((line) => isOn(line.FlagOut) || line.GetPartEmpName)) return
    const { EmpID, EmpName } = stored.loginUserinfo.get()!
    for (const line of Part) put(line, { GetPartEmpId: EmpID, GetPartEmpName: EmpName })
  }

  async function settle() {
    if (!bill.may(Right.settle)) return
    // Must come before the objections and the save, so that the default taker is both checked and
    // stored.
    setTakerDefault()
    // `checkBill` is given only the bill's ID, not its lines, so the bill has to be stored first.
    const maySettle =
      passes(takerObjection(bill.record), eHealthObjection(bill.record.master)) &&
      (await checkAndSave()) &&
      (await check.passesUploadCheck(bill.record)) &&
      (await checkBill(SERVICE, bill.record.master.ID, CHECKS.service))
    if (maySettle) await screen.goOn(adjustmentScreens.returnSettle, { ...handedOver(), frompage: 'index' })
  }

  const openDrafts = () =>
    screen.goOn(adjustmentScreens.returnDrafts, { paramName: 'linshi', carCode: bill.record.master.CarCode })

  const toTraceCodes = () =>
    screen.goOn(supplyScreens.traceNumbers, {
      BillID: bill.record.master.ID,
      BillType: SERVICE,
      PartList: bill.record.Part,
    })

  return {
    save: async () =>
      (await checkAndSave()) &&
      screen.goOn(serviceScreens.serviceSuccess, { ...handedOver(), type: 'serviceChargeback' }),
    settle,
    openDrafts,
    // The trace codes are entered under the bill's ID, so the bill is saved first.
    enterTraceCodes: () => bill.run(async () => (await checkAndSave()) && toTraceCodes()),
    discard: async () =>
      bill.may(Right.void) && (await dialog.confirm('确定删除该单据？', { danger: true })) && bill.void(begin),
  }
}
