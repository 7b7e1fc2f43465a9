// What the warehouse's bills share: lines that draw on a line of another bill, and who may list a bill.
import { type Fields, refuse } from '../../../core/http'
import { baseAmount, type Bill, billById, billList, goodsOf, inUnitOf, isSettled, type Kind, sum } from '../books'
import type { Caller } from '../server'

export function sourceOf({ OpBillID, OpDetailID }: Fields) {
  const bill = billById(OpBillID)
  return bill && isSettled(bill) ? goodsOf(bill).find(({ ID }) => ID === OpDetailID) : undefined
}

/** `leftOf` gives the base quantity that is still open of a source line. */
export function refuseOverdrawn(bill: Bill, leftOf: (source: Fields) => number) {
  for (const line of goodsOf(bill)) {
    const source = sourceOf(line) ?? refuse(`商品【${line.PartName}】不在已结算的源单中`)
    const taken = sum(goodsOf(bill), (one) => one.OpDetailID === source.ID && Math.abs(baseAmount(one)), 6)
    if (taken > leftOf(source))
      refuse(`商品【${line.PartName}】的数量不能大于源单剩余数量 ${inUnitOf(line, leftOf(source))}`)
  }
}

/** A company sees its own settled bills, those of its branches, and the transfers that name it. */
export const settledList =
  (kind: Kind) =>
  (query: Fields, { person: { EntInnerCode } }: Caller) =>
    billList(() =>
      kind
        .settled()
        .filter(({ master }) => master.EntInnerCode.startsWith(EntInnerCode) || master.ClientID === EntInnerCode),
    )(query)
