import { Overtaken, reportUnexpected, TransportFailure } from '@shared/server/failure'
import { warnIfLost } from '@shared/ui/lostAnswer'
import type { UnansweredRequest } from '../records'
import { tradeStored } from '../stored'

/** For an order that was found, but is not what the user has chosen since. */
export const EARLIER_ORDER = '上次提交的订单已生成，本次未下单，请核对'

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
 * Colleagues make bills too, so `isMadeBy` has to compare all that was sent: whom, which goods, how many, how much.
 *
 * What the request rests on may have changed since the user saw it: `isAsSeen` looks, and shows what is new. It runs before
 * the request counts as sent, so a failure there leaves nothing unknown.
 *
 * When the server refuses to list the bills, the request is sent all the same. Should its answer be lost, the user is told
 * to look for the bill at the `place`.
 */
export function sendOnce<Bill extends { billNo: string }, Sent>(
  place: string,
  listBills: () => Promise<Bill[]>,
  isMadeBy: (sent: Sent, bill: Bill) => boolean | Promise<boolean>,
  of = '',
) {
  async function listIfAllowed(isNeeded: boolean) {
    try {
      return await listBills()
    } catch (error) {
      const isAnswered = !(error instanceof TransportFailure) || error.status
      if (isNeeded || !isAnswered) throw error
      reportUnexpected(error)
    }
  }

  /** A bill that cannot be read, since a colleague has cancelled it, must not stop all that follow. */
  async function isOwn(sent: Sent, bill: Bill) {
    try {
      return await isMadeBy(sent, bill)
    } catch (error) {
      if (error instanceof TransportFailure) throw error
      reportUnexpected(error)
    }
  }

  return <Reply>(
    request: Sent,
    send: (request: Sent) => Promise<Reply>,
    isAsSeen: () => boolean | Promise<boolean> = () => true,
  ): Promise<Outcome<Sent, Reply, Bill>> => {
    const key = [place, of, tradeStored.userid.get(), tradeStored.clientid.get()].join()
    const text = JSON.stringify(request)
    const other = running.get(key)
    const mine = {} as Attempt

    async function findPending(bills: Bill[]) {
      if (!mine.pending) return
      const { listed } = mine.pending
      const sent = mine.pending.request as Sent
      for (const found of bills.filter(({ billNo }) => !listed.includes(billNo))) {
        if (!(await isOwn(sent, found))) continue
        keep(key)
        return { found, sent, isAsSent: JSON.stringify(sent) === text }
      }
    }

    async function attempt(): Promise<Outcome<Sent, Reply, Bill>> {
      await other?.ended
      mine.pending = other?.pending ?? tradeStored.unanswered.get()?.[key]
      const before = await listIfAllowed(!!mine.pending)
      const earlier = before && (await findPending(before))
      if (earlier) return earlier
      if (!(await isAsSeen())) throw new Overtaken()
      if (!before) return { reply: await warnIfLost(send(request), place) }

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
        const arrived = await warnIfLost(listBills().then(findPending), place)
        if (arrived) return arrived
        // A slow server may make the bill after this look, and a second tap would then make another.
        if (error.timedOut) await warnIfLost(Promise.reject(error), place)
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
