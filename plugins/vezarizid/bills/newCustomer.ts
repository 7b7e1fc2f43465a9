import type { Numeric } from '@shared/helpers/numbers'
import type { CardDiscounts } from '@shop/pricing/records'
import { asPrice, figure } from '@shop/pricing/rounding'
import { beforeNewTerms } from '@shop/pricing/terms'
import { listPrices } from './listPrices'
import { unlessRefused } from './unanswered'

type Priced = Parameters<typeof beforeNewTerms>[0] & { master: { ClientID?: string; BillType?: Numeric } }

/** This customer's list prices, by line. A line that is not at the present customer's own list price has none. */
export async function listPricesFor(ClientID = '', { master, Part = [], details = [] }: Priced) {
  const goods = [...Part, ...details].filter(({ PartID, keepOriginPrice }) => PartID && !keepOriginPrice)
  const { BillType } = master
  async function ask(ClientID = '') {
    const prices = await listPrices(goods, { BillType, ClientID }).catch(unlessRefused)
    // A server that gives no prices must not keep the bill from its new customer.
    return new Map([...(prices === 'refused' ? [] : prices)].map(([ID, price]) => [ID, asPrice(price)]))
  }
  const [former, coming] = await Promise.all([ask(master.ClientID), ask(ClientID)])
  for (const { ID, OldPrice } of goods) if (former.get(ID) !== asPrice(figure(OldPrice))) coming.delete(ID)
  return coming
}

/** `beforeNewTerms` for another customer: their settlement discount is part of the list prices, which the server gives. */
export async function beforeNewCustomer(bill: Priced, ClientID = '', formerCard?: CardDiscounts, leavesCards = false) {
  const listPrices = await listPricesFor(ClientID, bill)
  const reprice = beforeNewTerms(bill, formerCard, leavesCards)
  return () => reprice(listPrices)
}
