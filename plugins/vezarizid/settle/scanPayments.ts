import { delay } from '@shared/helpers/async'
import type { Numeric } from '@shared/helpers/numbers'
import { isOn } from '@shared/helpers/records'
import { useScreen } from '@shared/screens'
import { Overtaken, Refusal } from '@shared/server/failure'
import { where } from '@shared/server/listQuery'
import { dialog } from '@shared/ui/dialog'
import { refuse } from '@shared/ui/form/refusal'
import { toast } from '@shared/ui/toast'
import { demandOpen } from '@shop/bills/changeBill'
import { isSettled, type BillHead, type BillRecord } from '@shop/bills/records'
import { chargeOf, forgetCharge } from '@shop/bills/unanswered'
import type { Bill } from '@shop/bills/useBill'
import type { Work } from '@shop/bills/useCommands'
import { shopStored } from '@shop/core/stored'
import { asMoney } from '@shop/pricing/rounding'
import { reactive, ref } from 'vue'
import { mayTakeScans, scanPayAccount } from './accounts'
import type { ScanPayment, SettleBill } from './records'
import { PAID, scanPayApi, WAITING, type PayReply } from './scanPayApi'

const reversed = () => shopStored.reversedPayments.get() ?? []

/** The bill's newest scan payment. One that was reversed together with its settlement does not count. */
async function newestOf(billId: string, loading: boolean) {
  const byBill = [where('BillID', '=', billId)]
  const query = { pageIndex: 1, pageSize: -1, orderBy: 'CreateTime desc', param: byBill }
  const [newest] = (await scanPayApi.getScanPayList(query, loading)).rows
  return newest && !reversed().includes(newest.Trxid) ? newest : undefined
}

const stateOf = ({ Trxid, Reqsn }: ScanPayment) => scanPayApi.checkScanPay({ trxid: Trxid, reqsn: Reqsn })

/** Undefined for a bill that was never charged. A question without an answer rejects: that is not "no payment". */
export async function newestPayment(billId: string): Promise<PayReply | undefined> {
  const newest = await newestOf(billId, true)
  return newest && stateOf(newest)
}

export const isUnderWay = (reply?: PayReply) => reply?.code === PAID || reply?.code === WAITING

type ChargedHead = BillHead & { FlagUnSettle?: Numeric }

/** Some kinds of bill don't tell. A payment that was made here then counts as not settled yet, let alone reversed. */
const mayBeReversed = ({ ID, FlagUnSettle }: ChargedHead) =>
  FlagUnSettle === undefined ? !chargeOf(ID) : isOn(FlagUnSettle)

/** The payment that the cashier has called valid on the way to the settlement, which does not ask again. */
let valid = ''

/** After a reversal many a server still calls the bill paid. Only the cashier knows which settlement that was for. */
async function isReversed({ BillID, Trxid, CreateTime }: ScanPayment) {
  if (Trxid === valid) return false
  const money = chargeOf(BillID)?.money
  const payment = `${CreateTime.slice(5, 16)}的扫码收款${money ? `（${money}元）` : ''}`
  const question = `${payment}之后，此单据反结算过吗？若未退还客户，请勿再次收取。`
  const answer = await dialog.either(question, '没有', '反结算过')
  if (!answer) throw new Overtaken()
  if (answer === '没有') {
    valid = Trxid
    return false
  }
  shopStored.reversedPayments.set([...reversed(), Trxid])
  forgetCharge(BillID)
  return true
}

/** What the bill is to be settled with, if its customer has been charged already. */
export async function standingPayment(head: ChargedHead, isDoubted = mayBeReversed(head)) {
  // Its settlement had no answer, but was found on the server since.
  demandOpen(head)
  const newest = await newestOf(head.ID, false).catch((error): undefined => {
    // A server without scan payments may refuse their list, or fail at it. Where they are taken, a failure is no answer.
    if (!(error instanceof Refusal) && mayTakeScans()) throw error
  })
  const reply = newest && (await stateOf(newest))
  return reply?.code === PAID && isDoubted && (await isReversed(newest!)) ? undefined : reply
}

