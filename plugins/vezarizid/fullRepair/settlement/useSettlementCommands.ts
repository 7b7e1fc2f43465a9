import { isOn } from '@shared/helpers/records'
import { useScreen } from '@shared/screens'
import type { Objection } from '@shared/ui/form/refusal'
import { toast } from '@shared/ui/toast'
import { checkBill, CHECKS } from '@shop/bills/checks'
import { sendRepairDX } from '@shop/bills/notices/sms'
import { sendWXInfo } from '@shop/bills/notices/weChat'
import { openPrintHistory } from '@shop/bills/print/history'
import { printBill } from '@shop/bills/print/printBill'
import type { Work } from '@shop/bills/useCommands'
import { SERVICE, SETTLEMENT_BILL } from '@shop/core/billTypes'
import { checkAgioState } from '@shop/pricing/limits'
import * as check from '@shop/service/checks'
import { reportSettled, showGainMoney, signatureOf } from '@shop/service/commands'
import { meetsEHealth, notEntered, reportsStages, reportStage, stageOf } from '@shop/service/eHealth'
import { useAdjustments } from '@shop/service/head/handOvers'
import { EHealth, type ServiceHead } from '@shop/service/records'
import { serviceScreens } from '@shop/service/routes'
import type { ServiceWork } from '@shop/service/useServiceWork'
import { toPaySuccess } from '@shop/settle/paySuccess'
import { computed } from 'vue'
import { fullRepairScreens } from '../routes'
import { moveBill } from '../stages'

const partsNotReported = (head: ServiceHead) => stageOf(head) === EHealth.entered && '已开启电子健康档案，请先完成领料'

export function useSettlementCommands(work: ServiceWork) {
  const { bill, beside } = work
  const screen = useScreen()
  const head = () => bill.record.master
  const signature = signatureOf(bill, '结算签名')
  const { addItems, addParts } = useAdjustments(work)

  /** A bill whose settlement was reversed has been through all stages. */
  const meetsArchive = (stage: (head: ServiceHead) => Objection) =>
    meetsEHealth(bill.record, { noTrouble: '必须录入故障描述!', stage: isOn(head().FlagUnSettle) ? undefined : stage })

  const pricesHold = () => checkAgioState(bill.record, beside.cardInfo) && check.sharesAddUp(bill.record)
  const checkAndStore = async () => check.isNotNegative(bill.record) && pricesHold() && bill.store()
  const afterSaving = (then: Work) => async () => (await checkAndStore()) && then()

  const saveToSettle = async () =>
    meetsArchive(partsNotReported) &&
    pricesHold() &&
    (await check.washIsSettled(bill.record)) &&
    (await check.passesUploadCheck(bill.record)) &&
    (await bill.store()) &&
    checkBill(SETTLEMENT_BILL, head().ID, CHECKS.fullRepair)

  async function settle() {
    if (await saveToSettle())
      await screen.goOn(fullRepairScreens.repairPayment, {
        billInfo: bill.record,
        cardInfo: beside.cardInfo,
        carInfo: beside.car,
      })
  }

  /** For a bill that the customer has paid by scan: it is settled as it was saved. */
  const settlePaid = () =>
    bill.settle(() => {
      toast.info('结算成功!')
      reportSettled(head())
      if (beside.car.ClientOpenID) void sendWXInfo(bill.record, 8)
      void sendRepairDX(bill.record)
      return toPaySuccess(screen, SERVICE, bill.record, 1)
    })

  async function reportParts() {
    if (!meetsArchive(notEntered)) return
    await reportStage(head(), EHealth.completed)
    bill.quietly(() => (head().FlagEHealth = EHealth.completed))
  }

  async function backToBill() {
    if (!(await screen.ask('确定将该单据返回调度吗？'))) return
    if (bill.isChanged && !(await checkAndStore())) return
    await moveBill(bill, 'backToWorkshop', () => {
      toast.succeed('操作成功!')
      return screen.close()
    })
  }

  const more = computed(() => [
    { text: '佣金分配', onClick: () => screen.goOn(serviceScreens.commissionSplit, { BillInfo: bill.record }) },
    { text: '打印', onClick: afterSaving(() => printBill(SETTLEMENT_BILL, head())) },
    { text: '打印记录', onClick: () => openPrintHistory(head()) },
    { text: '结算', onClick: settle },
    { text: '返调度', onClick: backToBill },
    ...(reportsStages() ? [{ text: '完成领料', onClick: reportParts }] : []),
    ...(signature.picture() ? [{ text: '查看签名', onClick: () => void signature.show() }] : []),
    { text: '结算签名', onClick: signature.sign },
    { text: '添加调整项目', onClick: addItems },
    { text: '添加调整用料', onClick: addParts },
    { text: '本单收益', onClick: afterSaving(() => showGainMoney(head())) },
  ])

  const actions = [
    { text: '保存', onClick: afterSaving(() => toast.succeed('保存成功')) },
    { text: '结算', onClick: settle },
  ]
  return { actions, more, settlePaid }
}
