import { TransportFailure } from '@shared/server/failure'

/**
 * For a request that makes a bill and has no id of ours. `listBills` is asked before it is sent. When its answer is
 * lost, a bill that was not listed then is the proof that it arrived: looked for at once, and before the next try.
 */
export function sendOnce<Bill extends { billNo: string }>(listBills: () => Promise<Bill[]>) {
  let isProof: ((bill: Bill) => boolean) | undefined

  return async <Reply>(send: () => Promise<Reply>, looksLikeIt: (bill: Bill) => boolean = () => true) => {
    const before = await listBills()
    let found = isProof && before.find(isProof)
    if (!found)
      try {
        const reply = await send()
        isProof = undefined
        return { reply }
      } catch (error) {
        if (!(error instanceof TransportFailure)) throw error
        isProof = (bill) => looksLikeIt(bill) && before.every(({ billNo }) => billNo !== bill.billNo)
        found = (await listBills()).find(isProof)
        if (!found) throw error
      }
    isProof = undefined
    return { found }
  }
}
