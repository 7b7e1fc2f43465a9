// Orders of the parts-trading platform and of the shop's WeChat mall, with their ties to local records.
import { randomUUID } from 'node:crypto'
import { type Fields, refuse } from '../../../core/http'
import { listPage } from '../../../core/listQuery'
import { collection, register } from '../../../core/world'
import { bills, cents, isSettled, ofPartner, sum } from '../books'
import { partnerRow } from '../customers/partners'
import { type Caller, shopActions } from '../server'
import { earlierToday, orderedLine, partTie, partyTie } from './outside'

const [PURCHASE, SALE, WECHAT_ORDER] = [10102, 10202, 90201]

type Goods = [name: string, code: string, amount: number, price: number, part?: string]

/**
 * This link is the sole record that an outside order became a local bill. The orders themselves
 * keep no such mark.
 */
const billsFrom = (orderID: string) => bills.filter(({ master }) => master.OpBillID === orderID)

/**
 * An empty `ClientID` means that no local partner is matched yet. Line ids are built from the
 * order's id, as in 'platform-1-2' for the second line of order 1.
 */
function platformOrder(number: number, BillType: number, ClientName: string, goods: Goods[], ClientID = ''): Fields {
  const ID = `platform-${number}`
  // Goods without a fifth element leave `YunPartID` undefined, which `partTie` later turns into
  // empty texts. The first line of order 1 has 2 at 148, so its money is 296.
  const lines = goods.map(([PartName, PartCode, Amount, TaxInPrice, YunPartID], index) => {
    return {
      ID: `${ID}-${index + 1}`,
      PartName,
      PartCode,
      Amount,
      TaxInPrice,
      TaxInMoney: cents(Amount * TaxInPrice),
      YunPartID,
    }
  })
  const car = { CarCode: '浙A8K21F', CarType: '大众 朗逸 1.5L', PersonName: '周丽' }
  return {
    ID,
    BillNo: `PT${510_000 + number}`,
    BillType,
    BillDate: earlierToday(number * 40),
    ClientName,
    ...car,
    YunClientID: ClientID,
    lines,
  }
}

// prettier-ignore
const platformOrders = collection(() => [
  platformOrder(1, PURCHASE, '恒达汽配', [['前制动片', '5Q0698151', 2, 148, 'part-27'], ['机油格', '04E115561H', 10, 19]]),
  platformOrder(2, PURCHASE, '顺通汽配', [['空气格', '04E129620', 4, 30, 'part-20']], 'client-23'),
  platformOrder(3, SALE, '富阳顺达汽修', [['前制动片', '5Q0698151', 1, 236, 'part-27'], ['机油格', '04E115561H', 3, 32]]),
])

const platformOrderOf = (id: unknown) => platformOrders.find(({ ID }) => ID === id) ?? refuse('订单不存在')
/**
 * The prefix keeps the local fields apart from the platform's own: a local `PartCode` arrives as
 * `YunPartCode`, so spreading the result over a line leaves the line's `PartCode` alone.
 */
const asLocal = (tie: Fields) => Object.fromEntries(Object.entries(tie).map(([field, value]) => [`Yun${field}`, value]))

function mallOrder(number: number, NickName: string, WuLiuRecvName: string, goods: Goods[]) {
  const ogoodslist = goods.map(([wxPartName, wxPartCode, RecvAmount, SalePrice]) => {
    return {
      wxgoodsID: `wx-${wxPartCode}`,
      wxPartName,
      wxPartCode,
      RecvAmount,
      SalePrice,
      RecvMoney: cents(RecvAmount * SalePrice),
    }
  })
  const buyer = { NickName, WuLiuRecvName, OpenID: `wx-buyer-${number}`, Mobile: `1360571000${number}` }
  // For the first order this is 2 × 24 + 1 × 69 = 117.
  const BillMoneySum = sum(ogoodslist, (line) => line.RecvMoney)
  return { WxBillID: `wx-mall-${number}`, WxBillNo: `WM${660_000 + number}`, ...buyer, BillMoneySum, ogoodslist }
}

// prettier-ignore
const MALL_ORDERS = [
  mallOrder(1, '山间清风', '许文', [['大众机油滤芯', 'W101', 2, 24], ['大众空气滤芯', 'W102', 1, 69]]),
  mallOrder(2, '娜娜', '李娜', [['大众机油滤芯', 'W101', 2, 24]]),
]

