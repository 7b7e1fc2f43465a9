import { reportUnexpected, TransportFailure } from '@shared/server/failure'
import { warnIfLost } from '@shared/ui/lostAnswer'

/** For an order that was found, but is not what the user has chosen since. */
export const EARLIER_ORDER = '上次提交的订单已生成，请核对'

interface Lost {
  request: unknown
  isProof(bill: { billNo: string }): boolean
}

type Outcome<Sent, Reply, Bill> =
  | { reply: Reply; found?: undefined; sent?: undefined; isAsSent?: undefined }
  | { reply?: undefined; found: Bill; sent: Sent; isAsSent: boolean }

/** What was sent and never answered, by where its bill would stand. A user who goes back and tries again finds it here. */
const lost = new Map<string, Lost>()

/**
 * For a request that makes a bill and has no id of ours. `listBills` is asked before it is sent. When its answer is
 * lost, a bill that was not listed then is the proof that it arrived: looked for at once, and before the next try, also
 * from another screen. `isAsSent` says whether a bill that was found holds this request; if not, `sent` is what it holds.
 * A server that refuses the list stops no request: only if that one's answer is lost must the user look for the bill.
 */
export function sendOnce<Bill extends { billNo: string }>(place: string, listBills: () => Promise<Bill[]>, of = '') {
  const key = place + of

  async function listIfAllowed() {
    try {
      return await listBills()
    } catch (error) {
      const isAnswered = !(error instanceof TransportFailure) || error.status
      if (lost.has(key) || !isAnswered) throw error
      reportUnexpected(error)
    }
  }

  return async <Sent, Reply>(
    request: Sent,
    send: (request: Sent) => Promise<Reply>,
    looksLikeIt: (bill: Bill) => boolean = () => true,
  ): Promise<Outcome<Sent, Reply, Bill>> => {
    const before = await listIfAllowed()
    if (!before) return { reply: await warnIfLost(send(request), place) }

    function findLost(bills: Bill[]) {
      const { request: sent, isProof } = lost.get(key) ?? {}
      const found = isProof && bills.find(isProof)
      if (found) lost.delete(key)
      return found && { found, sent: sent as Sent, isAsSent: JSON.stringify(sent) === JSON.stringify(request) }
    }

    const earlier = findLost(before)
    if (earlier) return earlier
    lost.delete(key)
    try {
      return { reply: await send(request) }
    } catch (error) {
      if (!(error instanceof TransportFailure)) throw error
      const isProof = (bill: { billNo: string }) =>
        looksLikeIt(bill as Bill) && before.every(({ billNo }) => billNo !== bill.billNo)
      lost.set(key, { request: JSON.parse(JSON.stringify(request)), isProof })
      const arrived = findLost(await warnIfLost(listBills(), place))
      if (arrived) return arrived
      throw error
    }
  }
}
