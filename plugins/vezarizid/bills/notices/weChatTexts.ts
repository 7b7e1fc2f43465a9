// The bodies of the WeChat templates. Their punctuation is irregular, and is what customers have always been sent.
import { currDate } from '@shared/helpers/date'
import { forceToNumber as number, NumberFixed, Precision } from '@shared/helpers/numbers'
import { isOn } from '@shared/helpers/records'
import { words } from '@shared/helpers/words'
import { shopOption } from '@shared/session/options'
import { stored } from '@shared/session/stored'
import { SALE, SERVICE } from '@shop/core/billTypes'
import { distinct, fromCard, itemLines, namesOf, partLines, sumOf } from './lines'
import type { NoticeBill, NoticeCard, NoticeHead, NoticeLine } from './records'

export type Body = Record<string, string | number | null | undefined>

/** Card notices tell uses and quantities in place of money. */
const getCardMsgType = () => isOn(shopOption(200038))

const money = (value: unknown) => NumberFixed(value, Precision.money)
const telephone = () => stored.operatorbaseinfo.get()?.EntTel ?? ''
const callUs = () => `如有疑问,请致电${telephone()}联系我们`

/** One line of a remark, or none when its figure is 0. */
const stated = (label: string, figure: unknown, unit = '') => (number(figure) ? [`${label}${figure}${unit}`] : [])

const arrearsOf = (head: NoticeHead) =>
  money(
    [head.PreRecvMoney, head.UseCardMoneySum, head.ThisRecvMoney, head.QuanBaoMoneySum].reduce<number>(
      (open, paid) => open - number(paid),
      number(head.ShouldMoney),
    ),
  )

const usesCounted = (items: NoticeLine[], parts: NoticeLine[]) => [
  ...stated('当前卡内项目消费次数：', items.length, '次'),
  ...stated('当前卡内商品消费数量：', sumOf(parts, 'Amount')),
]

function cardPayment(bill: NoticeBill) {
  if (!getCardMsgType()) return stated('卡支付合计：', bill.master.UseCardMoneySum, '元')
  const uses = usesCounted(fromCard(itemLines(bill)), fromCard(partLines(bill)))
  return [...uses, ...stated('卡支付合计：', bill.master.UseSCardMoney, '元')]
}

export const carRepaired = ({ master }: NoticeBill): Body => ({
  first: `尊敬的${master.ClientName ?? ''},您的爱车已经修理完毕！`,
  keyword1: master.CarCode,
  keyword2: currDate(),
  keyword3: master.PersonName,
  keyword4: `${master.ShouldMoney ?? 0}元`,
  keyword5: master.BillNo,
  remark: '请您及时取车',
})

export function billSettled(bill: NoticeBill): Body {
  const { master } = bill
  const items = namesOf(itemLines(bill), 'ItemName')
  const arrears = arrearsOf(master)
  const lines = [
    ...cardPayment(bill),
    ...stated('卡积分抵扣：', master.UseMCardIntegralAsMoney, '元'),
    ...stated(Number(master.BillType) === SALE ? '本次现收：' : '本次现付：', master.ThisRecvMoney, '元'),
    ...stated('优惠金额：', master.BillCheapMoney, '元'),
  ]
  return {
    first: `尊敬的${master.ClientName ?? ''},您的爱车已经结算完毕！`,
    keyword1: master.CarCode,
    keyword2: master.EntName,
    keyword3: items.length > 63 ? `${items.slice(0, 62)}...` : items,
    keyword4: `${master.ThisRecvMoney || 0}元`,
    keyword5: currDate(),
    remark: `${lines.join(',')}${arrears > 0 ? `,本次欠款: ${arrears}元` : ''},${callUs()}`,
  }
}

