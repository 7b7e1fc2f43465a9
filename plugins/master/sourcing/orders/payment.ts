import { parseJson } from '@shared/helpers/records'
import { nativeBridge } from '@shared/host/nativeBridge'
import type { Order, PreparedPayment } from '../records'

interface PayMethod {
  payType: number
  label: '支付宝' | '微信'
  /** The order's field that offers it. */
  flag: 'flagAliPay' | 'flagWxPay'
  viaAggregator: boolean
  /** The host's word for a payment made. */
  success: string
  start(payment: PreparedPayment, order: Order): Promise<unknown>
}

const METHODS: PayMethod[] = [
  {
    payType: 4,
    label: '支付宝',
    flag: 'flagAliPay',
    viaAggregator: true,
    success: 'success',
    start: ({ payinfo }) => nativeBridge.TlAliPay(payinfo),
  },
  {
    payType: 3,
    label: '微信',
    flag: 'flagWxPay',
    viaAggregator: true,
    success: 'success',
    start: ({ wxId }, { billNo }) => nativeBridge.TlWeiXinPay(`pages/index/index?no=${billNo}`, wxId),
  },
  {
    payType: 5,
    label: '支付宝',
    flag: 'flagAliPay',
    viaAggregator: false,
    success: 'success',
    start: ({ payinfo }) => nativeBridge.AliPay(payinfo),
  },
  {
    payType: 2,
    label: '微信',
    flag: 'flagWxPay',
    viaAggregator: false,
    success: '0',
    start: ({ payinfo }) => nativeBridge.WechatPay(parseJson(payinfo)),
  },
]

export const methodsOf = (order: Order) =>
  METHODS.filter(({ flag, viaAggregator }) => String(order[flag]) === (viaAggregator ? '1' : '2'))

/** True when the host says that it was paid, which is no proof. One prepared for the other channel is not started. */
export const payThroughHost = async (method: PayMethod, payment: PreparedPayment, order: Order) =>
  method.viaAggregator === (String(payment.flagTl) === '1') &&
  String(await method.start(payment, order)) === method.success
