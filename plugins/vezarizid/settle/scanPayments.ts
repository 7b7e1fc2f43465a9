import { delay } from '@shared/helpers/async'
import type { Numeric } from '@shared/helpers/numbers'
import { isOn } from '@shared/helpers/records'
import { useScreen } from '@shared/screens'
import { where } from '@shared/server/listQuery'
import { type BillHead, type BillRecord, isSettled } from '@shop/bills/records'
import type { Bill } from '@shop/bills/useBill'
import type { Work } from '@shop/bills/useCommands'
import { reactive, ref } from 'vue'
import { PAID, type PayReply, scanPayApi, WAITING } from './scanPayApi'

/** How the bill's newest scan payment stands; undefined for a bill that was never charged. */
export async function newestPayment(billId: string): Promise<PayReply | undefined> {
  const param = [where('BillID', '=', billId)]
  const { rows } = await scanPayApi.getScanPayList({ pageIndex: 1, pageSize: -1, orderBy: 'CreateTime desc', param })
  return rows[0] && scanPayApi.checkScanPay({ trxid: rows[0].Trxid, reqsn: rows[0].Reqsn })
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

  /** To be called when a draft was loaded. What paid for a settlement that was reversed may have been given back. */
  async function offerToSettle() {
    const head: BillHead & { FlagUnSettle?: Numeric } = (bill.record as BillRecord).master
    if (head.BillNo && !isSettled(head) && !isOn(head.FlagUnSettle) && (await paidByScan(head.ID)))
      await bill.run(settlePaid)
  }

  return reactive({ state, offerToSettle, close })
}
