/*
 * Keeps the shopping carts, one for each organisation and so shared by its people. A stored line
 * has only the goods' id and the amount; shown adds name, price and dealer whenever the cart is
 * listed. Changes look their lines up through cartOf, which confines them to the caller's own
 * cart.
 */
import { refuse } from '../../../core/http'
import { collection, removeWhere } from '../../../core/world'
import { newId } from '../people'
import { type Caller, requireOrganisation, tradeActions } from '../server'
import { goodsOf } from './goods'

const lines = collection<{ id: string; clientId: string; goodsId: string; goodsAmount: number }>()

/**
 * A caller without an organisation simply sees an empty cart; only adding a new line demands one.
 */
const cartOf = ({ organisation }: Caller) => lines.filter(({ clientId }) => clientId === organisation?.id)

/**
 * Takes numbers and numeric text, so '2' gives 2, and refuses 0, negatives and fractions.
 */
export const quantity = (given: unknown) =>
  Number.isInteger(Number(given)) && Number(given) > 0 ? Number(given) : refuse('商品数量不正确')

/** With the goods' price of the moment. */
function shown({ id, goodsId, goodsAmount }: (typeof lines)[number]) {
  const { goodsName, goodsQuality, goodsBrand, goodsOe, goodsQuotePrice, goodsMainPicUrl, companyId, supplierName } =
    goodsOf(goodsId)
  const face = { goodsName, goodsQuality, goodsBrand, goodsOe, goodsQuotePrice, goodsMainPicUrl }
  return { id, goodsId, goodsAmount, ...face, supplierCompanyId: companyId, supplierName }
}

tradeActions({
  'v1/client/xbjCart/selectAll'(_data, caller) {
    const all = cartOf(caller).map(shown)
    // The Map leaves one entry for each dealer, in order of first appearance: lines of dealers A,
    // B, A give group A with two lines, then B.
    return [...new Map(all.map((line) => [line.supplierCompanyId, line.supplierName]))].map(
      ([supplierCompanyId, supplierName]) => ({
        supplierCompanyId,
        supplierName,
        goodsList: all.filter((line) => line.supplierCompanyId === supplierCompanyId),
      }),
    )
  },
  'v1/client/xbjCart/insert'({ goodsId, goodsAmount, supplierCompanyId }, caller) {
    const { id } = goodsOf(goodsId, supplierCompanyId)
    const known = cartOf(caller).find((line) => line.goodsId === id)
    // An article has one line in a cart: 2 there and 3 more make 5. Stock is compared at checkout,
    // not here.
    if (known) known.goodsAmount += quantity(goodsAmount)
    else
      lines.push({
        id: newId('cart'),
        clientId: requireOrganisation(caller).id,
        goodsId: id,
        goodsAmount: quantity(goodsAmount),
      })
  },
  'v1/client/xbjCart/update'({ id, goodsAmount }, caller) {
    const line = cartOf(caller).find((one) => one.id === id) ?? refuse('购物车中没有该商品')
    // Sets the amount instead of adding to it. As 0 is refused, a line leaves the cart through the
    // delete actions.
    line.goodsAmount = quantity(goodsAmount)
  },
  'v1/client/xbjCart/deleteBatch': ({ ids }, caller) =>
    removeWhere(lines, (line) => cartOf(caller).includes(line) && String(ids).split(',').includes(line.id)),
  'v1/client/xbjCart/deleteAll': (_data, caller) => removeWhere(lines, (line) => cartOf(caller).includes(line)),
})
