import { asMoney, figure } from './rounding'

/**
 * What was `letOff` a whole bill, as by a discount or a coupon, has not been paid for its `charges`. Gives what came in for
 * each of them in turn, so that all add up to the cent.
 */
export function paidShares(charges: number, letOff: number): (charge: unknown) => number {
  if (!(charges > 0 && letOff > 0)) return figure
  const share = Math.max(0, 1 - letOff / charges)
  let [charged, paid] = [0, 0]
  return (charge) => {
    charged += Math.max(0, figure(charge))
    const before = paid
    paid = asMoney(charged * share)
    return asMoney(paid - before)
  }
}
