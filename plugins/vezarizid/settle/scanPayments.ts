import { delay } from '@shared/helpers/async'
import { useScreen } from '@shared/screens'
import { where } from '@shared/server/listQuery'
import { refuse } from '@shared/ui/form/refusal'
import { isSettled, type BillKey } from '@shop/bills/records'
import type { Bill } from '@shop/bills/useBill'
import type { Work } from '@shop/bills/useCommands'
import { reactive, ref } from 'vue'
import type { ScanPayment } from './records'
import { PAID, scanPayApi, WAITING, type PayReply } from './scanPayApi'

/** Newest first. */
export const getScanPayList = (billId: string) =>
  scanPayApi.getScanPayList({
    pageIndex: 1,
    pageSize: -1,
    orderBy: 'CreateTime desc',
    param: [where('BillID', '=', billId)],
  })

export const checkScanPayState = ({ Trxid, Reqsn }: ScanPayment) =>
  scanPayApi.checkScanPay({ trxid: Trxid, reqsn: Reqsn })

/** Undefined for a bill that was never charged. A question without an answer rejects: that is not "no payment". */
export async function newestPayment(billId: string): Promise<PayReply | undefined> {
  const [newest] = (await getScanPayList(billId)).rows
  return newest && checkScanPayState(newest)
}

export const isUnderWay = (reply?: PayReply) => reply?.code === PAID || reply?.code === WAITING

const isCharged = async ({ ID, BillNo }: BillKey) => !!BillNo && isUnderWay(await newestPayment(ID))

/**
 * A scan pays the bill as its settlement saved it. Until that is settled, nobody voids or changes it: the money would
 * belong to nothing, or to something else.
 */
export const isUncharged = async (bill: BillKey) => !(await isCharged(bill)) || refuse('此单据已发起扫码收款，请先结算')

/** For the way to the settlement. A charged bill comes back as it was charged, without what was typed since. */
export async function restoreCharged(bill: BillKey, reload: () => Promise<void>) {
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
  async function paidByScan(billId: string) {
    close()
    const mine = turn
    const isWanted = () => mine === turn && screen.isTop()
    try {
      let reply = await newestPayment(billId)
      while (reply?.code === WAITING && isWanted()) {
        state.value = '1'
        await delay(1000)
        if (isWanted()) reply = await newestPayment(billId)
      }
      if (reply?.code !== PAID || !isWanted()) return false
      state.value = '2'
      return await new Promise<boolean>((resolve) => (answer = resolve))
    } finally {
      if (mine === turn) state.value = '0'
    }
  }

  /** To be called when a draft was loaded, and on the way back from its settlement. */
  async function offerToSettle() {
    const { master } = bill.record
    if (!isSettled(master) && (await paidByScan(master.ID))) await bill.run(settlePaid)
  }

  return reactive({ state, offerToSettle, close })
}
