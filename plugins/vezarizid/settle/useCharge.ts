import { orCancelled } from '@shared/host/hostBridge'
import { nativeBridge } from '@shared/host/nativeBridge'
import { useScreen } from '@shared/screens'
import { TransportFailure } from '@shared/server/failure'
import { dialog } from '@shared/ui/dialog'
import { PAID, type PayReply, scanPayApi, WAITING } from './scanPayApi'
import { newestPayment } from './scanPayments'
import type { Settlement } from './useSettlement'

const STILL_WAITING = '交易中/等待用户支付，您可以通过点击【查询支付结果】按钮，查看实时支付状态'

function resultText(reply?: PayReply) {
  if (!reply) return '未查询到支付记录'
  if (reply.code === WAITING) return STILL_WAITING
  return [reply.msg && `【${reply.msg}】`, reply.data?.Message].filter(Boolean).join('\n') || '支付失败'
}

/** Charges the customer's payment code with what is `due`. */
export function useCharge({ bill }: Settlement, due: () => { paymoney: number; cashbankcode: string }) {
  const screen = useScreen()

  /** Shows the result, and asks for it again as often as the cashier likes. */
  async function endsPaid(reply?: PayReply) {
    while (reply?.code !== PAID) {
      const work = async () => (reply = await newestPayment(bill.record.master.ID))
      const asks =
        screen.isTop() && dialog.confirm(resultText(reply), { confirmText: '查询支付结果', cancelText: '关闭', work })
      if (!(await asks)) return false
    }
    return true
  }

  /** Scans the code and charges it. True once that is paid. */
  async function charge() {
    const paycode = screen.isTop() && (await orCancelled(nativeBridge.ScanCode()))
    if (!paycode) return false
    const { ID, BillNo, BillType } = bill.record.master
    const reply = await scanPayApi.scanPay({ ID, BillNo, BillType, paycode, ...due() }).catch((error) => {
      if (error instanceof TransportFailure) return newestPayment(ID)
      throw error
    })
    return endsPaid(reply)
  }

  return { charge, endsPaid }
}
