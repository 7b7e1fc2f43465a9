import { Refusal, reportUncaught, reportUnexpected, untold } from '@shared/server/failure'
import { toast } from '@shared/ui/toast'
import { created } from '../../core/server/writes'
import { xbjApi } from '../../sourcing/xbjApi'
import type { OrderRequest } from '../records'
import { cartApi } from './cartApi'

async function emptyFromCart({ goodsList }: OrderRequest) {
  const ids = goodsList.flatMap(({ id }) => id ?? []).join()
  if (ids) await cartApi.deleteXbjCartBatch({ ids })
  toast.succeed('下单成功')
}

/** Makes one order for each supplier. Resolves with the one to pay now; with nothing when the order list comes next. */
export async function placeOrder(order: OrderRequest) {
  const { data, msg } = await created(xbjApi.addXbjOrderDirect(order), '“我的订单”')
  if (!data) throw untold(new Refusal(msg || '下单失败'))
  emptyFromCart(order).catch(reportUncaught)

  const [billNo, ...others] = String(data).split(',').filter(Boolean)
  if (others.length) return
  // The order stands whatever becomes of this, so a failure must not leave the user before the button.
  const made = await xbjApi.getXbjOrder({ billNo: billNo! }).catch(reportUnexpected)
  return String(made?.data?.payShow) === '0' ? undefined : made?.data
}
