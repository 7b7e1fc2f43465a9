import type { Id } from '../../core/records'
import type { CartGroup, GoodsDetail, GoodsLine, RedPacket } from '../records'

type Priced = Pick<GoodsLine, 'goodsAmount' | 'goodsQuotePrice'>

/** Money is added up in whole ten-thousandths. */
const UNITS = 10_000
const unitsOf = (money: unknown) => Math.round(Number(money) * UNITS)

/** Each line is cut at four decimals. */
const lineUnits = ({ goodsAmount, goodsQuotePrice }: Priced) =>
  Math.floor((goodsAmount * Math.round(Number(goodsQuotePrice) * UNITS * 100)) / 100)

const sumUnits = (lines: Priced[]) => lines.reduce((sum, line) => sum + lineUnits(line), 0)

export const sumOf = (lines: Priced[]) => sumUnits(lines) / UNITS
export const totalOf = (lines: Priced[]) => (Math.round(sumUnits(lines) / 100) / 100).toFixed(2)

export type SupplierLines = Omit<CartGroup, 'goodsList'> & { lines: GoodsLine[] }

/** Each supplier gets an order of its own, so its red packet pays for nobody else's goods. */
export function payable(
  total: string,
  groups: Pick<SupplierLines, 'supplierCompanyId' | 'lines'>[],
  packets: Record<Id, Pick<RedPacket, 'money'> | undefined>,
) {
  const left = groups.reduce((units, { supplierCompanyId, lines }) => {
    const packet = packets[supplierCompanyId]
    return packet ? units - Math.min(unitsOf(packet.money), sumUnits(lines)) : units
  }, unitsOf(total))
  return Math.max(0, left) / UNITS
}

/** In the order in which the suppliers first appear. */
export function bySupplier(lines: GoodsLine[]): SupplierLines[] {
  const groups = new Map<string, SupplierLines>()
  for (const line of lines) {
    const { supplierCompanyId, supplierName } = line
    const group = groups.get(String(supplierCompanyId)) ?? { supplierCompanyId, supplierName, lines: [] }
    group.lines.push(line)
    groups.set(String(supplierCompanyId), group)
  }
  return [...groups.values()]
}

/** Without the goods' `id`, which would be taken for the id of a line in the cart. */
export function onePieceOf(goods: GoodsDetail, goodsQuotePrice = goods.goodsQuotePrice): GoodsLine {
  return {
    goodsId: goods.id,
    goodsName: goods.goodsName,
    goodsQuality: goods.goodsQuality,
    goodsBrand: goods.goodsBrand,
    goodsOe: goods.goodsOe,
    goodsMainPicUrl: goods.goodsMainPicUrl ?? goods.urls?.[0]?.url,
    goodsQuotePrice,
    goodsAmount: 1,
    supplierCompanyId: goods.companyId,
    supplierName: goods.supplierName,
  }
}
