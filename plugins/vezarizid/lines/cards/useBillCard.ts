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
  /** The card of a reopened bill, until the card block has brought it. */
  let awaited = ''

  return {
    expectCard: (id: string) => void (awaited = id),
    takeCard(cardInfo: CardInfo) {
      const card = cardInfo.card ?? {}
      const former = beside.cardInfo
      // Its discounts are in the lines already. What was agreed since stays when the user chooses the same card once more.
      const isKnown = !!idOfCard(card) && [awaited, idOfCard(former.card ?? {})].includes(idOfCard(card))
      awaited = ''
      beside.cardInfo = cardInfo
      if (isKnown) return bill.quietly(() => refreshCard(bill.record.master, card))
      return hasContent() ? apply(cardInfo, former) : bill.quietly(() => apply(cardInfo, former))
    },
  }
}
