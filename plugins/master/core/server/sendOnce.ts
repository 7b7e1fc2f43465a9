import { reportUnexpected, TransportFailure } from '@shared/server/failure'
import { warnIfLost } from '@shared/ui/lostAnswer'

/** For an order that was found, but is not what the user has chosen since. */
export const EARLIER_ORDER = '上次提交的订单已生成，请核对'

/**
 * For a request that makes a bill and has no id of ours. `listBills` is asked before it is sent. When its answer is
 * lost, a bill that was not listed then is the proof that it arrived: looked for at once, and before the next try.
 * `isAsSent` says whether a bill that was found holds this request, or what the user has changed since.
 * A server that refuses the list stops no request: only if that one's answer is lost must the user look for the bill.
 */
export function sendOnce<Bill extends { billNo: string }>(listBills: () => Promise<Bill[]>) {
  let isProof: ((bill: Bill) => boolean) | undefined
  let lastSent = ''

  async function listIfAllowed() {
    try {
      return await listBills()
    } catch (error) {
      const isAnswered = !(error instanceof TransportFailure) || error.status
      if (isProof || !isAnswered) throw error
      reportUnexpected(error)
    }
  }

  return async <Sent, Reply>(
    request: Sent,
    send: (request: Sent) => Promise<Reply>,
    looksLikeIt: (bill: Bill) => boolean = () => true,
  ) => {
    const text = JSON.stringify(request)
    const before = await listIfAllowed()
    if (!before) return { reply: await warnIfLost(send(request), '单据列表') }
    let found = isProof && before.find(isProof)
    if (!found)
      try {
        lastSent = text
        const reply = await send(request)
        isProof = undefined
        return { reply }
      } catch (error) {
        if (!(error instanceof TransportFailure)) throw error
        isProof = (bill) => looksLikeIt(bill) && before.every(({ billNo }) => billNo !== bill.billNo)
        found = (await listBills()).find(isProof)
        if (!found) throw error
      }
    isProof = undefined
    return { found, isAsSent: lastSent === text }
  }
}