/** For an editor, whose bill may have been reversed since the last answer. */
async function isCharged(head: ChargedHead, isDoubted?: boolean) {
  valid = ''
  if (!head.BillNo) return false
  demandOpen(head)
  // Most shops have no such payments, and some of their servers do not know them. Their work must not wait for an answer.
  return mayTakeScans() && isUnderWay(await standingPayment(head, isDoubted))
}

/**
 * A colleague may have settled what was charged here, and reversed it. Where the bill does not tell, only the cashier can.
 */
const isStillCharged = (bill: ChargedHead) => isCharged(bill, bill.FlagUnSettle === undefined || mayBeReversed(bill))

/**
 * A scan pays the bill as its settlement saved it. Until that is settled, nobody voids or changes it: the money would
 * belong to nothing, or to something else.
 */
export const isUncharged = async (bill: ChargedHead) =>
  !(await isStillCharged(bill)) || refuse('此单据已发起扫码收款，请先结算')

/**
 * For the way to the settlement. A charged bill comes back as it was charged, without what was typed since. Whoever has
 * typed nothing wants to settle what was charged, and is not asked whether it was reversed.
 */
export async function restoreCharged(
  { record, isChanged, reload, isLeft }: Pick<Bill, 'record' | 'isChanged' | 'reload' | 'isLeft'>,
  restore = reload,
) {
  const charged = await (isChanged ? isStillCharged : isCharged)(record.master)
  if (isLeft()) throw new Overtaken()
  if (!charged) return false
  await restore()
  if (isChanged) toast.info('此单据已发起扫码收款，之后的修改未保存')
  return true
}

/** What the bill takes in by scan. A server may give the accounts in any order. */
export function scannedShare({ master, Accounts }: SettleBill) {
  const rows = Accounts?.length ? Accounts : [{ ...master, TaxInMoney: master.ThisRecvMoney }]
  const row = rows.find(({ CashBankCode }) => CashBankCode === scanPayAccount()?.CashBankCode)
  return row && asMoney(row.TaxInMoney)
}

/**
 * Whether the bill still takes in what its customer was charged from here, and still comes to the same: another phone may
 * have written an older copy since, or the store may have handed out more for it.
 */
export function isAsCharged(bill: SettleBill) {
  const { ID, ShouldMoney } = bill.master
  const [share, charge] = [scannedShare(bill), chargeOf(ID)]
  const isAsMuch = asMoney(charge?.billMoney ?? ShouldMoney) === asMoney(ShouldMoney)
  return share !== undefined && share === charge?.money && isAsMuch
}

/**
 * For an editor whose customer may be paying, or have paid. `ScanPayState` shows it. `settlePaid` settles the bill as it
 * was saved.
 */
export function useScanPayState(bill: Pick<Bill<BillRecord & SettleBill>, 'record' | 'run'>, settlePaid: Work) {
  const screen = useScreen()
  /** "0" nothing, "1" waiting, "2" paid. */
  const state = ref<'0' | '1' | '2'>('0')
  let turn = 0
  let answer: ((settles: boolean) => void) | undefined

  /** Ends the wait, or answers the question whether to settle. */
  function close(settles = false) {
    turn++
    state.value = '0'
    answer?.(settles)
  }

  /** True when the bill is paid and the user wants it settled. */
  async function paidByScan(head: ChargedHead) {
    close()
    const mine = turn
    const isWanted = () => mine === turn && screen.isTop()
    try {
      let reply = await standingPayment(head)
      while (reply?.code === WAITING && isWanted()) {
        state.value = '1'
        await delay(1000)
        if (isWanted()) reply = await standingPayment(head)
      }
      if (reply?.code !== PAID || !isWanted()) return false
      state.value = '2'
      return await new Promise<boolean>((resolve) => (answer = resolve))
    } finally {
      if (mine === turn) state.value = '0'
    }
  }

  /**
   * To be called when a draft was loaded, and on the way back from its settlement. A reversed one waits for a command, as
   * does one that no longer takes in what was charged.
   */
  async function offerToSettle() {
    const { master } = bill.record
    const isOffered = !isSettled(master) && !mayBeReversed(master) && (!chargeOf(master.ID) || isAsCharged(bill.record))
    if (isOffered && (await paidByScan(master))) await bill.run(settlePaid)
  }

  return reactive({ state, offerToSettle, close })
}
