import { parseJson } from '@shared/helpers/records'
import { nativeBridge } from '@shared/host/nativeBridge'
import { tradeStored } from '../../core/stored'
import type { Order, PreparedPayment } from '../records'
import { xbjApi } from '../xbjApi'

interface PayMethod {
  payType: number
  label: '支付宝' | '微信'
  viaAggregator: boolean
  /** The host's word for a payment made. */
  success: string
  start(payment: PreparedPayment, order: Order): Promise<unknown>
}

const METHODS: PayMethod[] = [
  {
    payType: 4,
    label: '支付宝',
    viaAggregator: true,
    success: 'success',
    start: ({ payinfo }) => nativeBridge.TlAliPay(payinfo),
  },
  {
    payType: 3,
    label: '微信',
    viaAggregator: true,
    success: 'success',
    start: ({ wxId }, { billNo }) => nativeBridge.TlWeiXinPay(`pages/index/index?no=${billNo}`, wxId),
  },
  {
    payType: 5,
    label: '支付宝',
    viaAggregator: false,
    success: 'success',
    start: ({ payinfo }) => nativeBridge.AliPay(payinfo),
  },
  {
    payType: 2,
    label: '微信',
    viaAggregator: false,
    success: '0',
    start: ({ payinfo }) => nativeBridge.WechatPay(parseJson(payinfo)),
  },
]

export const methodsOf = ({ flagAliPay, flagWxPay }: Order) =>
  METHODS.filter(
    ({ label, viaAggregator }) => String(label === '微信' ? flagWxPay : flagAliPay) === (viaAggregator ? '1' : '2'),
  )

/** True when the host says that it was paid, which is no proof. A payment prepared for the other channel is not started. */
export const payThroughHost = async (method: PayMethod, payment: PreparedPayment, order: Order) =>
  method.viaAggregator === (String(payment.flagTl) === '1') &&
  String(await method.start(payment, order)) === method.success

/** How many payments are remembered. Those of older orders have long been heard of. */
const MOST = 50

const prepared = () => tradeStored.preparedPayments.get() ?? []

export function notePrepared({ billNo }: Order, { flagTl = '' }: PreparedPayment) {
  const others = prepared().filter((one) => one.billNo !== billNo || one.flagTl !== flagTl)
  tradeStored.preparedPayments.set([{ billNo, flagTl }, ...others].slice(0, MOST))
}

const saysPaid = (checked: unknown) => !!checked && checked !== '0'

/** Asks after the payments that were prepared for the order, be it before the app was closed or another order paid. */
export async function wentThrough({ billNo }: Order) {
  const replies = await Promise.all(prepared().flatMap((one) => (one.billNo === billNo ? xbjApi.checkPay(one) : [])))
  return replies.some(({ data }) => saysPaid(data))
}
