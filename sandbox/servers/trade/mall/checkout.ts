/*
 * Places the mall's orders, direct ones and flash sales alike. A flash sale takes two requests:
 * the first hands out a key tied to a running sale, the second spends it and enters the same
 * checkOut with the sale's goods and price. Ordering also changes shared records, lowering the
 * stock of the goods and marking a used packet with its bill.
 */
import type { OrderRequest } from '../../../../plugins/master/mall/records'
import { refuse } from '../../../core/http'
import { register } from '../../../core/world'
import { newId } from '../people'
import { type Caller, tradeActions } from '../server'
import { placeOrder } from '../sourcing/orders'
import { addressOf } from './addresses'
import { quantity } from './cart'
import { flashSaleOf } from './flashSales'
import { goodsOf } from './goods'
import { usablePackets } from './packets'

/** Checks all of it first, then makes one order for each dealer. Gives their numbers. */
function checkOut(request: OrderRequest, caller: Caller, sale?: ReturnType<typeof flashSaleOf>) {
  const { goodsList, rpList, addressId, exceptTime: expectTime, invoiceType, freightType, billRemark } = request
  // Called only for its refusal when the address is not the organisation's own.
  addressOf(addressId, caller)
  if (!goodsList?.length) refuse('请选择商品')

  const lines = goodsList.map((line) => {
    const goods = goodsOf(sale?.goodsId ?? line.goodsId, line.supplierCompanyId)
    const [price, num] = [sale?.seckillPrice ?? goods.goodsQuotePrice, quantity(line.goodsAmount)]
    // The price sent is compared but not used, so a page with an outdated price cannot set what
    // the order costs.
    if (Number(line.goodsQuotePrice) !== price) refuse(`${goods.goodsName}的价格已变化，请重新下单`)
    if (num > goods.goodsAmount) refuse(`${goods.goodsName}库存不足`)
    return { goods, price, num }
  })

  const wishes = [...new Set(lines.map(({ goods }) => goods.companyId))].map((bjCompanyId) => {
    const own = lines.filter(({ goods }) => goods.companyId === bjCompanyId)
    const money = own.reduce((sum, { price, num }) => sum + price * num, 0)
    const wanted = rpList.find(({ companyId }) => companyId === bjCompanyId)
    const usable = usablePackets(caller, bjCompanyId, money).find(({ rpNo }) => rpNo === wanted?.rpNo)
    if (wanted && !usable) refuse('所选红包已不可用')
    // The reduction stops at the sum of the goods: a packet of 20 takes 20 off 150, but only 15
    // off 15.
    return { bjCompanyId, own, packet: usable, rpCheapMoney: Math.min(money, usable?.money ?? 0) }
  })

  // Stock and packets change from here on. A new check belongs above, or a refusal could come
  // after some dealers' orders are placed.
  return wishes.map(({ bjCompanyId, own, packet, rpCheapMoney }) => {
    const parts = own.map(({ goods, price, num }) => {
      goods.goodsAmount -= num
      const { id: goodsId, goodsName: partName, goodsOe: partCode, goodsQuality, goodsMainPicUrl } = goods
      return { goodsId, partName, partCode, expectType: goodsQuality!, goodsMainPicUrl, price, num }
    })
    const terms = { addressId, expectTime, invoiceType, freightType, billRemark }
    const { billNo } = placeOrder(caller, { billType: sale ? '3' : '2', bjCompanyId, parts, rpCheapMoney, ...terms })
    if (packet) packet.newBillNo = billNo
    return billNo
  })
}

/** The flash sale that each unused key is good for. */
const keys = register<string>()

const runningSale = (id: unknown) => (flashSaleOf(id).status === '1' ? flashSaleOf(id) : refuse('秒杀未开始或已结束'))

tradeActions({
  'v1/xbj/bill/insertDirect': (order, caller) => checkOut(order as OrderRequest, caller).join(),
  'v1/client/sk/key/*'(_data, { request }) {
    const key = newId('key')
    // runningSale is evaluated first, so no key is stored for a sale that is not running.
    keys.set(key, runningSale(request.path.split('/').pop()).id)
    return { key }
  },
  'v1/client/sk/seckill/*'(order, caller) {
    const [id, key = ''] = caller.request.path.split('/').slice(-2)
    // An unknown or spent key has no entry and therefore does not equal the id.
    if (keys.get(key) !== id) refuse('请勿重复秒杀')
    // The sale is checked again, as it may have ended since the key was given. The key goes only
    // after checkOut succeeds, so a refused order can be tried again with it.
    checkOut(order as OrderRequest, caller, runningSale(id))
    keys.delete(key)
  },
})
