import { reportUnexpected } from '@shared/server/failure'
import { warnIfLost } from '@shared/ui/lostAnswer'
import { toast } from '@shared/ui/toast'
import { written } from '../../core/server/writes'
import { purchasesName } from '../../core/session/company'
import { xbjApi } from '../../sourcing/xbjApi'
import type { OrderRequest } from '../records'
import { cartApi } from './cartApi'

async function emptyFromCart({ goodsList }: OrderRequest) {
  const ids = goodsList.flatMap(({ id }) => id ?? []).join()
  if (ids) await cartApi.deleteXbjCartBatch({ ids })
  toast.succeed('下单成功')
}

/** Makes an order for each supplier. Resolves with the one to pay now; with nothing when the order list comes next. */
export async function placeOrder(order: OrderRequest) {
  const { data } = await warnIfLost(written(xbjApi.addXbjOrderDirect(order)), purchasesName())
  emptyFromCart(order).catch(reportUnexpected)
  const [billNo, ...others] = String(data).split(',')
  if (others.length) return
  // The order stands whatever becomes of this, so a failure must not leave the user before the button.
  const made = await xbjApi.getXbjOrder({ billNo }).catch(reportUnexpected)
  return String(made?.data?.payShow) === '0' ? undefined : made?.data
}
