import { sameId } from '@shared/helpers/records'

type Goods = Record<'ID' | 'PartID', string>

/**
 * Tells of each offered line whether the bill still lacks it, which is when it comes ticked. The server offers what a bill
 * has taken again, until the goods have moved. A line of the bill stands for one offered line of the same part.
 */
export function lacking(bill: Pick<Goods, 'PartID'>[] = []) {
  const left = [...bill]
  const found = new Map<string, boolean>()
  return ({ ID, PartID }: Goods) => {
    if (!found.has(ID)) {
      const place = left.findIndex((line) => sameId(line.PartID, PartID))
      if (place >= 0) left.splice(place, 1)
      found.set(ID, place < 0)
    }
    return found.get(ID)!
  }
}
