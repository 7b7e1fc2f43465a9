import { orCancelled } from '@shared/host/hostBridge'
import { nativeBridge } from '@shared/host/nativeBridge'
import { useScreen } from '@shared/screens'
import { TransportFailure } from '@shared/server/failure'
import { dialog } from '@shared/ui/dialog'
import { refuse } from '@shared/ui/form/refusal'
import { asSent, chargeOf, forgetCharge, noteAnswer, noteCharge, noteSent } from '@shop/bills/unanswered'
import { PAID, scanPayApi, WAITING, type PayReply } from './scanPayApi'
import { isUnderWay, newestPayment } from './scanPayments'
import type { Settlement } from './useSettlement'

const STILL_WAITING = '交易中/等待用户支付，您可以通过点击【查询支付结果】按钮，查看实时支付状态'
const MAY_BE_CHARGED = '上一笔扫码收款结果未知，再次收款可能重复收取。请确认客户未被扣款。'

function resultText(reply?: PayReply) {
  if (!reply) return '未查询到支付记录'
  if (reply.code === WAITING) return STILL_WAITING
  return [reply.msg && `【${reply.msg}】`, reply.data?.Message].filter(Boolean).join('\n') || '支付失败'
}

/** To be called once it is known what became of the bill's last charge. Neither leaving nor closing the app ends the doubt. */
export function endDoubt(ID: string, reply?: PayReply) {
  noteAnswer(ID)
  const charge = chargeOf(ID)
  if (charge && isUnderWay(reply)) noteCharge({ ...charge, isDoubtful: false })
  else forgetCharge(ID)
}

/** Charges the customer's payment code with what is `due`. A charge is never sent twice. */
export function useCharge({ bill }: Settlement, due: () => { paymoney: number; cashbankcode: string }) {
  const screen = useScreen()
  const head = () => bill.record.master

  /** Shows the result, and asks for it again as often as the cashier likes. */
  async function endsPaid(reply?: PayReply) {
    while (reply?.code !== PAID) {
      const asks =
        screen.isTop() && dialog.confirm(resultText(reply), { confirmText: '查询支付结果', cancelText: '关闭' })
      if (!(await asks)) return false
      reply = await newestPayment(head().ID)
    }
    return true
  }

  async function send(paycode: string) {
    const { ID, BillNo, BillType, ShouldMoney } = head()
    noteCharge({ ID, money: due().paymoney, billMoney: ShouldMoney, isDoubtful: true })
    noteSent(asSent(bill.kind.type, bill.record))
    try {
      const reply = await scanPayApi.scanPay({ ID, BillNo, BillType, paycode, ...due() })
      endDoubt(ID, reply)
      return reply
    } catch (error) {
      if (!(error instanceof TransportFailure)) {
        endDoubt(ID)
        throw error
      }
      const found = await newestPayment(ID)
      if (!isUnderWay(found)) throw error
      endDoubt(ID, found)
      return found
    }
  }

  /** Scans the code and charges it. True once that is paid. */
  async function charge() {
    const paycode = screen.isTop() && (await orCancelled(nativeBridge.ScanCode()))
    if (!paycode) return false
    // A colleague may have charged the customer since the first look. And a server that refuses to list its payments could
    // not tell afterwards what became of this one.
    if (isUnderWay(await newestPayment(head().ID))) return refuse('此单据刚刚发起过扫码收款，请再点一次核实')
    await bill.demandAgreed()
    return endsPaid(await send(paycode))
  }

  /** Asked before any other payment, also in cash: the customer would pay twice. */
  const mayCharge = async () =>
    !chargeOf(head().ID)?.isDoubtful || dialog.confirm(MAY_BE_CHARGED, { confirmText: '客户未扣款', danger: true })

  return { charge, mayCharge, endsPaid }
}
