/*
 * Decides which screen a tap on a chat card opens, by the card's kind. Work orders and stock
 * transfers lead out to the shop app through `inShop`, while inquiries, quotations and orders open
 * a screen of this app. Where both sides of a chat see the same card, `received` picks the side.
 */
import { type Card, type CardTap, withBill } from '@shared/chat/bubbles/cards'
import { openScreen } from '@shared/screens'
import { toPlugPage } from '../core/launcher'
import { sourcingScreens } from '../sourcing/routes'

/** Opens a screen of the shop app. */
export const inShop = (route: string, query: Record<string, string>) =>
  toPlugPage(`../vezarizid/index.html#${route}?${new URLSearchParams({ VNK: '1c150d7c', ...query })}`)

/**
 * Renames the bill's fields for the address: these routes get `billno`, while 追加 below sends
 * `billNo` and `yuyue` sends `BillNo`. The spelling belongs to the route.
 */
const workOrder = (route: string) => withBill(({ billId: id, billNo: billno }) => inShop(route, { id, billno }))

/**
 * A received `entrequest` opens `/outBill` to act on it; its sender gets `/pleaseBillDetail` to
 * look at it.
 */
const transfer =
  (toReceive: string, toView: string): CardTap =>
  ({ received, billNo }) =>
    received ? inShop(toReceive, { billNo, paramName: 'chatItem' }) : inShop(toView, { billNo })

const { dealerOrder, orderDetail } = sourcingScreens

/** Who is told of an order, by the notice's title. Whoever sent it is the other side. */
const ORDER_SCREENS = new Map([
  ['订单通知', { receiver: dealerOrder, sender: orderDetail }],
  ['收货提醒', { receiver: dealerOrder, sender: orderDetail }],
  ['发货通知', { receiver: orderDetail, sender: dealerOrder }],
])

const TAPS = new Map(
  Object.entries<CardTap>({
    yuyue: ({ billNo: BillNo }) =>
      inShop('/reserveSettle', { BillNo, routerType: 'replace', isSelector: 'true', paramName: 'WXreserve' }),
    lprjinchang: ({ clientName, carCode }) =>
      clientName ? inShop('/CarDetail', { carCode }) : inShop('/addCar', { carCode, paramName: 'chat' }),
    jinchang: workOrder('/majorDiaoDu'),
    paigong_fw: workOrder('/service'),
    paigong_dd: workOrder('/majorDiaoDu'),
    wangong: workOrder('/majorSettleInfo'),
    zhuijia: withBill(({ billId: id, billNo }) => inShop('/ZhuiJiaBill', { id, billNo })),
    entrequest: transfer('/outBill', '/pleaseBillDetail'),
    entMoveOut: transfer('/inBill', '/outBillInfo'),

    // Whoever receives an inquiry quotes; whoever sent it sees the suppliers' quotations.
    xunjia: ({ received, billNo }) =>
      openScreen(received ? sourcingScreens.quoteForm : sourcingScreens.quotingSuppliers, { billNo }),
    // The sides are swapped against `xunjia`: a quotation is received by the one who inquired, so
    // both kinds lead that side to `quotingSuppliers`.
    baojia: ({ received, billNo }) =>
      openScreen(received ? sourcingScreens.quotingSuppliers : sourcingScreens.ownQuotations, { billNo }),
    dingdan({ received, title, billNo }) {
      // A received 发货通知 gives `orderDetail`, a sent one `dealerOrder`. A title that is not in the
      // map gives undefined, and the tap opens nothing.
      const screen = ORDER_SCREENS.get(title)?.[received ? 'receiver' : 'sender']
      return screen && openScreen(screen, { billNo })
    },
  }),
)

/**
 * A kind without an entry is ignored.
 */
export const openCard = (card: Card) => TAPS.get(card.kind)?.(card)
