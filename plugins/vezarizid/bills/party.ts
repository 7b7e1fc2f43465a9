import { clientLookups } from '@shop/ui/customers/lookups'
import { onShown } from '@shared/screens'
import { withHead } from '@shared/server/failure'
import { contactFields, flattenParty, type BillParty } from '@shop/ui/bills/billParty'
import { shopStored } from '@shop/core/stored'
import { onScopeDispose, watch } from 'vue'
import type { Bill } from './useBill'

/** A customer or a supplier, complete: `ot-bill-client` shows it without asking again. */
export async function loadParty(ID: string): Promise<BillParty> {
  const record = withHead(await clientLookups.getClientInfoByID({ ID }))
  return { ...flattenParty(record), ...contactFields(record) }
}

/** The party under the names that heads use. */
export const partyFields = ({ ClientID, ClientCode, ClientName, LinkMan = '', Tel = '', Mobile = '' }: BillParty) => ({
  ClientID,
  ClientCode,
  ClientName,
  ClientLinkMan: LinkMan,
  ClientTel: Tel,
  ClientMobile: Mobile,
})

/**
 * Fills in what a chosen customer, supplier or car brings. On a bill that holds nothing else yet, this does not count as
 * the user's change.
 */
export const fillParty = (bill: Bill, work: () => unknown) =>
  bill.isChanged || bill.record.master.BillNo ? bill.fill(work) : bill.begin(work)

/** New lines take the factors of the customer whose bill is on top. A closed bill leaves none to the next screen. */
export function priceLinesFor(customer: () => Partial<BillParty>) {
  function announce() {
    const { master } = customer()
    if (master) shopStored.currentClientInfo.set({ master })
    else shopStored.currentClientInfo.remove()
  }
  watch(() => customer().master, announce, { flush: 'sync' })
  onShown(announce)
  onScopeDispose(() => shopStored.currentClientInfo.remove())
}
