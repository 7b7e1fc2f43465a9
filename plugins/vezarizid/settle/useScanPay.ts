import { useScreen } from '@shared/screens'
import { Refusal } from '@shared/server/failure'
import { dialog } from '@shared/ui/dialog'
import { refuse } from '@shared/ui/form/refusal'
import { demandOpen } from '@shop/bills/changeBill'
import { chargeOf } from '@shop/bills/unanswered'
import { asMoney } from '@shop/pricing/rounding'
import { isByCard, scanPayAccount } from './accounts'
import { isAsCharged, isUnderWay, scannedShare, standingPayment } from './scanPayments'
import { endDoubt, useCharge } from './useCharge'
import type { Settlement } from './useSettlement'

/** The steps that are a bill's own. */
export interface Steps {
  /** Its checks, in its order. */
  check(): boolean
  /** For a bill that can never stay owed: says so in its own words. */
  isPaidUp?(): boolean
  /** Whether to remind the cashier that the way names a card. */
  cardUnused?(): boolean
  /** Stores the bill; false when the server's check then refuses it. */
  save(): Promise<boolean>
  settle(): unknown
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
  const head = () => bill.record.master
  const lastRow = () => bill.record.Accounts?.slice(-1)[0]
  /** With several accounts, only the last is paid by scan. */
  const payingLine = () => lastRow() ?? head()
  const amount = () => asMoney(lastRow()?.TaxInMoney ?? settlement.figures.paid)

  function payInto({ CashBankCode, SettleName }: { CashBankCode: string; SettleName?: string }, row = lastRow()) {
    const line = row ?? head()
    line.CashBankCode = CashBankCode
    if (!row && SettleName) head().SettleName = SettleName
  }

  const { charge, mayCharge, endsPaid } = useCharge(settlement, () => {
    return { paymoney: amount(), cashbankcode: payingLine().CashBankCode! }
  })

  async function scanIsPossible() {
    const account = scanPayAccount()
    if (steps.isPaidUp?.() === false) return false
    if (settlement.figures.owed > 0) return refuse('使用扫码收款，单据不允许出现欠款')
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
      `${settlement.debtNote()}检测到您结算方式选择了'会员卡/储值卡'支付,但未使用卡支付？`,
      '储值卡支付',
      '继续结算',
    )
    if (answer === '储值卡支付') settlement.payingByCard = true
    return answer === '继续结算'
  }

  async function payByScan() {
    if (!(await scanIsPossible()) || !steps.check()) return
    if (needsCardReminder() && !(await goesOnWithoutCard())) return
    if ((await steps.save()) && (await charge())) await settle()
  }

  async function payPlainly() {
    if (!steps.check()) return
    // Whoever has answered a reminder with 继续结算 is not asked again. So it names what stays owed.
    let agreed = needsCardReminder()
    if (agreed && !(await goesOnWithoutCard())) return
    if (head().CashBankCode && head().CashBankCode === scanPayAccount()?.CashBankCode) {
      const answer = await dialog.either(
        `${settlement.debtNote()}检测到您结算账户选择了扫码收款关联账户,是否继续支付？`,
        '扫码收款',
        '继续结算',
      )
      if (answer !== '继续结算') return answer && payByScan()
      agreed = true
    }
    if ((await steps.save()) && (agreed || (await settlement.confirmed()))) await steps.settle()
  }

  /**
   * Another phone may have written an older copy of the bill since its customer was charged. What he has paid is booked all
   * the same, as far as the bill has room for it.
   */
  async function takesIn(money: number) {
    const account = scanPayAccount()
    const row = bill.record.Accounts?.find(({ CashBankCode }) => CashBankCode === account?.CashBankCode) ?? lastRow()
    const room = asMoney(settlement.figures.owed + asMoney(row?.TaxInMoney ?? settlement.figures.paid))
    const share = Math.max(0, Math.min(money, room))
    if (account) payInto(account, row)
    if (row) row.TaxInMoney = share
    settlement.setPaid(share)
    if (steps.isPaidUp?.() === false) return false
    const excess = asMoney(money - share)
    const note = excess ? `客户已扫码支付${money}元，此单据只能收${share}元，多收的${excess}元须退还客户。` : ''
    return (await settlement.confirmed(note)) && steps.save()
  }

  async function agreesToCharged() {
    const sent = chargeOf(head().ID)
    if (sent && !isAsCharged(bill.record)) return takesIn(sent.money)
    // What a colleague has charged, nobody has seen here: who has chosen 现金 would take it again. And another desk may have
    // added to the bill.
    const share = scannedShare(bill.record)
    const note = `客户已扫码付款${share ? `${share}元` : ''}，`
    return (sent && settlement.figures.owed <= 0) || settlement.confirmed(note)
  }

  /**
   * The card that was to pay the rest is empty, or a colleague has taken it off the bill. What the cashier then enters
   * counts, beside what was charged.
   */
  let isRestOpen = false

  async function settle() {
    try {
      await steps.settle()
    } catch (error) {
      isRestOpen = error instanceof Refusal
      throw error
    }
  }

  /** An earlier payment belongs to the bill as it was saved then, whatever has been typed since. */
  const attempt = (pay: () => Promise<unknown>) => async () => {
    const earlier = await standingPayment(head())
    if (!isUnderWay(earlier)) return screen.isTop() && (await mayCharge()) && pay()
    endDoubt(head().ID, earlier)
    if (!(await endsPaid(earlier))) return
    const sent = chargeOf(head().ID)
    if (isRestOpen && sent) return steps.check() && (await takesIn(sent.money)) && settle()
    await bill.reload()
    demandOpen(head())
    if (await agreesToCharged()) await settle()
    else isRestOpen = settlement.figures.owed > 0
  }

  return [
    { text: '扫码收款', onClick: attempt(payByScan) },
    { text: '结算', onClick: attempt(payPlainly) },
  ]
}
