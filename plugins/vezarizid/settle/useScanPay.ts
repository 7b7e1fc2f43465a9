import { nativeBridge } from '@shared/host/nativeBridge'
import { useScreen } from '@shared/screens'
import { TransportFailure } from '@shared/server/failure'
import { dialog } from '@shared/ui/dialog'
import { refuse } from '@shared/ui/form/refusal'
import { asSent, noteAnswer, noteSent } from '@shop/bills/unanswered'
import { shopStored } from '@shop/core/stored'
import { asMoney } from '@shop/pricing/rounding'
import { isByCard, scanPayAccount } from './accounts'
import { PAID, scanPayApi, WAITING, type PayReply } from './scanPayApi'
import { isUnderWay, newestPayment, standingPayment } from './scanPayments'
import type { Settlement } from './useSettlement'

/** The steps that are a bill's own. */
export interface Steps {
  /** Its checks, in its order. */
  check(): boolean
  /** For a bill that can never stay owed: says so in its own words, before a scan is offered. */
  isPaidUp?(): boolean
  /** Whether to remind the cashier that the way names a card. */
  cardUnused?(): boolean
  /** Stores the bill; false when the server's check then refuses it. */
  save(): Promise<boolean>
  settle(): unknown
}

const STILL_WAITING = '交易中/等待用户支付，您可以通过点击【查询支付结果】按钮，查看实时支付状态'
const MAY_BE_CHARGED = '上一笔扫码收款结果未知，再次收款可能重复收取。请确认客户未被扣款。'

/** Whether a bill's last charge got no answer. Neither leaving the screen nor closing the app ends the doubt. */
const doubtful = () => shopStored.doubtfulCharges.get() ?? []
const isDoubtful = (ID: string) => doubtful().includes(ID)
function endDoubt(ID: string) {
  noteAnswer(ID)
  if (isDoubtful(ID)) shopStored.doubtfulCharges.set(doubtful().filter((other) => other !== ID))
}

function resultText(reply?: PayReply) {
  if (!reply) return '未查询到支付记录'
  if (reply.code === WAITING) return STILL_WAITING
  return [reply.msg && `【${reply.msg}】`, reply.data?.Message].filter(Boolean).join('\n') || '支付失败'
}

/** Money is still to be taken, and neither stored value nor points pay any of it. */
export function nothingFromCard({ bill, figures }: Settlement) {
  const { UseSCardMoney, UseMCardIntegralAsMoney } = bill.record.master
  return !!(figures.paid || figures.owed) && !asMoney(UseSCardMoney) && !asMoney(UseMCardIntegralAsMoney)
}

/** The two actions of a settlement that can charge the customer's payment code. A charge is never sent twice. */
export function useScanPay(settlement: Settlement, steps: Steps) {
  const screen = useScreen()
  const { bill } = settlement
  const head = () => bill.record.master
  const lastRow = () => bill.record.Accounts?.slice(-1)[0]
  /** With several accounts, only the last is paid by scan. */
  const payingLine = () => lastRow() ?? head()
  const amount = () => asMoney(lastRow()?.TaxInMoney ?? settlement.figures.paid)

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
    const { ID, BillNo, BillType } = head()
    const cashbankcode = payingLine().CashBankCode!
    shopStored.doubtfulCharges.set([...doubtful(), ID])
    noteSent(asSent(bill.kind.type, bill.record))
    try {
      const reply = await scanPayApi.scanPay({ ID, BillNo, BillType, paycode, paymoney: amount(), cashbankcode })
      endDoubt(ID)
      return reply
    } catch (error) {
      if (!(error instanceof TransportFailure)) {
        endDoubt(ID)
        throw error
      }
      const found = await newestPayment(ID)
      if (!isUnderWay(found)) throw error
      endDoubt(ID)
      return found
    }
  }

  async function charge() {
    if (!screen.isTop()) return
    const paycode = await nativeBridge.ScanCode()
    if (!paycode) return
    // A colleague may have charged the customer since the first look. And a server that refuses to list its payments could
    // not tell afterwards what became of this one.
    if (isUnderWay(await newestPayment(head().ID))) return refuse('此单据刚刚发起过扫码收款，请再点一次核实')
    if (await endsPaid(await send(paycode))) await steps.settle()
  }

  async function scanIsPossible() {
    const account = scanPayAccount()
    if (steps.isPaidUp?.() === false) return false
    if (settlement.figures.owed > 0) return refuse('使用扫码收款，单据不允许出现欠款')
    if (!account) return refuse('扫码收款账号未设置')
    if (amount() < 0.01) return refuse('扫码收款金额不能小于0.01')
    if (payingLine().CashBankCode !== account.CashBankCode) {
      if (!(await dialog.confirm('结算账户将切换为扫码收款关联账户,是否继续支付？', { confirmText: '继续结算' })))
        return false
      payingLine().CashBankCode = account.CashBankCode
      if (!lastRow() && account.SettleName) head().SettleName = account.SettleName
    }
    return !!head().SettleName || refuse('结算方式不能为空', 'SettleName')
  }

  const needsCardReminder = () => isByCard(head().SettleName ?? '') && !!steps.cardUnused?.()

  async function goesOnWithoutCard() {
    const answer = await dialog.either(
      "检测到您结算方式选择了'会员卡/储值卡'支付,但未使用卡支付？",
      '储值卡支付',
      '继续结算',
    )
    if (answer === '储值卡支付') settlement.payingByCard = true
    return answer === '继续结算'
  }

  async function payByScan() {
    if (!(await scanIsPossible()) || !steps.check()) return
    if (needsCardReminder() && !(await goesOnWithoutCard())) return
    if (await steps.save()) await charge()
  }

  async function payPlainly() {
    if (!steps.check()) return
    // Whoever has answered a reminder with 继续结算 is not asked again.
    let agreed = needsCardReminder()
    if (agreed && !(await goesOnWithoutCard())) return
    if (head().CashBankCode && head().CashBankCode === scanPayAccount()?.CashBankCode) {
      const answer = await dialog.either(
        '检测到您结算账户选择了扫码收款关联账户,是否继续支付？',
        '扫码收款',
        '继续结算',
      )
      if (answer !== '继续结算') return answer && payByScan()
      agreed = true
    }
    if ((await steps.save()) && (agreed || (await settlement.confirmed()))) await steps.settle()
  }

  /** In cash, too, the customer would pay twice. */
  const mayCharge = async () =>
    !isDoubtful(head().ID) || dialog.confirm(MAY_BE_CHARGED, { confirmText: '客户未扣款', danger: true })

  /** An earlier payment belongs to the bill as it was saved then, whatever has been typed since. */
  const attempt = (pay: () => Promise<unknown>) => async () => {
    const earlier = await standingPayment(head())
    if (!isUnderWay(earlier)) return screen.isTop() && (await mayCharge()) && pay()
    endDoubt(head().ID)
    if (!(await endsPaid(earlier))) return
    await bill.reload()
    // Another desk may have added to the bill since.
    if (settlement.figures.owed <= 0 || (await settlement.confirmed())) await steps.settle()
  }

  return [
    { text: '扫码收款', onClick: attempt(payByScan) },
    { text: '结算', onClick: attempt(payPlainly) },
  ]
}
