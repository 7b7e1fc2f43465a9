// What a member card writes into a bill's head.
import { idOfCard, type MemberCard } from '@shop/cards/records'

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

/** Brings the card's balances up to date. Lines and settlement stay. */
export function refreshCard(head: { MCardID?: string }, card: Partial<MemberCard>) {
  const rates = { MCardIntegralRate: card.IntegralRate ?? 0, MCardIntegralExchgRate: card.IntegralExchgRate ?? 0 }
  Object.assign(head, cardFields('M', card), rates)
}

/** A card was chosen or taken off. What a settlement had drawn from the former one goes with it. */
export function chooseCard(head: { MCardID?: string }, card: Partial<MemberCard>) {
  refreshCard(head, card)
  Object.assign(head, cardFields('S', card), { UseSCardMoney: 0, UseMCardIntegralAsMoney: 0 })
}
