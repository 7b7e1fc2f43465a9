// Carts, prices and orders: a shop's own, and those that it places for its customers.
import { type Fields, refuse } from '../../core/http'
import { daysAgo, now } from '../../core/time'
import { collection, removeWhere, upsert } from '../../core/world'
import { cents, sum } from '../shop/books/bills'
import type { Person } from '../shop/people'
import { GIFT, goodsOf, PROMOTIONS } from './goods'
import { chainPage, supplyActions, WholeReply } from './server'

/**
 * The ClientID of the sample orders. YW028 shows an order only to a person whose EntInnerCode
 * equals it.
 */
const BRANCH = '001001'

/**
 * EntInnerCode is what an order's ClientID refers to, so saveOrder() can look up the name. Tel is
 * made up only where there is a LinkMan.
 */
const PARTNERS = [
  ['富阳顺达汽修', '方国平', '杭州市富阳区迎宾路 66 号'],
  ['余杭车管家快修', '宋佳', '杭州市余杭区良睦路 1288 号'],
  ['临安青山汽车服务部', '', '杭州市临安区青山湖街道 9 号'],
].map(([ClientName, LinkMan, AcceptAddr], index) => ({
  ID: `partner-${index + 1}`,
  EntInnerCode: `00900${index + 1}`,
  ClientCode: `MD00${index + 1}`,
  Tel: LinkMan && `1370571000${index + 1}`,
  ClientName,
  LinkMan,
  AcceptAddr,
}))

const ADDRESSES = [
  {
    InnerCode: '1',
    ReceiveName: '沈涛',
    Mobile: '13805710021',
    Addr_Area: '浙江省/杭州市/西湖区/',
    Addr_Street: '文三路 259 号',
    IsDefault: 1,
  },
  {
    InnerCode: '2',
    ReceiveName: '杨帆',
    Mobile: '13805710014',
    Addr_Area: '浙江省/杭州市/西湖区/',
    Addr_Street: '古墩路 701 号仓库',
    IsDefault: 0,
  },
]

/**
 * A factor of 0 makes the line a gift. Its SalePrice is then set to 0 as well, or the gift would
 * raise TotalMoney. With factor 0.9, two of goods-2 at 256 cost 230.4 each and 460.8 together.
 */
function pricedLine(PartID: string, Amount: number, factor: number): Fields {
  const goods = goodsOf(PartID)
  const DiscountPrice = cents(goods.SalePrice * factor)
  const gift = factor ? {} : { SalePrice: 0, IsGift: '是' }
  return { ...goods, Amount, DiscountPrice, DiscountMoney: cents(DiscountPrice * Amount), ...gift }
}

/** Groups lines by their promotion, where the goods take part in it, and adds the gifts. */
function price(asked: Fields[]) {
  // A promotion counts only if the goods list it. Any other id, or none, gives undefined and puts
  // the line in the last group.
  const promotionOf = ({ PartID, ProductPromotionID }: Fields) =>
    goodsOf(PartID).ProductPromotionList?.find(({ Id }: Fields) => Id === ProductPromotionID)?.Id
  // The undefined at the end stands for no promotion: its Id is undefined too, so it collects the
  // lines that promotionOf() could not place, at factor 1.
  const groups = [...PROMOTIONS, undefined].flatMap((promotion) => {
    const { Id, MealName = '', SecondType, content, factor = 1, giftEvery } = promotion ?? {}
    const lines = asked
      .filter((line) => promotionOf(line) === Id)
      .map(({ PartID, Amount }) => pricedLine(PartID, Number(Amount), factor))
    // The pieces of all lines in the group count together: six make floor(6 / 4) = 1 gift, eight
    // make 2. This is worked out before the gift line is added, so gifts never earn gifts.
    const gifts = giftEvery && Math.floor(sum(lines, (line) => line.Amount) / giftEvery)
    if (gifts) lines.push(pricedLine(GIFT, gifts, 0))
    const group = {
      ProductPromotionID: Id,
      MealName,
      SecondType,
      ProductpromotionContent: content,
      ProductpromotionList: lines,
    }
    // A promotion that no line uses leaves no empty group behind.
    return lines.length ? [group] : []
  })
  const lines = groups.flatMap((group) => group.ProductpromotionList)
  // TotalMoney is before the discount and PayTotalMoney after it; gift lines add 0 to both.
  const totals = {
    TotalMoney: sum(lines, (line) => line.SalePrice * line.Amount),
    PayTotalMoney: sum(lines, (line) => line.DiscountMoney),
  }
  return { ...totals, ProductpromotionList: groups }
}

/**
 * The goods run from goods-1 to goods-4 and from goods-7 to goods-10, so SAMPLES must have at
 * least ten rows. Numbers go down from JC80004 as the dates go back.
 */
const orders = collection<Fields>(() =>
  ['待审核', '已审核', '完全发货', '已签收'].map((BillState, index) => ({
    ID: `central-${index + 1}`,
    BillNo: `JC${80_004 - index}`,
    BillDate: daysAgo(1 + 3 * index, '10:15:00'),
    BillState,
    ClientID: BRANCH,
    acceptAddr: '浙江省 杭州市 西湖区 文三路 259 号',
    SubData: [
      { PartID: `goods-${index + 1}`, Amount: 6 },
      { PartID: `goods-${index + 7}`, Amount: 2 },
    ],
  })),
)

const DRAFT = '草稿'
/**
 * Lines with PartType 2 are left out of pricing. Where a line carries JcpromotiondId, that goes
 * before ProductPromotionID.
 */
const bought = ({ SubData }: Fields) =>
  SubData.filter(({ PartType }: Fields) => PartType !== 2).map((line: Fields) => ({
    ...line,
    ProductPromotionID: line.JcpromotiondId ?? line.ProductPromotionID,
  }))
