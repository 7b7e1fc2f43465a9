import { newGuid } from '@shared/helpers/ids'
import { put } from '@shared/helpers/records'
import { idOfCard, type MemberCard } from '@shop/cards/records'
import { asMoney, sumOf } from '@shop/pricing/rounding'
import { setZero } from '../accounts'
import type { CouponUse, SettleBill, SettleHead } from '../records'
import type { Cover, Terms } from '../settlement'

const used = (rows?: { UseMoney: number }[]) => asMoney(sumOf(rows ?? [], (row) => row.UseMoney))

export interface AdvanceCover extends Cover {
  list: 'PreRecvd' | 'prepay'
}

export const advances: AdvanceCover = { field: 'PreRecvMoney', list: 'PreRecvd', amount: (bill) => used(bill.PreRecvd) }
export const prepayments: AdvanceCover = { field: 'UsePreMoney', list: 'prepay', amount: (bill) => used(bill.prepay) }

/** The red packet and the coupon. */
export const coupons: Cover = { field: 'QuanBaoMoneySum', amount: (bill) => used(bill.quanbao) }

/** Stored value, the lines that come out of the card, and points. */
export const memberCard: Cover = {
  field: 'UseCardMoneySum',
  amount: ({ master }) =>
    asMoney(sumOf([master.UseSCardMoney, master.UseMCardItemPartMoney, master.UseMCardIntegralAsMoney], Number)),
}

/** For a customer who may pay by all that `CustomerCovers` offers. */
export const CUSTOMER_TERMS = {
  paid: 'ThisRecvMoney',
  covers: [advances, coupons, memberCard],
  takesNoCash: setZero,
} satisfies Partial<Terms<SettleBill>>

/** What the advance picker hands back. */
export interface Offsets {
  UseMoney: number
  Pre: { OpBillID: string; payMoney: number }[]
}

export function offsetAdvances(bill: SettleBill, { list }: AdvanceCover, chosen: Offsets['Pre']) {
  const { ClientID = '' } = bill.master
  bill[list] = chosen.map(({ OpBillID, payMoney }) => ({ ID: newGuid(), OpBillID, ClientID, UseMoney: payMoney }))
}

export const RED_PACKET = '微信红包'
export const COUPON = '微信优惠券'

type CouponKind = typeof RED_PACKET | typeof COUPON
export type ChosenCoupon = Pick<CouponUse, 'QuanBaoNo' | 'UseMoney' | 'QuanBaoMoney'> & Partial<CouponUse>

const isOfKind = ({ QuanBaoKind }: CouponUse, kind: CouponKind) =>
  (QuanBaoKind === RED_PACKET) === (kind === RED_PACKET)

export const couponMoney = ({ quanbao }: SettleBill, kind: CouponKind) =>
  used(quanbao?.filter((row) => isOfKind(row, kind)))

/** A bill holds one of each kind: a new one takes the place of the old, and none takes it off. */
export function putCoupon(bill: SettleBill, kind: CouponKind, chosen?: ChosenCoupon) {
  const others = (bill.quanbao ?? []).filter((row) => !isOfKind(row, kind))
  const added = chosen ? [{ LimitMoney: 0, StartDate: '', EndDate: '', FlagUsed: 0, ...chosen, QuanBaoKind: kind }] : []
  bill.quanbao = [...others, ...added].map((row, index) => ({ ...row, RowNO: index + 1 }))
}

/** What a bill must come to before the coupon may pay a share of it. */
export const couponDemands = ({ QuanBaoMoney, LimitMoney }: Pick<CouponUse, 'QuanBaoMoney' | 'LimitMoney'>) =>
  Math.max(asMoney(QuanBaoMoney), asMoney(LimitMoney))

/** Without a card, nothing is paid from one any more. */
export function payFromCard(head: SettleHead, card: Partial<MemberCard> = {}, UseSCardMoney = 0) {
  const SCardID = idOfCard(card)
  put(head, {
    UseSCardMoney,
    SCardID,
    SCardCode: card.CardCode ?? '',
    SCardTypeID: (SCardID && SCardID === head.MCardID && head.MCardTypeID) || '',
    SCardTypeName: card.CardTypeName ?? '',
    SCardMoney: card.CurrMoney ?? 0,
    SCardItemPartMoney: card.ItemPartCurrMoney ?? 0,
  })
  // Only the bill of a car tells the points of the card that pays.
  if ('CarID' in head) head.SCardIntegral = card.CurrIntegral ?? 0
}
