// While one user chooses a bill's member card, or takes it off, another may add lines.
import { sameId } from '@shared/helpers/records'
import { isSame } from '@shop/bills/changes'
import type { BillDescription, Loaded } from '@shop/bills/describeBill'
import type { BillKey, BillRecord } from '@shop/bills/records'
import { idOfCard, type CardInfo } from '@shop/cards/records'
import { isCardLine } from '@shop/pricing/lineKinds'
import type { Item, Part } from '@shop/pricing/records'
import { followsTerms } from '@shop/pricing/terms'
import type { CardHead } from './headCard'
import { loadCard } from './loadCard'

type CardBill = BillRecord & { master: CardHead }
type Lines = Partial<Record<string, (Part | Item)[]>>

/**
 * A kind whose merged lines get the prices of the card that the bill ends with, unless somebody agreed on another. `shown` is
 * the bill on the screen with its card; `apply` writes a card into a bill.
 */
export function pricedByCard<Whole extends CardBill>(
  kind: BillDescription<Whole>,
  shown: () => { master: Whole['master']; cardInfo: CardInfo },
  apply: (bill: Loaded<Whole>, cardInfo: CardInfo, former: CardInfo) => unknown,
): BillDescription<Whole> {
  let colleagues: CardInfo = {}
  const cardOf = ({ master }: { master: CardHead }) =>
    [shown().cardInfo, colleagues].find(({ card }) => card && isSame(idOfCard(card), master.MCardID)) ?? {}

  async function load(key: BillKey) {
    const loaded = await kind.load(key)
    const [{ ID, MCardID }, { master }] = [loaded.master, shown()]
    if (MCardID && sameId(ID, master.ID) && !sameId(MCardID, master.MCardID)) colleagues = await loadCard(MCardID)
    return loaded
  }

  function sumMerged(bill: Loaded<Whole>, versions: Loaded<Whole>[]) {
    const hasCard = ({ master }: Loaded<Whole>) => isSame(master.MCardID, bill.master.MCardID)
    const [priced, other] = [versions.find(hasCard), versions.find((version) => !hasCard(version))]
    if (priced && other) {
      const isLate = (list: string) => (line: Part | Item) =>
        !(priced as Lines)[list]?.some(({ ID }) => sameId(ID, line.ID)) &&
        (isCardLine(line) || followsTerms(list === 'Item' ? 'item' : 'part', line, cardOf(other)))
      const late = ['Part', 'Item', 'details'].map((list) => [list, (bill as Lines)[list]?.filter(isLate(list))])
      apply({ ...bill, ...Object.fromEntries(late), master: { ...bill.master } }, cardOf(bill), cardOf(other))
    }
    kind.sum?.(bill)
  }

  return { ...kind, load, sumMerged }
}
