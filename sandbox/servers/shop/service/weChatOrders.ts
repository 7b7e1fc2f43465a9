// What customers have ordered in the head office's WeChat shop.
import type { Fields } from '../../../core/http'
import { listPage } from '../../../core/listQuery'
import { daysAgo } from '../../../core/time'
import { bills, goodsLine, goodsOf, ofCar, sum } from '../books'
import { shopActions } from '../server'

/**
 * Has no `PartID`, and that absence is what makes `order` set `IsServer` to 1.
 */
const service = (goods_title: string, real_price: number) => ({ goods_title, real_price })

function goods(id: string, real_price: number) {
  const { PartID, PartName, PartCode } = goodsLine(id, 1)
  return { goods_title: PartName, real_price, PartID, PartName, PartCode }
}

/** `kind` 0 is delivered in the workshop, 2 over the counter. */
function order(number: number, kind: 0 | 2, plate: string, lines: Fields[]) {
  // Every id derives from the order's number and the line's position, so it is the same on each
  // call: the second line of order 2 is `wx-line-202`, with goods code G202.
  const { ClientName, ClientMobile } = ofCar(plate)
  const key = { order_id: `wx-order-${number}`, order_no: `WX8800${number}` }
  const details = lines.map((line, index) => {
    const id = `${number}0${index + 1}`
    return { ...line, ...key, id: `wx-line-${id}`, goods_id: `wx-goods-${id}`, goods_code: `G${id}`, quantity: 1 }
  })
  // `IsServer` goes by the first line alone, so an order needs at least one line and should not
  // mix services with goods. Quantities are all 1, so the plain sum of prices is the total: 99 +
  // 128 = 227 for order 1.
  return {
    ...key,
    kind,
    ID: key.order_id,
    WxBillNo: `4200001${number}`,
    BillDate: daysAgo(0, '00:00:00'),
    BillMoneySum: sum(lines, (line) => line.real_price),
    WeChatName: ClientName,
    Mobile: ClientMobile,
    IsServer: Number(!lines[0]!.PartID),
    details,
  }
}

/**
 * Built anew on each call, so the orders are dated today however long the server has been running.
 */
const orders = () => [
  order(1, 0, '浙A4B390', [service('小保养特惠', 99), service('空调清洗', 128)]),
  order(2, 0, '浙F0D847', [goods('part-45', 499), goods('part-12', 9.9)]),
  order(3, 2, '浙A5G113', [goods('part-1', 268)]),
]

/**
 * Delivery is not stored on the order. It follows from a bill whose master or one of whose goods
 * lines names the order in `OpBillID`.
 */
const isDelivered = ({ order_id }: Fields) =>
  bills.some((bill) => [bill.master, ...goodsOf(bill)].some(({ OpBillID }) => OpBillID === order_id))

shopActions({
  // `strwhere7` picks the kind. Delivered orders are dropped before the paging, so they take up no
  // room on a page.
  WGV04001: ({ strwhere1, strwhere2, strwhere3, strwhere4, strwhere7, strwhere10 = '' }) =>
    listPage(
      orders().filter((one) => one.kind === Number(strwhere7) && !isDelivered(one)),
      {
        pageSize: strwhere1,
        pageIndex: strwhere2,
        param: [
          { f: 'BillDate', o: '>=', v: strwhere3 },
          { f: 'BillDate', o: '<=', v: strwhere4 },
          { f: 'order_no,Mobile', o: '%_%', v: strwhere10 },
        ],
      },
    ),
})
