import { reportUnexpected, TransportFailure } from '@shared/server/failure'
import { warnIfLost } from '@shared/ui/lostAnswer'
import type { UnansweredRequest } from '../records'
import { tradeStored } from '../stored'

/** For an order that was found, but is not what the user has chosen since. */
export const EARLIER_ORDER = '上次提交的订单已生成，请核对'

type Outcome<Sent, Reply, Bill> =
  | { reply: Reply; found?: undefined; sent?: undefined; isAsSent?: undefined }
  | { reply?: undefined; found: Bill; sent: Sent; isAsSent: boolean }

interface Attempt {
  ended: Promise<unknown>
  pending?: UnansweredRequest
}

/** A user who goes back half-way may try again while the first attempt still runs. */
const running = new Map<string, Attempt>()

const keep = (key: string, pending?: UnansweredRequest) =>
  tradeStored.unanswered.set({ ...tradeStored.unanswered.get(), [key]: pending })

/**
 * Keeps a request that makes a bill from making two. The request has no id to ask after, so the bills are listed before it
 * is sent: should its answer be lost, a bill that is new in the list shows that it arrived. The next try looks for that
 * too, also from another screen or after the app was closed.
 *
 * Resolves with the server's `reply`, or with the bill that was `found`. That may come of an earlier request: `sent` is the
 * one that made it, and `isAsSent` says whether it equals this one.
 *
 * When the server refuses to list the bills, the request is sent all the same. Should its answer be lost, the user is told
 * to look for the bill at the `place`.
 */
export function sendOnce<Bill extends { billNo: string }>(place: string, listBills: () => Promise<Bill[]>, of = '') {
  async function listIfAllowed(isNeeded: boolean) {
    try {
      return await listBills()
    } catch (error) {
      const isAnswered = !(error instanceof TransportFailure) || error.status
      if (isNeeded || !isAnswered) throw error
      reportUnexpected(error)
    }
  }

  return <Sent, Reply>(
    request: Sent,
    send: (request: Sent) => Promise<Reply>,
    looksLikeIt: (bill: Bill, sent: Sent) => boolean = () => true,
  ): Promise<Outcome<Sent, Reply, Bill>> => {
    const key = [place, of, tradeStored.userid.get(), tradeStored.clientid.get()].join()
    const text = JSON.stringify(request)
    const other = running.get(key)
    const mine = {} as Attempt

    function findPending(bills: Bill[]) {
      const { request: sent, listed = [] } = mine.pending ?? {}
      const found =
        mine.pending && bills.find((bill) => !listed.includes(bill.billNo) && looksLikeIt(bill, sent as Sent))
      if (found) keep(key)
      return found && { found, sent: sent as Sent, isAsSent: JSON.stringify(sent) === text }
    }

    async function attempt(): Promise<Outcome<Sent, Reply, Bill>> {
      await other?.ended
      mine.pending = other?.pending ?? tradeStored.unanswered.get()?.[key]
      const before = await listIfAllowed(!!mine.pending)
      if (!before) return { reply: await warnIfLost(send(request), place) }
      const earlier = findPending(before)
      if (earlier) return earlier

      mine.pending = { request: JSON.parse(text), listed: before.map(({ billNo }) => billNo) }
      keep(key, mine.pending)
      try {
        const reply = await send(request)
        keep(key)
        return { reply }
      } catch (error) {
        if (!(error instanceof TransportFailure)) {
          keep(key)
          throw error
        }
        const arrived = findPending(await warnIfLost(listBills(), place))
        if (arrived) return arrived
        throw error
      }
    }

    const outcome = attempt()
    const end = () => running.get(key) === mine && running.delete(key)
    mine.ended = outcome.then(end, end)
    running.set(key, mine)
    return outcome
  }
}
