import { sameId } from '@shared/helpers/records'

type Facts = Record<string, unknown>

const isSame = (found: unknown, sent: unknown) => {
  const [a, b] = [String(found).trim(), String(sent ?? '').trim()]
  return a === b || (!!a && !!b && Number(a) === Number(b))
}

/**
 * Whether a record of the server holds what was sent to make it. Servers trim texts and write figures in forms of their
 * own; what one leaves out says nothing.
 */
export const holds = (found: object, sent: object) =>
  Object.entries(sent).every(
    ([field, value]) => (found as Facts)[field] == null || isSame((found as Facts)[field], value),
  )

/** The same for lines, in any order. */
export function holdsLines(found: object[] | null | undefined, sent: object[]) {
  if (!found) return true
  const left = [...found]
  const takeTwin = (line: object) => {
    const place = left.findIndex((one) => holds(one, line))
    return place >= 0 && !!left.splice(place, 1)
  }
  return found.length === sent.length && sent.every(takeTwin)
}

/**
 * Whether this order may be one that was placed with what was `asked`: each dealer gets an order of its own. A row of a
 * list lacks most fields of an order, so only the order's whole record tells for certain.
 */
export const isOrderOf = (
  asked: { dealer: unknown; line: object }[],
  order: { xbjBillPartsListVoList?: object[] | null },
) =>
  asked.some(({ dealer }) => {
    const own = asked.filter((one) => sameId(one.dealer, dealer)).map(({ line }) => line)
    return holds(order, { bjCompanyId: dealer }) && holdsLines(order.xbjBillPartsListVoList, own)
  })
