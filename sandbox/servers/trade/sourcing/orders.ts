import type { Order, OrderLine } from '../../../../plugins/master/sourcing/records'
import { command, type Fields, refuse } from '../../../core/http'
import { now } from '../../../core/time'
import { collection, removeWhere } from '../../../core/world'
import { cents } from '../../shop/books/bills'
import { addressOf } from '../mall/addresses'
import { companyOf } from '../mall/companies'
import { putBack } from '../mall/goods'
import { freePackets } from '../mall/packets'
import { newId } from '../people'
import { type Caller, requireOrganisation, tradeActions } from '../server'
import { listed, nextNumber, storeOf } from './bills'
import { notify } from './notices'

interface StoredOrder extends Order {
  /** The buying organisation. */
  clientId: string
  xjBillNo?: string
}

/** Newest first. */
export const orders = collection<StoredOrder>()

type Wish = Partial<StoredOrder> & {
  bjCompanyId: string
  addressId: unknown
  parts: Omit<OrderLine, 'id' | 'money'>[]
}

/** One dealer is paid through the aggregator, the others directly. */
const payChannel = (dealerId: string) => (dealerId === 'store-3' ? '1' : '2')

export function placeOrder(caller: Caller, { parts, addressId, ...given }: Wish): StoredOrder {
  const { id: clientId, clientName } = requireOrganisation(caller)
  const address = addressOf(addressId, caller)
  const lines = parts.map((part) => ({ ...part, id: newId('line'), money: cents(part.price * part.num) }))
  const order: StoredOrder = {
    id: newId('order'),
    clientId,
    companyName: clientName,
    person: caller.user.name,
    bjCompanyName: companyOf(given.bjCompanyId).name,
    billNo: nextNumber('DD'),
    billDate: now(),
    billType: '2',
    staus: 3,
    payStatus: '0',
    payShow: '1',
    flagAliPay: payChannel(given.bjCompanyId),
    flagWxPay: payChannel(given.bjCompanyId),
    addressName: address.name,
    addressMobile: address.mobile,
    addressProvince: address.province,
    addressCity: address.city,
    addressCounty: address.county,
    address: address.address,
    xbjBillPartsListVoList: lines,
    allMoney: cents(lines.reduce((sum, { money }) => sum + money, -Number(given.rpCheapMoney ?? 0))),
    ...given,
  }
  orders.unshift(order)
  return order
}

/** The dealer hears nothing of an order that waits for the buyer's confirmation. */
export const isConfirmed = ({ staus }: Order) => staus !== -1
export function announceOrder(order: Order, buyer: Caller) {
  if (isConfirmed(order)) notify(buyer, order.bjCompanyId, '订单通知', order.billNo)
}

/** Lists tell less of an order than its own record: whose it is, and of what, they say by name alone. */
const rowOf = ({ bjCompanyId, id, xbjBillPartsListVoList: lines, ...row }: StoredOrder) => {
  return { ...row, xbjBillPartsListVoList: lines.map(({ partName, num }) => ({ partName, num })) }
}
const ofInquiry = ({ billNo, billDate, bjCompanyName, carBrand }: StoredOrder) => {
  return { billNo, billDate, bjCompanyName, carBrand }
}

const placedBy = (caller: Caller) => orders.filter(({ clientId }) => clientId === requireOrganisation(caller).id)
const receivedBy = (caller: Caller) =>
  orders.filter((order) => order.bjCompanyId === storeOf(caller).id && isConfirmed(order))

function orderIn(among: StoredOrder[], { billNo, id }: Fields, states?: number[]) {
  const order = among.find((one) => (id ? one.id === id : one.billNo === billNo)) ?? refuse('无法找到该订单')
  return !states || states.includes(order.staus) ? order : refuse('订单状态已变化，请刷新后重试')
}

tradeActions({
  'v1/xbj/bill/selectAll': (query, caller) => listed(placedBy(caller).map(rowOf), query),
  'v1/xbj/bill/selectBjAll': (query, caller) => listed(receivedBy(caller).map(rowOf), query),
  'v1/xbj/bill/selectByXjBillNo': ({ xjBillNo }, caller) =>
    placedBy(caller)
      .filter((one) => one.xjBillNo === xjBillNo)
      .map(ofInquiry),
  'v1/xbj/bill/selectByBillNo': (key, caller) => orderIn([...placedBy(caller), ...receivedBy(caller)], key),

  'v1/xbj/bill/confirmBill': (key, caller) =>
    announceOrder(Object.assign(orderIn(placedBy(caller), key, [-1]), { staus: 3 }), caller),
  'v1/xbj/bill/sendOut'(key, caller) {
    const { clientId, billNo } = Object.assign(orderIn(receivedBy(caller), key, [0, 4]), { staus: 1 })
    notify(caller, clientId, '发货通知', billNo)
  },
  'v1/xbj/bill/takeOver'(key, caller) {
    const { bjCompanyId, billNo } = Object.assign(orderIn(placedBy(caller), key, [1]), { staus: 2 })
    notify(caller, bjCompanyId, '收货提醒', billNo)
  },
  'v1/xbj/bill/revokeBill'(key, caller) {
    const order = orderIn(placedBy(caller), key, [-1, 0, 3])
    removeWhere(orders, (one) => one === order)
    freePackets(order.billNo)
    putBack(order.xbjBillPartsListVoList)
  },

  'v1/xbj/bill/pay'({ id, payType }, caller) {
    const order = orderIn(placedBy(caller), { id }, [3])
    const address = `/sandbox/paid/order?billNo=${order.billNo}&payType=${['2', '3'].includes(payType) ? 'W01' : 'A01'}`
    const payinfo = payType === '2' ? JSON.stringify({ prepayid: address }) : address
    return { flagTl: ['3', '4'].includes(payType) ? '1' : '0', payinfo, wxId: address }
  },
  'v1/xbj/bill/checkPay': (key, caller) => (orderIn(placedBy(caller), key).payStatus === '1' ? '1' : '0'),

  'v1/client/index/getBillNum'(_data, caller) {
    const own = caller.organisation && (caller.organisation.flagType === '1' ? receivedBy(caller) : placedBy(caller))
    const count = (state: number) => own?.filter(({ staus }) => staus === state).length ?? 0
    return { noConfirm: count(-1), noSendOut: count(0), sendOut: count(1), complete: count(2) }
  },
})

// The stand-in host calls this address when its user has paid.
command('/sandbox/paid/order', ({ query: { billNo, payType } }) => {
  const order = orders.find((one) => one.billNo === billNo && one.staus === 3)
  if (order) Object.assign(order, { staus: 4, payStatus: '1', payType, payDate: now(), chnltrxid: String(Date.now()) })
})