function cardFilled({ master, cardItems = [], cardParts = [] }: NoticeBill, done: string, pointsLabel: string) {
  const contents = getCardMsgType()
    ? [
        ...stated('当前卡内项目次数：', sumOf(cardItems, 'Amount'), '次'),
        ...stated('当前卡内商品数量：', sumOf(cardParts, 'Amount')),
      ]
    : stated('当前卡内商品或项目金额：', sumOf([...cardItems, ...cardParts], 'TaxInMoney'), '元')
  const lines = [
    ...stated('充值金额：', master.IncCardMoney, '元'),
    ...stated(pointsLabel, number(master.IncCardIntegral) + number(master.ExtraCardIntegral)),
    ...contents,
  ]
  return {
    first: `您的会员卡在${stored.operatorbaseinfo.get()?.EntName ?? ''} ${done}`,
    remark: `${lines.join('，')} 如有疑问,请致电：${telephone()}联系我们`,
  }
}

export const cardOpened = (bill: NoticeBill): Body => ({
  ...cardFilled(bill, '成功开卡', '可用积分：'),
  keyword1: bill.master.CardCode,
  keyword2: bill.master.CardTypeName,
  keyword3: currDate(),
})

export const cardRecharged = (bill: NoticeBill): Body => ({
  ...cardFilled(bill, '成功充值', '充值积分：'),
  account: bill.master.CardCode,
  accountType: bill.master.CardTypeName,
  amount: bill.master.IncCardMoney,
  result: '充值成功',
})

/** Only a service bill can take lines from several cards; on all others they are the member card's. */
const isService = (head: NoticeHead) => Number(head.BillType) === SERVICE

export function cardsUsed(bill: NoticeBill) {
  const { MCardID, SCardID, UseMCardIntegralAsMoney, UseSCardMoney } = bill.master
  if (!isService(bill.master)) return distinct([MCardID, SCardID])
  const ofLines = fromCard([...itemLines(bill), ...partLines(bill)]).map(({ CardID }) => CardID)
  return distinct([!!number(UseMCardIntegralAsMoney) && MCardID, !!number(UseSCardMoney) && SCardID, ...ofLines])
}

const CONTENTS = {
  item: { label: '使用卡内项目：', id: 'ItemID', name: 'ItemName', used: (lines: NoticeLine[]) => lines.length },
  part: {
    label: '使用卡内商品：',
    id: 'PartID',
    name: 'PartName',
    used: (lines: NoticeLine[]) => NumberFixed(sumOf(lines, 'Amount'), Precision.quantity),
  },
} as const

function contentsUsed(kind: keyof typeof CONTENTS, lines: NoticeLine[], inCard: NoticeLine[] = []) {
  const { label, id, name, used } = CONTENTS[kind]
  const entries = distinct(lines.map((line) => line[id])).flatMap((usedId) => {
    const held = inCard.find((entry) => entry[id] === usedId)
    if (!held) return []
    const same = lines.filter((line) => line[id] === usedId)
    const unit = (kind === 'part' && same[0]!.Unit) || '次'
    return words`${held[name]}使用${used(same)}${unit}${isOn(held.FlagNoLimit) ? '（不限次）' : `剩余${held.Amount}${unit}`}`
  })
  return lines.length ? [label + entries.join('，')] : []
}

