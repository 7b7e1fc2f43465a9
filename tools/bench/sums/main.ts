import { blankPart } from '@shop/pricing/records'
import { Calculation } from '@shop/pricing/serviceSums'
import { reactive } from 'vue'

/** Milliseconds for the sums of a bill as an editor holds it, after it has been summed once. */
function timeSums(lines: number) {
  const Part = Array.from({ length: lines }, () => ({ ...blankPart(), State: 'zifei' as const, TaxInMoney: 12.5 }))
  const bill = reactive({ master: {}, Part })
  Calculation(bill)
  const start = performance.now()
  Calculation(bill)
  return performance.now() - start
}

Object.assign(window, { timeSums })
