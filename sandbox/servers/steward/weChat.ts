/*
 * Answers what the WeChat pages ask: balances, orders and their details, bookings, write-offs at
 * the counter and a steward's invitation code. The relay actions at the end lead to the helpers
 * above them, and ofRegular() gives its sample rows to a single openid. Orders are shared state: a
 * write-off changes the status that the order list then shows. Coupons are written off through the
 * coupons module, after the same check of the caller as for orders.
 */
import { toString as drawCode } from 'qrcode'
import { Content, type Fields, refuse, route } from '../../core/http'
import { daysAgo } from '../../core/time'
import { collection } from '../../core/world'
import { relayActions, RelayReply } from '../relay'
import { HEAD_OFFICE, people } from '../shop/people'
import { stewardWith } from './carOwners'
import { writeOffCoupon } from './coupons'

/** Only this car owner has been active on WeChat. */
const ofRegular = <Row>(openid: unknown, rows: Row[]) => (openid === 'wx-zhangwei' ? rows : [])

/**
 * The sign of the amount moves into optype: -200 becomes opNum '200' with optype 2, and 680
 * becomes '680' with optype 1.
 */
const movement = (note: string, days: number, amount: number) => ({
  note,
  validitytime: daysAgo(days, '15:20:00'),
  opNum: String(Math.abs(amount)),
  optype: amount < 0 ? 2 : 1,
})

/**
 * Signed amounts by kind of account. The balances are summed from these rows, so a row added here
 * changes the balance and the detail list together.
 */
const MOVEMENTS: Record<string, [note: string, days: number, amount: number][]> = {
  积分: [
    ['兑换玻璃水', 9, -200],
    ['到店保养赠送', 30, 680],
    ['关注公众号', 200, 100],
  ],
  红包: [
    ['商城订单抵扣', 4, -5],
    ['分享活动奖励', 21, 17.5],
  ],
}

/**
 * For the regular owner 积分 gives -200 + 680 + 100 = 580 and 红包 gives -5 + 17.5 = 12.5; others get
 * 0. The kind must be a key of MOVEMENTS.
 */
const balance = (openid: unknown, kind: string) =>
  ofRegular(openid, MOVEMENTS[kind]!).reduce((sum, [, , amount]) => sum + amount, 0)

/**
 * The two order states that writeOffOrder() works with.
 */
const [PAID, WRITTEN_OFF] = [2, 3]

const orders = collection(() => [
  { order_no: 'FW1001', huodongtype: '智能服务', add_time: daysAgo(1, '20:05:00'), status: PAID },
  { order_no: 'SC1002', huodongtype: '限时抢购', add_time: daysAgo(4, '12:41:00'), status: 4 },
  { order_no: 'JF1003', huodongtype: '积分商品', add_time: daysAgo(9, '09:12:00'), status: 1 },
])

/**
 * Refuses an unknown number, so the detail builders below stop there too, even though they take
 * only the date from the order.
 */
const orderWith = (no: unknown) => orders.find(({ order_no }) => order_no === no) ?? refuse('订单不存在')

/**
 * The figures belong together: the lines make 60 + 108 = 168, and less the 10 of JiFen that leaves
 * the OrderAmount of 158. Change one and the others have to follow.
 */
const serviceOrder = (no: unknown, PoIMGUrl: string) => ({
  LinkMen: '张伟',
  Phone: '13905710001',
  CarNO: '浙A8K21F',
  CarInfo: '大众 朗逸 1.6L 2021',
  MenName: HEAD_OFFICE.EntName,
  Addtime: orderWith(no).add_time,
  OrderAmount: 158,
  HongBaoDK: 0,
  JiFen: 10,
  listPackageOrderDetail: [
    { PoName: '精致洗车', PoPrice: 60, PoIMGUrl },
    { PoName: '空调系统清洗', PoPrice: 108, PoIMGUrl: '' },
  ],
})

/**
 * The freight is added before HongBao is taken off: 139 + 8 gives an order_amount of 147, and less
 * 5 a real_amount of 142.
 */
