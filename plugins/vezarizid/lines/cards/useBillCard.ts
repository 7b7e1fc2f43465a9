import { sameId } from '@shared/helpers/records'
import { type CardInfo, idOfCard } from '@shop/cards/records'
import { type CardHead, refreshCard } from './headCard'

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
  hasContent = () => true,
) {
  return (cardInfo: CardInfo, isPicked = false) => {
    const card = cardInfo.card ?? {}
    const former = beside.cardInfo
    // The card that a bill was stored with has priced its lines already.
    const isKnown = !isPicked && !!idOfCard(card) && sameId(idOfCard(card), bill.record.master.MCardID)
    beside.cardInfo = cardInfo
    if (isKnown) return bill.quietly(() => refreshCard(bill.record.master, card))
    return hasContent() ? apply(cardInfo, former) : bill.quietly(() => apply(cardInfo, former))
  }
}
