import { sameId } from '@shared/helpers/records'
import { existing, Refusal, reportUnexpected, untold } from '@shared/server/failure'
import { toast } from '@shared/ui/toast'
import { holds, isOrderOf } from '../../core/server/alike'
import { NEWEST, recordsOf } from '../../core/server/paging'
import { EARLIER_ORDER, sendOnce } from '../../core/server/sendOnce'
import { written } from '../../core/server/writes'
import { purchasesName } from '../../core/session/company'
import type { Order } from '../../sourcing/records'
import { xbjApi } from '../../sourcing/xbjApi'
import type { OrderRequest } from '../records'
import { cartApi } from './cartApi'
import { bySupplier } from './order'

async function emptyFromCart({ goodsList }: OrderRequest) {
  const ids = goodsList.flatMap(({ id }) => id ?? []).join()
  if (ids) await cartApi.deleteXbjCartBatch({ ids })
}

/** The cart is the whole company's: a colleague may have ordered the same lines, or changed how many. */
async function isCartAsSeen({ goodsList }: OrderRequest) {
  const chosen = goodsList.filter(({ id }) => id)
  if (!chosen.length) return true
  const lines = (await cartApi.getXbjCart()).data?.flatMap((group) => group.goodsList ?? []) ?? []
  return chosen.every(({ id, goodsAmount, goodsQuotePrice }) =>
    lines.some((line) => holds(line, { id, goodsAmount, goodsQuotePrice })),
  )
}

const newestOrders = async () => recordsOf(await xbjApi.getXbjOrderList({ ...NEWEST, staus: '', queryKey: '' }))

async function isMadeBy({ goodsList }: OrderRequest, row: Order) {
  const asked = goodsList.map(({ supplierCompanyId: dealer, goodsId, goodsAmount: num, goodsQuotePrice: price }) => {
    return { dealer, line: { goodsId, num, price } }
  })
  return isOrderOf(asked, row) && isOrderOf(asked, existing((await xbjApi.getXbjOrder({ billNo: row.billNo })).data))
}

const shareGoods = ({ goodsList }: OrderRequest, other: OrderRequest) =>
  goodsList.some(({ goodsId }) => other.goodsList.some((line) => sameId(line.goodsId, goodsId)))

/** For one checkout, which makes an order for each supplier. `showCart` runs when its lines have changed in the cart. */
export function orderPlacing(showCart: () => unknown) {
  const once = sendOnce(purchasesName(), newestOrders, isMadeBy)
  let isTried = false

  function place(order: OrderRequest) {
    isTried = true
    return written(xbjApi.addXbjOrderDirect(order))
  }

  async function isAsChosen(order: OrderRequest) {
    if (await isCartAsSeen(order)) return true
    toast.info('购物车已变化，请核对')
    await showCart()
    return false
  }

  /** The numbers of the new orders; of several whose answer was lost, only one. The rest as `sendOnce` says it. */
  async function send(order: OrderRequest): Promise<{ numbers: string[]; isAsSent: boolean; sent: OrderRequest }> {
    const { reply, found, isAsSent, sent } = await once(order, place, () => isAsChosen(order))
    // What was found is an earlier checkout's order for other goods, so this one is still to be placed. Both are shown.
    if (found && !isTried && !shareGoods(order, sent)) {
      await emptyFromCart(sent).catch(reportUnexpected)
      const placed = await send(order)
      return { ...placed, numbers: [...placed.numbers, found.billNo] }
    }
    // An earlier checkout's order for the same goods may have been a purchase of its own.
    if (found) return { numbers: [found.billNo], isAsSent: isAsSent && isTried, sent }
    if (!reply.data) throw untold(new Refusal(reply.msg || '下单失败'))
    return { numbers: String(reply.data).split(',').filter(Boolean), isAsSent: true, sent: order }
  }

  /** Resolves with the order to pay now; with nothing when the order list comes next. */
  return async function placeOrder(order: OrderRequest) {
    const { numbers, isAsSent, sent } = await send(order)
    const text = isAsSent ? '下单成功' : EARLIER_ORDER
    emptyFromCart(sent).then(
      () => (isAsSent ? toast.succeed : toast.info)(text),
      (error) => {
        reportUnexpected(error)
        // The order stands. Who takes this for its failure, or finds the goods in the cart, would order them again.
        toast.info(`${text}。已下单的商品仍在购物车中，请删除`)
      },
    )
    const [billNo, ...others] = numbers
    if (!isAsSent || others.length || bySupplier(order.goodsList).length > 1) return
    // The order stands whatever becomes of this, so a failure must not leave the user before the button.
    const made = await xbjApi.getXbjOrder({ billNo: billNo! }).catch(reportUnexpected)
    return String(made?.data?.payShow) === '0' ? undefined : made?.data
  }
}
