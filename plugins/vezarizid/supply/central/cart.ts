// The server keeps the cart, and is always told a total.
import { latest } from '@shared/helpers/async'
import { onShown } from '@shared/screens'
import { ref } from 'vue'
import type { GoodsLine } from '../chain/records'
import { centralPurchaseApi, rowsOf } from '../chain/supplyChainApi'

export const readCart = async () => rowsOf(await centralPurchaseApi.getShopList()) ?? []
export const storeAmount = (PartID: string, Amount: number) => centralPurchaseApi.AddGoods({ PartID, Amount })
export const removeFromCart = (goods: { PartID: string }[]) =>
  centralPurchaseApi.DeleteShop({ ids: goods.map(({ PartID }) => PartID).join(',') })

export const breaksPacking = ({ Amount, Multiple }: GoodsLine) => Amount % Number(Multiple) > 0

/** How much of which goods the cart holds. Each showing reads it, save that what is `known` will do for the first. */
export function useCartAmounts(known?: Record<string, number>) {
  const amounts = ref(known)
  const read = latest(readCart)
  onShown(async ({ first }) => {
    if (first && known) return
    amounts.value = Object.fromEntries((await read()).map((line) => [line.PartID, Number(line.Amount)]))
  })

  function setAmount(PartID: string, amount: number) {
    read.cancel()
    amounts.value![PartID] = amount
    return amount ? storeAmount(PartID, amount) : removeFromCart([{ PartID }])
  }

  return { amounts, setAmount }
}
