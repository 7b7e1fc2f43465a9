import { isOn } from '@shared/helpers/records'
import { useScreen } from '@shared/screens'
import { Overtaken } from '@shared/server/failure'
import { dialog } from '@shared/ui/dialog'
import { refuse } from '@shared/ui/form/refusal'
import { asMoney } from '@shop/pricing/rounding'
import { isByCard, scanPayAccount } from './accounts'
import { PAID, WAITING } from './scanPayApi'
import { newestPayment } from './scanPayments'
import { useCharge } from './useCharge'
import type { Settlement } from './useSettlement'

/** The steps that are a bill's own. */
interface Steps {
  /** Its checks, in its order. */
  check(): boolean
  /** For a bill that can never stay owed: says so in its own words. */
  isPaidUp?(): boolean
  /** Whether to remind the cashier that the way names a card. */
  cardUnused?(): boolean
  /** Stores the bill; false when the server's check then refuses it. */
  save(): Promise<boolean>
  settle(): unknown
  /** The last question and the settlement, where the question does not close at once. */
  askToSettle?(): unknown
}

/** Money is still to be taken, and neither stored value nor points pay any of it. */
export function nothingFromCard({ bill, figures }: Settlement) {
  const { UseSCardMoney, UseMCardIntegralAsMoney } = bill.record.master
  return !!(figures.paid || figures.owed) && !asMoney(UseSCardMoney) && !asMoney(UseMCardIntegralAsMoney)
}

/** The two actions of a settlement that can charge the customer's payment code. */
export function useScanPay(settlement: Settlement, steps: Steps) {
  const screen = useScreen()
  const { bill } = settlement
  const { askToSettle = async () => (await settlement.confirmed()) && steps.settle() } = steps
  const head = () => bill.record.master
  const lastRow = () => bill.record.Accounts?.slice(-1)[0]
  /** With several accounts, only the last is paid by scan. */
  const payingLine = () => lastRow() ?? head()
  const amount = () => asMoney(lastRow()?.TaxInMoney ?? settlement.figures.paid)

  function payInto({ CashBankCode, SettleName }: { CashBankCode: string; SettleName?: string }) {
    payingLine().CashBankCode = CashBankCode
    if (!lastRow() && SettleName) head().SettleName = SettleName
  }

  const due = () => ({ paymoney: amount(), cashbankcode: payingLine().CashBankCode! })
  const { charge, endsPaid } = useCharge(settlement, due)

  const hasNoArrears = () => settlement.figures.owed <= 0 || refuse('使用扫码收款，单据不允许出现欠款')

  /** Others work on a repair order, too: what has come with the save may have changed its total. */
  const isSaved = async () => (await steps.save()) && steps.check()

  async function scanIsPossible() {
    const account = scanPayAccount()
    if (steps.isPaidUp?.() === false) return false
    if (!hasNoArrears()) return false
    if (!account) return refuse('扫码收款账号未设置')
    if (amount() < 0.01) return refuse('扫码收款金额不能小于0.01')
    if (payingLine().CashBankCode !== account.CashBankCode) {
      if (!(await dialog.confirm('结算账户将切换为扫码收款关联账户,是否继续支付？', { confirmText: '继续结算' })))
        return false
      payInto(account)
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
    if ((await isSaved()) && hasNoArrears() && (await charge())) await steps.settle()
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
    if (await isSaved()) await (agreed ? steps.settle() : askToSettle())
  }

  /** A settlement that was reversed may have given its payment back. Only the cashier knows. */
  async function isPaidBack() {
    if (!isOn(head().FlagUnSettle)) return false
    const answer = await dialog.either('此单据反结算过，之前的扫码收款是否已退还客户？', '未退还', '已退还')
    if (!answer) throw new Overtaken()
    return answer === '已退还'
  }

  /** An earlier payment settles the bill as it was saved then. */
  const attempt = (pay: () => Promise<unknown>) => async () => {
    const earlier = await newestPayment(head().ID)
    const isStanding = earlier?.code === WAITING || (earlier?.code === PAID && !(await isPaidBack()))
    if (!isStanding) return screen.isTop() && pay()
    if (!(await endsPaid(earlier))) return
    await bill.reload()
    await steps.settle()
  }

  return [
    { text: '扫码收款', onClick: attempt(payByScan) },
    { text: '结算', onClick: attempt(payPlainly) },
  ]
}
