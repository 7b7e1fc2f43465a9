/*
 * Turns a customer's online orders and reservations into what their screens show: a state with its
 * colour, the detail screen to open and the loaded order. States arrive as numbers counted from 1
 * and are looked up by position in the tables.
 */
import { useLoad } from '@shared/helpers/async'
import { dayOf } from '@shared/helpers/date'
import { useScreen } from '@shared/screens'
import type { OnlineOrder, Reservation } from '@shared/steward/records'
import { neededIn, weiXinSupportApi } from '@shared/steward/weiXinSupportApi'
import { chatScreens } from '../routes'

/**
 * An empty part is dropped together with its slash.
 */
export const kindAndDay = (kind: string, time: string) => [kind, dayOf(time)].filter(Boolean).join('/')

// The colours of a state's badge.
const [WAITING, UNDER_WAY, VOID, DONE] = [2, 3, 5, 6]

/** By kind of order: the names of the states 1, 2, 3 and so on, with their colours. */
const STATES: Record<string, Record<string, number>> = {
  积分商城: { 生成订单: WAITING, 确认订单: UNDER_WAY, 完成订单: DONE, 取消订单: VOID, 作废订单: VOID },
  智能服务: { 未支付: WAITING, 已支付: UNDER_WAY, 已核销: DONE, 已评价: DONE, 车主取消: VOID, 后台取消: VOID },
}
/**
 * For kinds of order without a table of their own. The order of the entries is their numbering, so
 * inserting one in the middle shifts all that follow.
 */
const OTHER_STATES = {
  已完成: DONE,
  待支付: WAITING,
  待发货: WAITING,
  待收货: UNDER_WAY,
  待评价: WAITING,
  已取消: VOID,
  已退货: VOID,
  待退货: WAITING,
  待预约: WAITING,
  已预约: UNDER_WAY,
}
const RESERVATION_STATES = { 未受理: WAITING, 已受理: UNDER_WAY, 取消预约: VOID, 已完成: DONE }

function badge(states: Record<string, number>, number: number) {
  // For 智能服务, number 2 takes index 1: 已支付 with colour 3. A number outside the table, such as 0,
  // gives `undefined` for both.
  const [status, color] = Object.entries(states)[number - 1] ?? []
  return { status, color }
}

export const stateOf = ({ huodongtype, status }: OnlineOrder) => badge(STATES[huodongtype] ?? OTHER_STATES, status)
export const reservationStateOf = ({ State }: Reservation) => badge(RESERVATION_STATES, State)

const DETAILS: Record<string, typeof chatScreens.mallOrder> = {
  积分商品: chatScreens.pointsOrder,
  智能服务: chatScreens.serviceOrder,
}
/**
 * Kinds not listed open the mall order.
 */
export const detailOf = ({ huodongtype }: OnlineOrder) => DETAILS[huodongtype] ?? chatScreens.mallOrder

/** The order that this screen was opened for. */
export function useOrder(kind: '商城订单' | '积分商品' | '智能服务') {
  const { no = '', openid = '' } = useScreen(chatScreens.mallOrder).query
  return useLoad(async () => neededIn(await weiXinSupportApi.getMallOrderDetail({ param1: no, param2: kind, openid })))
}
