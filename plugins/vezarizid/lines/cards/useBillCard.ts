import { idOfCard, type CardInfo } from '@shop/cards/records'
import { refreshCard, type CardHead } from './headCard'

interface Carrying {
  record: { master: CardHead }
  quietly(change: () => unknown): void
}

/**
 * The member card of a bill under edit, which the card block brings. `apply` writes a card into the bill; while the bill
 * has no content of its own, that is no change of the user's.
 */
export function useBillCard(
  bill: Carrying,
  beside: { cardInfo: CardInfo },
  apply: (cardInfo: CardInfo, former: CardInfo) => unknown,
  hasContent: () => boolean,
) {
  /** The card of a reopened bill, until the card block has brought it. Its discounts are in the lines already. */
  let awaited = ''

  return {
    expectCard: (id: string) => void (awaited = id),
    takeCard(cardInfo: CardInfo) {
      const card = cardInfo.card ?? {}
      const isRestored = awaited && awaited === idOfCard(card)
      const former = beside.cardInfo
      awaited = ''
      beside.cardInfo = cardInfo
      if (isRestored) return bill.quietly(() => refreshCard(bill.record.master, card))
      return hasContent() ? apply(cardInfo, former) : bill.quietly(() => apply(cardInfo, former))
    },
  }
}
