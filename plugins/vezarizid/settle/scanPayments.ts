import { delay } from '@shared/helpers/async'
import type { Numeric } from '@shared/helpers/numbers'
import { isOn } from '@shared/helpers/records'
import { useScreen } from '@shared/screens'
import { Overtaken, Refusal } from '@shared/server/failure'
import { where } from '@shared/server/listQuery'
import { dialog } from '@shared/ui/dialog'
import { refuse } from '@shared/ui/form/refusal'
import { isSettled, type BillKey } from '@shop/bills/records'
import type { Bill } from '@shop/bills/useBill'
import type { Work } from '@shop/bills/useCommands'
import { shopStored } from '@shop/core/stored'
import { reactive, ref } from 'vue'
import type { ScanPayment } from './records'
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

type ChargedHead = BillKey & { FlagUnSettle?: Numeric }

/** After a reversal many a server still calls the bill paid. Only the cashier knows which settlement that was for. */
async function isReversed({ Trxid, CreateTime }: ScanPayment) {
  const question = `此单据反结算过。${CreateTime.slice(5, 16)}的扫码收款是反结算之前收的吗？若未退还客户，请勿再次收取。`
  const answer = await dialog.either(question, '之后收的', '之前收的')
  if (!answer) throw new Overtaken()
  if (answer === '之前收的') shopStored.reversedPayments.set([...reversed(), Trxid])
  return answer === '之前收的'
}

/** What the bill is to be settled with, if its customer has been charged already. */
export async function standingPayment({ ID, FlagUnSettle }: ChargedHead) {
  const newest = await newestOf(ID, false).catch((error): undefined => {
    // A server without scan payments may refuse their list.
    if (!(error instanceof Refusal)) throw error
  })
  const reply = newest && (await stateOf(newest))
  return reply?.code === PAID && isOn(FlagUnSettle) && (await isReversed(newest!)) ? undefined : reply
}

const isCharged = async (head: ChargedHead) => !!head.BillNo && isUnderWay(await standingPayment(head))

/**
 * A scan pays the bill as its settlement saved it. Until that is settled, nobody voids or changes it: the money would
 * belong to nothing, or to something else.
 */
export const isUncharged = async (bill: ChargedHead) =>
  !(await isCharged(bill)) || refuse('此单据已发起扫码收款，请先结算')

/** For the way to the settlement. A charged bill comes back as it was charged, without what was typed since. */
export async function restoreCharged(bill: ChargedHead, reload: () => Promise<void>) {
  const charged = await isCharged(bill)
  if (charged) await reload()
  return charged
}

/**
 * For an editor whose customer may be paying, or have paid. `ScanPayState` shows it. `settlePaid` settles the bill as it
 * was saved.
 */
export function useScanPayState(bill: Pick<Bill, 'record' | 'run'>, settlePaid: Work) {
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

  /** To be called when a draft was loaded, and on the way back from its settlement. A reversed one waits for a command. */
  async function offerToSettle() {
    const { master } = bill.record
    const isOffered = !isSettled(master) && !isOn((master as ChargedHead).FlagUnSettle)
    if (isOffered && (await paidByScan(master))) await bill.run(settlePaid)
  }

  return reactive({ state, offerToSettle, close })
}
