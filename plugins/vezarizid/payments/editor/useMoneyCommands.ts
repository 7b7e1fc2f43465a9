import { newGuid } from '@shared/helpers/ids'
import { clone } from '@shared/helpers/records'
import { useScreen } from '@shared/screens'
import { ownCompany } from '@shared/session/operator'
import { Right } from '@shared/session/rights'
import { refuse } from '@shared/ui/form/refusal'
import { showPopup } from '@shared/ui/frame/showPopup'
import { toast } from '@shared/ui/toast'
import { isSubmitted } from '@shop/bills/approval/standing'
import { figure } from '@shop/pricing/rounding'
import { toPaySuccess } from '@shop/settle/paySuccess'
import { moneyDrafts, paymentScreens } from '../routes'
import { isAhead, isByPart } from '../sides'
import { emptyBill } from '../writeOff'
import { paidMeanwhile } from './paidMeanwhile'
import type { MoneyEdit } from './useMoneyBill'
import WriteOffSheet from './WriteOffSheet.vue'

const NO_AMOUNT = { pay: '预付情况下付款金额必须大于0！', rece: '请输入预收款金额' }

export function useMoneyCommands({ side, bill, approval, beside, isOurs, begin }: MoneyEdit, validate: () => boolean) {
  const screen = useScreen()
  const head = () => bill.record.master
  const confirm = (question: string) => screen.ask(question, { title: '提示' })

  const hasParty = () => !!head().ClientID || refuse(`请选择${side.party}`, 'party')
  const hasMoney = () =>
    isAhead(side, head())
      ? figure(head()[side.entered]) > 0 || refuse(NO_AMOUNT[side.name])
      : bill.record.details.length > 0 || refuse(`请添加要${side.verb}款的单据明细！`)

  const checkAndSave = async (isReady = () => true) =>
    hasParty() && validate() && isReady() && (await bill.save()) && approval.known()

  async function settle() {
    const isReady = () => approval.mayTrySettling() && hasMoney() && bill.may(Right.settle)
    if (!(await checkAndSave(isReady)) || !(await approval.maySettle())) return
    if (!isOurs()) return refuse('暂不支持跨公司结算')
    if (side.name === 'rece')
      return screen.goOn(paymentScreens.receiptSettle, { clientInfo: beside.party, billInfo: clone(bill.record) })
    if (await confirm(`${await paidMeanwhile(bill.record)}您确定要结算单据吗？`))
      await bill.settle(() => toPaySuccess(screen, side.bill.type, bill.record, 1))
  }

  async function discard() {
    if (isSubmitted(head())) return refuse('已提交审核的单据不允许删除')
    if (await confirm('您确定要作废单据吗？')) await bill.void(begin)
  }

  const openDrafts = () =>
    bill.may(Right.modify) &&
    screen.goOn(moneyDrafts[side.name], { paramName: 'linshi', clientName: head().ClientName })

  const writeOff = (amount: number) =>
    bill.fill(async () => {
      const { ID: BillID, ClientID } = head()
      emptyBill(side, bill.record)
      const { OrderLines } = await side.api.autoSettleBill({ ClientID, EntInnerCode: ownCompany(), [side.sum]: amount })
      bill.record.details = OrderLines.map((line) => ({ ...line, ID: newGuid(), BillID }))
      bill.sum()
    })

  const askWriteOff = () =>
    isSubmitted(head()) ? refuse('已提交审核的单据不允许自动核销') : showPopup(WriteOffSheet, { writeOff })

  return {
    hasParty,
    openDrafts,
    actions: [
      { text: '保存', onClick: async () => (await checkAndSave()) && toast.succeed('保存成功') },
      { text: '结算', onClick: settle },
    ],
    more: () => [
      { text: '打开', onClick: openDrafts },
      { text: '作废', onClick: discard },
      ...(isAhead(side, head()) || isByPart(side, head()) ? [] : [{ text: '自动核销', onClick: askWriteOff }]),
      ...approval.entries(checkAndSave),
    ],
  }
}
