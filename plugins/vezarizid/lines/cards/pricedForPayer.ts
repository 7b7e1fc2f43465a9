// While one user gives a bill another customer or another member card, another may add lines.
import type { ClientHead } from '@shared/customers/records'
import { sameId } from '@shared/helpers/records'
import { isSame } from '@shop/bills/changes'
import type { BillDescription, Loaded } from '@shop/bills/describeBill'
import { listPricesFor } from '@shop/bills/newCustomer'
import type { BillKey, BillRecord } from '@shop/bills/records'
import { unlessRefused } from '@shop/bills/unanswered'
import { asFound } from '@shop/bills/worth'
import { idOfCard, type CardInfo } from '@shop/cards/records'
import { pricedAs } from '@shop/pricing/discounts'
import { isCardLine } from '@shop/pricing/lineKinds'
import type { Item, Part } from '@shop/pricing/records'
import { beforeNewTerms, followsTerms } from '@shop/pricing/terms'
import { clientLookups } from '@shop/ui/customers/lookups'
import { chooseCard, type CardHead } from './headCard'
import { loadCard } from './loadCard'

type PayersBill = BillRecord & { master: CardHead & { ClientID?: string } }
type Lines = Partial<Record<string, (Part | Item)[]>>
type Priced = Parameters<typeof beforeNewTerms>[0]

/**
 * A kind whose merged lines get the prices of the customer and the card that the bill ends with, unless somebody agreed on
 * another. `shown` is the bill on the screen with its card; `apply` writes a card into a bill.
 */
export function pricedForPayer<Whole extends PayersBill>(
  kind: BillDescription<Whole>,
  shown: () => { bill: Loaded<Whole>; cardInfo?: CardInfo },
  apply?: (bill: Loaded<Whole>, cardInfo: CardInfo, former: CardInfo) => unknown,
): BillDescription<Whole> {
  let colleagues: CardInfo = {}
  /** For a bill that a colleague has given to another customer: their terms, and the list prices for whoever it ends with. */
  let customer: Partial<ClientHead> = {}
  let listPrices = new Map<string, number>()
  const cardOf = ({ master }: { master: CardHead }) =>
    [shown().cardInfo, colleagues].find((info) => info?.card && isSame(idOfCard(info.card), master.MCardID)) ?? {}

  async function load(key: BillKey) {
    const loaded = await kind.load(key)
    const { bill } = shown()
    const [{ ID, ClientID, MCardID }, own] = [loaded.master, bill.master]
    if (!sameId(ID, own.ID)) return loaded
    if (MCardID && !sameId(MCardID, own.MCardID)) colleagues = await loadCard(MCardID)
    if (ClientID && !isSame(ClientID, own.ClientID)) {
      const { ClientID: former } = (asFound(bill) ?? bill).master as typeof own
      const [record, prices] = await Promise.all([
        clientLookups.getClientInfoByID({ ID: ClientID }).catch(unlessRefused),
        isSame(former, own.ClientID) ? listPricesFor(ClientID, bill) : listPricesFor(own.ClientID, loaded),
      ])
      customer = record === 'refused' ? {} : record.master
      listPrices = prices
    }
    return loaded
  }

  function sumMerged(bill: Loaded<Whole>, versions: Loaded<Whole>[]) {
    const [mine, theirs] = versions
    // A car that is sold brings another customer, who pays neither the former one's prices nor with their card.
    const hasNewCustomer = !isSame(mine!.master.ClientID, theirs!.master.ClientID)
    const payer = hasNewCustomer ? 'ClientID' : 'MCardID'
    const hasPayer = ({ master }: Loaded<Whole>) => isSame(master[payer], bill.master[payer])
    const [priced, other] = [versions.find(hasPayer), versions.find((version) => !hasPayer(version))]
    if (priced && other) {
      const withTermsOf = <Result>(version: Loaded<Whole>, work: () => Result) =>
        hasNewCustomer && version === theirs ? pricedAs(customer, work) : work()
      const isLate = (list: string) => (line: Part | Item) =>
        !(priced as Lines)[list]?.some((own) => sameId(own.ID, line.ID) && isSame(own.TaxInPrice, line.TaxInPrice)) &&
        (isCardLine(line) || followsTerms(list === 'Item' ? 'item' : 'part', line, cardOf(other)))
      // The former customer's card pays for nobody else.
      if (!isSame(priced.master.MCardID, bill.master.MCardID)) chooseCard(bill.master, cardOf(priced).card ?? {})
      const late = { ...bill, master: { ...bill.master } } as Loaded<Whole> & Priced
      const reprice = withTermsOf(other, () => {
        for (const list of ['Part', 'Item', 'details'])
          Object.assign(late, { [list]: (bill as Lines)[list]?.filter(isLate(list)) })
        return beforeNewTerms(late, cardOf(other), hasNewCustomer)
      })
      withTermsOf(priced, () => {
        reprice(hasNewCustomer ? listPrices : undefined)
        apply?.(late, cardOf(bill), {})
      })
    }
    kind.sum?.(bill)
  }

  return { ...kind, load, sumMerged }
}