/** Local ids, by open id and by the mall's goods id. */
const mallTies = register(() => ({ 'wx-buyer-2': 'client-2', 'wx-W101': 'part-16' }))

/**
 * The orders are built anew on every call, so a tie that was just set, or a sale that was just
 * settled, shows at once. The constant samples stay unchanged; what users change lives in
 * `mallTies` and in the bills.
 */
const mallOrders = () =>
  MALL_ORDERS.map((order, index) => ({
    ...order,
    ...partyTie(mallTies.get(order.OpenID)),
    BillDate: earlierToday(25 + index * 70),
    WxIsSettlement: Number(billsFrom(order.WxBillID).some(isSettled)),
    ogoodslist: order.ogoodslist.map((line) => ({ ...line, ...partTie(mallTies.get(line.wxgoodsID)) })),
  }))

function saleFrom({ wxBillID }: Fields, caller: Caller) {
  const order = mallOrders().find(({ WxBillID }) => WxBillID === wxBillID) ?? refuse('订单不存在')
  // One mall order gives at most one sale. The refusal names the bill that already exists, and it
  // comes before any lines are made.
  const [made] = billsFrom(wxBillID)
  if (made) refuse(`该订单已生成销售单 ${made.master.BillNo}`)
  // These fields go on the draft's master and on its lines. Once a bill is saved with this
  // `OpBillID`, `billsFrom` finds it, which blocks a second sale and lets the order count as
  // settled.
  const source = { OpBillType: WECHAT_ORDER, OpBillID: wxBillID, OpBillNo: order.WxBillNo }
  return {
    master: { ...ofPartner(order.ClientID), ...source, WuLiuRecvName: order.WuLiuRecvName, WuLiuRecvTel: order.Mobile },
    details: order.ogoodslist.map(({ PartID, RecvAmount, SalePrice }) => {
      // The new id is spread last, so it replaces any id that `orderedLine` brings along.
      return { ...orderedLine(PartID, RecvAmount, SalePrice, caller), ...source, ID: randomUUID() }
    }),
  }
}

shopActions({
  GYL02002: (query) =>
    listPage(
      platformOrders.map(({ lines, ...order }) => {
        // The lines are left out of the list and fetched by GYL02003. `FlagImport` is derived: it
        // becomes 1 as soon as one bill names the order.
        return { ...order, ...asLocal(partyTie(order.YunClientID)), FlagImport: Number(billsFrom(order.ID).length > 0) }
      }),
      query,
    ),
  GYL02003: ({ ID }) =>
    platformOrderOf(ID).lines.map((line: Fields) => ({ ...line, ...asLocal(partTie(line.YunPartID)) })),
  GYL02004({ ID, PartID }) {
    // The search runs over the lines of all orders, which works because a line's id contains its
    // order's id. It yields the stored line itself, so the assignment below changes the order.
    const line = platformOrders.flatMap(({ lines }) => lines).find((one) => one.ID === ID) ?? refuse('订单明细不存在')
    // The id passes through `partTie`, so a given part is looked up before it is stored, while a
    // missing one is stored as an empty text and removes the match.
    line.YunPartID = partTie(PartID).PartID
  },
  GYL02005: ({ ID, ClientID }) => void (platformOrderOf(ID).YunClientID = ofPartner(ClientID).ClientID),
  GYL02007({ ID }, caller) {
    const { YunClientID, lines } = platformOrderOf(ID)
    // This only drafts a bill at the platform's quantities and prices. Nothing is stored here, and
    // the order is not marked.
    const details = lines.map((line: Fields) => orderedLine(line.YunPartID, line.Amount, line.TaxInPrice, caller))
    return { master: partnerRow(YunClientID) ?? refuse('请匹配本地客户'), details }
  },

  WGV02012: (query) => listPage(mallOrders(), query),
  JC06027: ({ openid, clientID }) => void mallTies.set(openid, ofPartner(clientID).ClientID),
  // Buyers and goods share one map. Their keys cannot meet while goods codes do not start with
  // 'buyer-'.
  WGV02013: ({ wxgoodsID, PartID }) => void mallTies.set(wxgoodsID, partTie(PartID).PartID),
  WGV02015: saleFrom,
  // Success has no content: the caller learns that the order is settled from the absence of a
  // refusal.
  WGV02014({ wxOrderBillNo }) {
    if (!mallOrders().some((order) => order.WxBillNo === wxOrderBillNo && order.WxIsSettlement))
      refuse('该订单尚未结算')
  },
})
