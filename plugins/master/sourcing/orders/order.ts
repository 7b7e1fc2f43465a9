/*
 * Turns an order into labelled facts for display and loads the order that a screen was opened for.
 * `allFacts` collects every row once, and the exported functions drop or add rows for their own
 * view. The keys are the labels themselves, so renaming one changes the text.
 */
import { useLoad } from '@shared/helpers/async'
import { formatDate } from '@shared/helpers/date'
import { useScreen } from '@shared/screens'
import { existing } from '@shared/server/failure'
import { yuanText } from '@shared/ui/figures/money'
import type { Order } from '../records'
import { xbjApi } from '../xbjApi'

/**
 * Compare these for equality, not by size: `toPay` (3) and `paid` (4) are greater than `complete`
 * (2).
 */
export const OrderState = { pending: -1, toShip: 0, shipped: 1, complete: 2, toPay: 3, paid: 4 } as const

export const ORDER_STATES: Record<number, string> = {
  [OrderState.pending]: '待确认',
  [OrderState.toShip]: '待发货',
  [OrderState.toPay]: '待支付',
  [OrderState.paid]: '已支付',
  [OrderState.shipped]: '待收货',
  [OrderState.complete]: '已完成',
}

export const ORDER_TYPES: Record<string, string> = { 1: '询报价订单', 2: '商城订单', 3: '秒杀订单', 4: '团购订单' }
export const PAY_STATES: Record<string, string> = { 0: '未支付', 1: '已支付', 2: '支付失败' }
const PAY_TYPES: Record<string, string> = { W01: '微信', A01: '支付宝' }

/** A state outside `namedStates` stays blank. */
function allFacts(order: Order, namedStates: number[]) {
  const { addressProvince, addressCity, addressCounty, address, expectTime } = order
  return {
    询价企业: order.companyName,
    订单日期: order.billDate,
    订单编号: order.billNo,
    订单状态: namedStates.includes(order.staus) ? ORDER_STATES[order.staus] : '',
    订单类型: ORDER_TYPES[order.billType],
    期望发货日期: expectTime && formatDate(expectTime),
    发票: order.invoiceType,
    是否包含运费: order.freightType,
    开单人: order.person,
    VIN: order.vin,
    车牌号: order.carCode,
    联系人: order.addressName,
    电话: order.addressMobile,
    收货地址: addressProvince && [addressCity, addressCounty, address].join(''),
    备注: order.billRemark,
  }
}

export function orderFacts(order: Order, namedStates: number[]) {
  // Taken out by name only to leave them off; the other rows keep their order.
  const { 联系人, 电话, ...facts } = allFacts(order, namedStates)
  // A missing amount becomes NaN, which is not above 0, so the row is left out.
  return Number(order.rpCheapMoney) > 0 ? { ...facts, 红包优惠金额: yuanText(order.rpCheapMoney) } : facts
}

export function shippingFacts(order: Order) {
  // An order in any other state, such as `toPay`, shows a blank state here.
  const { 订单类型, 开单人, ...facts } = allFacts(order, [OrderState.toShip, OrderState.shipped, OrderState.complete])
  return facts
}

/**
 * The server's value may be a number or a text, so 1 and "1" both count as paid.
 */
export const isPaid = ({ payStatus }: Order) => String(payStatus) === '1'

/**
 * An unknown or missing code gives undefined for its row.
 */
export const paymentState = ({ payType = '', payStatus = '' }: Order) => ({
  支付方式: PAY_TYPES[payType],
  支付状态: PAY_STATES[payStatus],
})

export const paymentFacts = (order: Order) =>
  isPaid(order)
    ? { 订单金额: yuanText(order.allMoney), ...paymentState(order), 支付时间: order.payDate, 支付单号: order.chnltrxid }
    : undefined

/** The order that the screen was opened for. */
export function useOrder(options?: { lazy: boolean }) {
  // The number is read once, when the composable is called.
  const { billNo } = useScreen<{ billNo: string }>().query
  return useLoad(async () => existing((await xbjApi.getXbjOrder({ billNo })).data), options)
}