/**
 * Prices are worked out anew on each read and not stored with the order. The result includes the
 * gift lines that price() adds.
 */
const linesOf = (order: Fields) =>
  price(bought(order)).ProductpromotionList.flatMap((group) => group.ProductpromotionList)

/**
 * SubData is taken out, so the row has only the head and its sums. For central-1 that is 6 + 2 = 8
 * pieces and 1308 + 356 = 1664 in money.
 */
function rowOf(order: Fields) {
  const lines = linesOf(order)
  const { SubData, ...head } = order
  return {
    ...head,
    ReceiveAddress: order.acceptAddr,
    Amount: sum(lines, (line) => line.Amount),
    TaxInMoney: sum(lines, (line) => line.DiscountMoney),
  }
}

/** A refusal is a soft answer here, with a text in place of the number. */
function saveOrder(sent: Fields, { EmpName }: Person) {
  const known = orders.find(({ ID }) => ID === sent.ID)
  // Only a submitted order must keep to whole packs; a draft may hold any amount. Spark plugs come
  // in fours, so 6 leaves a remainder of 2 and is refused, while 8 passes.
  const broken = sent.isSub && bought(sent).find(({ PartID, Amount }: Fields) => Amount % goodsOf(PartID).Multiple)
  // The first reason that applies is the one reported, and an order past the draft stage can't be
  // saved again.
  const refusal =
    (known && known.BillState !== DRAFT && '该订单已经提交') ||
    (!sent.SubData.length && '订单没有商品明细') ||
    (broken && `【${broken.PartName}】的数量不是包装系数的整数倍`)
  if (refusal) return new WholeReply({ code: -1, msg: refusal })

  // A draft keeps its number. A new order counts on from the list: with the four samples the next
  // is JC80005. This relies on orders not being removed.
  const BillNo = known?.BillNo ?? `JC${80_001 + orders.length}`
  // If ClientID is not a partner's, the name comes from the request itself.
  const { ClientName } = PARTNERS.find(({ EntInnerCode }) => EntInnerCode === sent.ClientID) ?? sent
  const owned = {
    BillNo,
    ClientName,
    BillDate: now(),
    BillState: sent.isSub ? '待审核' : DRAFT,
    CreaterEmpName: EmpName,
  }
  // What the server decides is spread after what was sent, so a request can't set its own number,
  // date or state. Without an ID the order takes its number as one.
  upsert(orders, { ...sent, ...owned, ID: sent.ID ?? BillNo }, (order) => order.ID)
  return new WholeReply({ msg: BillNo })
}

/**
 * One cart for each company, not for each person.
 */
const cartLines = collection<{ company: string; PartID: string; Amount: number }>()

supplyActions({
  TY002: (query) => chainPage(PARTNERS, query),
  TY011: ({ ClientID }) =>
    PARTNERS.filter(({ EntInnerCode }) => EntInnerCode === ClientID).map(({ AcceptAddr }) => ({ AcceptAddr })),
  SY001: () => ({ rows: ADDRESSES }),

  SC002({ PartID, Amount }, { EntInnerCode: company }) {
    // Written as a negation so that a missing amount or one that is no number is refused too.
    if (!(Amount > 0)) refuse('数量必须大于0')
    // The key joins company and goods, so two companies can each have a line for the same article.
    upsert(cartLines, { company, PartID: goodsOf(PartID).PartID, Amount }, (line) => line.company + line.PartID)
    return new WholeReply({ msg: '成功' })
  },
  SC003: ({ ids }, { EntInnerCode }) =>
    removeWhere(cartLines, ({ company, PartID }) => company === EntInnerCode && ids.split(',').includes(PartID)),
  // A cart line stores only id and amount; name and price are read from the goods when the cart is
  // shown.
  SC015: (_data, { EntInnerCode }) => ({
    rows: cartLines
      .filter(({ company }) => company === EntInnerCode)
      .map(({ PartID, Amount }) => ({ ...goodsOf(PartID), Amount })),
  }),

  // Each piece reads id_amount_promotion, so goods-1_6_promotion-1 asks for six of goods-1 and
  // gets one gift. Ids must therefore not contain an underscore. Empty pieces, as after a trailing
  // comma, are skipped.
  SC018({ ids }) {
    const pieces = String(ids)
      .split(',')
      .filter(Boolean)
      .map((piece) => piece.split('_'))
    const { ProductpromotionList, ...totals } = price(
      pieces.map(([PartID, Amount, ProductPromotionID]) => ({ PartID, Amount, ProductPromotionID })),
    )
    return new WholeReply({ data: { rows: ProductpromotionList }, outData: totals })
  },
  YW023: (lines) => price(lines as Fields[]),
  YW003: saveOrder,

  // Only drafts are listed here, while YW028 lists the caller's orders in any state.
  YW001_1: ({ shopID }) => ({
    rows: orders.filter((one) => one.BillState === DRAFT && one.ClientID === shopID).map(rowOf),
  }),
  YW001_2: ({ ID }) => ({ rows: (orders.find((order) => order.ID === ID) ?? refuse('草稿不存在')).SubData }),
  YW028: (query, { EntInnerCode }) =>
    chainPage(orders.filter(({ ClientID }) => ClientID === EntInnerCode).map(rowOf), query),
  YW106({ BillNo }) {
    const order = orders.find((one) => one.BillNo === BillNo) ?? refuse('订单不存在')
    // Delivery is all or nothing: SendAmount is either the line's full amount or 0.
    const isSent = ['完全发货', '已签收'].includes(order.BillState)
    return {
      rows: linesOf(order).map((line) => ({
        ...line,
        TaxInPrice: line.DiscountPrice,
        SendAmount: isSent ? line.Amount : 0,
      })),
    }
  },
})
