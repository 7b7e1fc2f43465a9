// Most of these commands save the order first, and work on it as the server then has it.
import { useScreen } from '@shared/screens'
import { reportUncaught } from '@shared/server/failure'
import { Right } from '@shared/session/rights'
import { dialog } from '@shared/ui/dialog'
import { refuse } from '@shared/ui/form/refusal'
import { toast } from '@shared/ui/toast'
import { notify } from '@shop/bills/notices/colleagues'
import { checkMessageTemplate, sendDX } from '@shop/bills/notices/sms'
import { sendWXInfo } from '@shop/bills/notices/weChat'
import { sendPrintOrder } from '@shop/bills/print/printBill'
import type { Work } from '@shop/bills/useCommands'
import { ADD_ON } from '@shop/core/billTypes'
import type { ServiceEditing } from '@shop/service/useServiceWork'
import { fullRepairScreens } from '../routes'

export function useAddOnCommands(
  { bill, beside, begin }: Pick<ServiceEditing, 'bill' | 'beside' | 'begin'>,
  isFormValid: () => boolean,
  readCarAndOwner: () => Promise<unknown>,
) {
  const screen = useScreen()
  const head = () => bill.record.master

  async function checkAndSave() {
    if (!bill.may(Right.add) || !isFormValid()) return false
    if (!head().OpBillNo) return refuse('请选择单据', 'party')
    await bill.save()
    await readCarAndOwner().catch(reportUncaught)
    return true
  }

  const afterSaving = (then: Work) => async () => (await checkAndSave()) && then()

  function hasLines() {
    const { Item, Part, Other } = bill.record
    return [Item, Part, Other].some(({ length }) => length) || refuse('请添加数据明细')
  }

  async function ensureAddBill() {
    if (!bill.may(Right.settle) || !hasLines()) return
    const work = () => bill.settle(() => toast.succeed('追加成功!'))
    if (await screen.ask('确认完成此追加单吗？', { work })) await screen.handBack({ reloadDiaodu: 'zhuijia' })
  }

  async function submitToOpPerson() {
    if ((await screen.ask('确认提交给服务顾问吗？')) && (await notify.zhuijia(head()))) toast.succeed('提交成功！')
  }

  const sendWeChat = () =>
    beside.car.ClientOpenID ? afterSaving(() => sendWXInfo(bill.record, 11))() : refuse('该客户没有关联微信信息')

  async function sendSms() {
    if (!head().ClientMobile) return refuse('此客户没有绑定手机号！')
    if (!(await checkMessageTemplate('zhuijia'))) return refuse('请开启追加模板后发送短信!')
    if (!(await screen.ask('是否发送短信消息？'))) return
    if (await sendDX(bill.record, 'zhuijia')) toast.succeed('发送成功')
  }

  const voided = () => begin().then(() => toast.succeed('操作成功!'))
  const deleteBill = async () =>
    bill.may(Right.void) && dialog.confirm('确定删除该单据？', { danger: true, work: () => bill.void(voided) })

  const openBill = async () =>
    bill.may(Right.modify) && screen.goOn(fullRepairScreens.addOnDrafts, { paramName: 'linshi' })

  return {
    openBill,
    actions: [
      { text: '保存', onClick: afterSaving(() => toast.succeed('保存成功！')) },
      { text: '确认', onClick: afterSaving(ensureAddBill) },
    ],
    more: [
      { text: '打开', onClick: openBill },
      { text: '作废', onClick: deleteBill },
      { text: '发送微信', onClick: sendWeChat },
      { text: '发送短信', onClick: sendSms },
      { text: '提交给服务顾问', onClick: afterSaving(submitToOpPerson) },
      { text: '打印', onClick: afterSaving(() => bill.may(Right.print) && sendPrintOrder(ADD_ON, head())) },
    ],
  }
}