function goodsOrder(no: unknown, pic: string, goods_title: string, real_price: number, express_fee = 0, HongBao = 0) {
  const order_amount = real_price + express_fee
  return {
    accept_name: '张伟',
    address: '杭州市滨江区春晓路 128 号',
    add_time: orderWith(no).add_time,
    order_amount,
    express_fee,
    HongBao,
    Jifen: 0,
    real_amount: order_amount - HongBao,
    order_goods: [{ pic, goods_title, quantity: 1, point: express_fee, real_price }],
  }
}

/**
 * The kind comes from the request, not from the stored order. Any kind other than the two named
 * gets the last goods order.
 */
function orderDetail({ param1: no, param2: kind }: Fields, origin: string) {
  const picture = `${origin}/wechat/goods.svg`
  if (kind === '智能服务') return serviceOrder(no, picture)
  return kind === '积分商品'
    ? goodsOrder(no, picture, '玻璃水 2L', 200)
    : goodsOrder(no, picture, '车载充气泵', 139, 8, 5)
}

/**
 * An empty openid is refused by itself, because it could otherwise equal the missing OpenID of a
 * person who has none bound.
 */
function requireBinding(openid: unknown) {
  if (!openid || !people.some(({ OpenID }) => OpenID === openid)) refuse('该微信号没有核销权限')
}

/**
 * Works once per order: the status goes from 2 to 3, and the check then fails for the next
 * attempt. Of the sample orders only FW1001 qualifies.
 */
function writeOffOrder(no: unknown) {
  const order = orderWith(no)
  if (order.huodongtype !== '智能服务' || order.status !== PAID) refuse('该订单已核销或不可核销')
  order.status = WRITTEN_OFF
}

// Draws the steward's id as a QR code. The address is the one that invitation() hands out, so path
// and parameter name must stay the same in both.
route(
  '/wechat/invitation.svg',
  async ({ query }) => new Content('image/svg+xml', await drawCode(query.steward!, { type: 'svg', margin: 1 })),
)

/**
 * The picture's address travels in ErrMsg, though nothing went wrong.
 */
function invitation(stewardId: string, origin: string) {
  if (!stewardWith(stewardId)) refuse('该操作员不是客户管家')
  return new RelayReply({ ErrMsg: `${origin}/wechat/invitation.svg?steward=${stewardId}` })
}

relayActions({
  sel_account: ({ openid }) => ({ Hongbao: balance(openid, '红包'), totalcredit: balance(openid, '积分') }),
  integral_detail: ({ openid, param1 }) => ofRegular(openid, MOVEMENTS[param1] ?? []).map((row) => movement(...row)),
  send_yuyue: ({ openid }) =>
    ofRegular(openid, [
      {
        No: 'YY1001',
        Yy_type: '保养',
        State: 2,
        Add_Date: daysAgo(1, '20:10:00'),
        YY_date: daysAgo(-2, '09:30'),
        MenDian: HEAD_OFFICE.EntName,
        Note: '小保养，检查冷启动抖动',
      },
    ]),

  // Pages count from 1 and hold ten rows: page 2 takes rows 10 to 19. totalCount covers the whole
  // list, not the page.
  mall_orderlist({ openid, param2: page }) {
    const own = ofRegular(openid, orders)
    return new RelayReply({ MsgData: own.slice((page - 1) * 10, page * 10), totalCount: own.length })
  },
  mall_order_detail: orderDetail,

  // Checks the right to write off without changing anything.
  validate_cancel: ({ param1 }) => requireBinding(param1),
  // Tells neither what the services are called nor what was taken off.
  get_znfw_bycode({ param1 }) {
    // Here the picture is a bare file name, whereas orderDetail() passes a full address.
    const { HongBaoDK, JiFen, listPackageOrderDetail: lines, ...order } = serviceOrder(param1, 'goods.svg')
    return { ...order, listPackageOrderDetail: lines.map(({ PoPrice, PoIMGUrl }) => ({ PoPrice, PoIMGUrl })) }
  },
  verification_code({ openid, param1: kind, param2: code }) {
    // Comes before both kinds of write-off, so a refused caller leaves coupon and order as they
    // were.
    requireBinding(openid)
    return kind === 'coupon' ? writeOffCoupon(code) : writeOffOrder(code)
  },

  get_CustomerService_QrCode: ({ param1 }, origin) => invitation(param1, origin),
  // The same invitation under a second action name, with the steward's id in another field.
  1038: ({ StrWhere1 }, origin) => invitation(StrWhere1, origin),
})
