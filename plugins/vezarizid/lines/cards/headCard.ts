// What a member card writes into a bill's head.
import type { Numeric } from '@shared/helpers/numbers'
import { put } from '@shared/helpers/records'
import { idOfCard, type MemberCard } from '@shop/cards/records'
import { isCardLine, leaveCard, type LineMarks } from '@shop/pricing/lineKinds'

export interface CardHead {
  MCardID?: string
  SCardID?: string
  MCardIntegralRate?: number
  MCardIntegralExchgRate?: number
  UseSCardMoney?: Numeric
  UseMCardIntegralAsMoney?: Numeric
}

/** "M" is the bill's member card, "S" the card whose stored value pays. */
const cardFields = (as: 'M' | 'S', card: Partial<MemberCard>) => ({
  [`${as}CardID`]: idOfCard(card),
  [`${as}CardCode`]: card.CardCode ?? '',
  [`${as}CardTypeID`]: card.CardTypeID ?? '',
  [`${as}CardTypeName`]: card.CardTypeName ?? '',
  [`${as}CardMoney`]: card.CurrMoney ?? 0,
  [`${as}CardItemPartMoney`]: card.ItemPartCurrMoney ?? 0,
  [`${as}CardIntegral`]: card.CurrIntegral ?? 0,
})

export function putMemberCard(head: CardHead, card: Partial<MemberCard>) {
  const rates = { MCardIntegralRate: card.IntegralRate ?? 0, MCardIntegralExchgRate: card.IntegralExchgRate ?? 0 }
  put(head, cardFields('M', card), rates)
}

/** Brings the card's balances up to date. Lines, settlement and another card that pays stay as they are. */
export function refreshCard(head: CardHead, card: Partial<MemberCard>) {
  putMemberCard(head, card)
  if (!head.SCardID || head.SCardID === idOfCard(card)) put(head, cardFields('S', card))
}

/** A card was chosen or taken off. What a settlement had drawn from the former one goes with it. */
export function chooseCard(head: CardHead, card: Partial<MemberCard>) {
  refreshCard(head, card)
  put(head, cardFields('S', card), { UseSCardMoney: 0, UseMCardIntegralAsMoney: 0 })
}

interface Paid {
  master: CardHead & { PreRecvMoney?: unknown; QuanBaoMoneySum?: unknown; UseMCardMoney?: unknown }
  PreRecvd?: object[]
  quanbao?: object[]
  Accounts?: object[]
  Part?: LineMarks[]
  Item?: LineMarks[]
  details?: LineMarks[]
}

/** Another customer takes the bill over. What the former one had paid by card, advances, coupons and several accounts goes. */
export function dropCovers(bill: Paid) {
  chooseCard(bill.master, {})
  for (const list of ['PreRecvd', 'quanbao', 'Accounts'] as const) if (bill[list]) bill[list] = []
  for (const sum of ['PreRecvMoney', 'QuanBaoMoneySum', 'UseMCardMoney'] as const)
    if (sum in bill.master) bill.master[sum] = 0
  const { Part = [], Item = [], details = [] } = bill
  for (const line of [...Part, ...Item, ...details]) if (isCardLine(line)) leaveCard(line)
}
