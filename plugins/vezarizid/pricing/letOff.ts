import { asMoney, figure, sumOf } from './rounding'

/**
 * What was `letOff` a whole bill, as by a discount or a coupon, has not been paid for its `charges`; nor has what a line below
 * 0 took off. Gives what came in for each of them in turn, so that all add up to the cent. Nothing when all of it was paid.
 */
export function paidShares(charges: unknown[], letOff: number): ((charge: unknown) => number) | undefined {
  const charging = sumOf(charges, (charge) => Math.max(0, figure(charge)))
  const unpaid = letOff - sumOf(charges, (charge) => Math.min(0, figure(charge)))
  if (!(charging > 0 && unpaid > 0)) return undefined
  const share = Math.max(0, 1 - unpaid / charging)
  let [charged, paid] = [0, 0]
  return (charge) => {
    charged += Math.max(0, figure(charge))
    const before = paid
    paid = asMoney(charged * share)
    return asMoney(paid - before)
  }
}