/** What the bill took from this card. Undefined if it took nothing. */
export function cardUsed(
  bill: NoticeBill,
  cardId: string,
  { card, cardItems, cardParts }: NoticeCard,
): Body | undefined {
  const { master } = bill
  const [isMember, isStored, counted] = [cardId === master.MCardID, cardId === master.SCardID, getCardMsgType()]
  const own = (lines: NoticeLine[]) =>
    fromCard(lines).filter(({ CardID }) => (isService(master) ? CardID === cardId : isMember))
  const [items, parts] = [own(itemLines(bill)), own(partLines(bill))]

  const storedValue = isStored ? number(master.UseSCardMoney) : 0
  const points = isMember ? money(master.UseMCardIntegralAsMoney) : 0
  const contents = money([...items, ...parts].reduce((sum, { TaxInMoney }) => sum + money(TaxInMoney), 0))
  const lines = [
    ...(counted ? usesCounted(items, parts) : stated('卡内商品或项目金额：', contents, '元')),
    ...stated('积分抵扣', points, '元'),
    ...contentsUsed('item', items, cardItems),
    ...contentsUsed('part', parts, cardParts),
  ]
  if (!storedValue && !lines.length) return

  function total() {
    if (isService(master)) return counted ? storedValue : storedValue + contents + points
    if (isMember && isStored) return counted ? storedValue : number(master.UseCardMoneySum)
    return isMember && !counted ? money(master.UseMCardItemPartMoney) + points : undefined
  }
  const paid = total()
  return {
    first: `您的会员卡在${master.EntName ?? ''}成功消费`,
    keyword1: card?.CardCode,
    keyword2: `储值消费${storedValue}元`,
    keyword3: master.BusinessCategory,
    keyword4: master.BillNo,
    keyword5: `${card?.CurrMoney ?? 0}元`,
    remark: [...(paid === undefined ? [] : [`本次卡支付合计：${money(paid)}元`]), ...lines, callUs()].join(','),
  }
}

export function workAdded(bill: NoticeBill): Body {
  const added = (lines: NoticeLine[]) => lines.filter(({ FlagAdd }) => isOn(FlagAdd) || FlagAdd === '是')
  const lines = [
    ...added(itemLines(bill)).map(
      (item) => words`维修项目：${item.ItemName} 工时：${item.ManHour} 金额：${item.TaxInMoney}`,
    ),
    ...added(partLines(bill)).map(
      (part) => words`配件：${part.PartName} 数量：${part.Amount} 单价：${part.TaxInPrice} 金额：${part.TaxInMoney}`,
    ),
    ...(bill.Other ?? []).map((fee) => words`项目名称：${fee.ItemName} 金额：${fee.TaxInMoney}`),
  ]
  return {
    first: '服务追加通知',
    keyword1: bill.master.CarCode,
    keyword2: lines.length ? `在本次维修过程中有以下项目需要进行追加：\n${lines.join('\n')}\n` : '',
    keyword3: bill.master.EntName,
    keyword4: currDate(),
    keyword5: bill.master.PersonName,
    remark: '',
  }
}

/** A sale also tells the customer's debt and credit; a return does not. */
export function saleSettled(
  bill: NoticeBill,
  account: { Credit: number; RecvAccLeftMoney: number },
  isReturn: boolean,
): Body {
  const { master } = bill
  const cardLines = cardPayment(bill).join(',')
  const shown = getCardMsgType()
    ? money(number(master.BillMoneySum) - number(master.UseMCardItemPartMoney))
    : master.BillMoneySum
  const arrears = arrearsOf(master)
  const remark = [
    cardLines && `${cardLines}，`,
    `${isReturn ? '本次现付' : '本次现收'}:${master.ThisRecvMoney || 0}元,`,
    arrears > 0 && `本次欠款:${arrears}元,`,
    !isReturn && account.RecvAccLeftMoney > 0 && `欠款总额:${account.RecvAccLeftMoney}元,`,
    !isReturn && `信用额度:${account.Credit ?? 0},`,
    callUs(),
  ]
  return {
    first: `尊敬的客户, 您的${isReturn ? '销退单' : '销售单'}号：${master.BillNo}, 结算情况如下！`,
    keyword1: master.ClientName,
    keyword2: `${shown || 0}元`,
    keyword3: master.BillDate,
    remark: remark.filter(Boolean).join(''),
  }
}

export const goodsShipped = ({ master, details = [] }: NoticeBill): Body => ({
  first: `尊敬的客户${master.WuLiuRecvName ?? ''}, 您的购买的商品已发货啦！`,
  keyword1: master.BillSettleTime,
  keyword2: namesOf(details, 'PartName'),
  keyword3: master.WClientName,
  keyword4: master.WuLiuBillNo,
  keyword5: master.WuLiuAddr,
  remark: callUs(),
})
