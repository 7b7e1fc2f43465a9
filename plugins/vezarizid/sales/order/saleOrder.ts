import { textOptions } from '@shared/ui/choosers/option'
import { describeBill } from '@shop/bills/describeBill'
import { SALE_ORDER } from '@shop/core/billTypes'
import { salePrice } from '@shop/pricing/sums'
import { incoming, withBaseAmounts } from '../counter/counterBill'
import { newOrder, type OrderHead, type SaleOrder } from '../records'
import { saleOrderApi } from '../saleApi'

export const saleOrder = describeBill<SaleOrder>({
  type: SALE_ORDER,
  right: 1413,
  blank: newOrder,
  load: saleOrderApi.getSaleOrder,
  incoming,
  sum: salePrice,
  save: ({ flag, master, details, Client }) =>
    saleOrderApi.saveSaleInfo(withBaseAmounts({ flag, master, details, Client })),
  void: saleOrderApi.delSaleInfo,
  settle: saleOrderApi.settleOrder,
})

export const VIEW_ORDERS = 1418

export const PRIORITIES = ['一般', '紧急', '加急'].map((text, level) => ({ text, value: String(level) }))
export const DELIVERY_METHODS = textOptions(['第三方物流', '自提', '送货上门'])

/** By `FlagFinish`, with the badge's colour code. */
export const FINISH_STATES = [
  { text: '未完成', value: '0', color: '1' },
  { text: '已完成', value: '1', color: '6' },
  { text: '强制关闭', value: '2', color: '3' },
]

export const customerOf = ({ ClientName, ClientNameSimple }: OrderHead) =>
  ClientNameSimple ? `${ClientName} | ${ClientNameSimple}` : ClientName
