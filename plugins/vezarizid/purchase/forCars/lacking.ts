import { sameId } from '@shared/helpers/records'
import type { Part } from '@shop/pricing/records'
import { asQuantity, figure } from '@shop/pricing/rounding'

type Goods = Pick<Part, 'PartID' | 'Unit' | 'Amount'>

/**
 * Tells of each offered line whether the bill still lacks it, which is when it comes ticked. The server offers what a bill
 * has taken again, until the goods have moved. A line of the bill stands for as many offered ones of the same part as make
 * up its quantity, since they may have come in several deliveries.
 */
export function lacking(bill: Goods[] = []) {
  const left = bill.map(({ PartID, Unit, Amount }) => ({ PartID, Unit, amount: figure(Amount) }))
  const found = new Map<string, boolean>()
  return ({ ID, PartID, Unit, Amount }: Goods & { ID: string }) => {
    if (!found.has(ID)) {
      const line = left.find(({ amount, ...goods }) => amount > 0 && sameId(goods.PartID, PartID))
      if (line) line.amount = line.Unit === Unit ? asQuantity(line.amount - figure(Amount)) : 0
      found.set(ID, !line)
    }
    return found.get(ID)!
  }
}
