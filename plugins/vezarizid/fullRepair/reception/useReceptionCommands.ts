import { useScreen } from '@shared/screens'
import { reportUncaught } from '@shared/server/failure'
import type { Edition } from '@shared/session/records'
import { Right } from '@shared/session/rights'
import { usePopMenu } from '@shop/bills/menu/usePopMenu'
import { notify } from '@shop/bills/notices/colleagues'
import { printBill } from '@shop/bills/print/printBill'
import { shareBill } from '@shop/bills/share/shareBill'
import type { Work } from '@shop/bills/useCommands'
import { RECEPTION } from '@shop/core/billTypes'
import * as check from '@shop/service/checks'
import * as command from '@shop/service/commands'
import { meetsEHealth, reportsStages, reportStage } from '@shop/service/eHealth'
import { EHealth } from '@shop/service/records'
import { serviceScreens } from '@shop/service/routes'
import type { ServiceEditing } from '@shop/service/useServiceWork'
import { fullRepairScreens } from '../routes'
import { enterShop } from './entry'

const EDITIONS: Edition[] = ['garviomr', 'garviomrev']

export function useReceptionCommands(work: ServiceEditing, isFormValid: () => boolean) {
  const { bill, beside } = work
  const screen = useScreen()
  const head = () => bill.record.master
  const signature = command.signatureOf(bill, '接待签名')

  function maySave(enters = false) {
    const { record } = bill
    return (
      check.isNotNegative(record) &&
      check.hasCar(record) &&
      check.hasPlate(record) &&
      isFormValid() &&
      (!enters || bill.may(Right.settle)) &&
      bill.mayStore() &&
      check.linesHold(record, beside.cardInfo) &&
      check.choicesHold(record, check.ALL_CHOICES)
    )
  }
  const checkAndStore = async () => maySave() && bill.store()
  const checkAndSave = async (enters?: boolean) => maySave(enters) && bill.save()
  const afterStoring = (then: Work) => async () => (await checkAndStore()) && then()
  const afterSaving = (then: Work) => async () => (await checkAndSave()) && then()

  const save = afterSaving(() =>
    screen.goOn(serviceScreens.serviceSuccess, { billInfo: bill.record, carInfo: beside.car, type: 'majorservice' }),
  )

  const mayEnter = async () =>
    (await check.isNotInRepair(bill.record, true)) &&
    (!reportsStages() || meetsEHealth(bill.record, { noTrouble: '必须录入故障描述!' })) &&
    isFormValid()

  async function jinChangBill() {
    if (!(await mayEnter()) || !(await checkAndSave(true))) return
    await enterShop(bill, () => {
      if (reportsStages()) reportStage(head(), EHealth.entered).catch(reportUncaught)
      void notify.jinchang(head())
      return work.leave()
    })
  }

  const openBill = async (type?: 'importYuyue') =>
    (await work.mayGiveWay(checkAndStore)) &&
    screen.goOn(fullRepairScreens.receptionDrafts, { paramName: 'linshi', carCode: head().CarCode, type })

  const entries = () =>
    [
      { text: '打印', onClick: afterStoring(() => printBill(RECEPTION, head())) },
      { text: '签名', onClick: afterStoring(signature.sign) },
      { text: '查看签名', onClick: signature.show },
      { text: '打开', onClick: () => openBill() },
      { text: '预约导入', onClick: () => openBill('importYuyue') },
      { text: '作废', onClick: () => command.voidBill(work) },
      { text: '进厂', onClick: jinChangBill },
      { text: '体检', onClick: afterSaving(() => command.toExamination(head(), beside.car)) },
      {
        text: '保养建议',
        onClick: () => check.hasCar(bill.record) && command.toSuggestions(work),
      },
      { text: '分享二维码', onClick: () => shareBill(head()) },
      { text: '本单收益', onClick: afterSaving(() => command.showGainMoney(head())) },
    ].map((entry) => ({ ...entry, version: EDITIONS }))

  command.useSaveQuestion(work, checkAndStore)
  return {
    signature,
    openBill,
    more: [{ text: '更多', onClick: usePopMenu('majorService', entries, bill.run) }],
    actions: [
      { text: '保存', onClick: save },
      { text: '进厂', onClick: jinChangBill },
    ],
  }
}
