import { onShown } from '@shared/screens'
import { withHead } from '@shared/server/failure'
import { shopStored } from '@shop/core/stored'
import { type BillParty, contactFields, flattenParty } from '@shop/ui/bills/billParty'
import { clientLookups } from '@shop/ui/customers/lookups'
import type { ClientRecord } from '@shop/ui/customers/records'
import { onScopeDispose, watch } from 'vue'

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

/** The record as the server gave it, without the fields that a party or a car has besides. */
const recordOf = ({ master, clientd, clientinit, emps, links, banks, tips, shared }: Partial<ClientRecord>) => ({
  master,
  clientd,
  clientinit,
  emps,
  links,
  banks,
  tips,
  shared,
})

/** New lines take the factors of the customer whose bill is on top. A closed bill leaves none to the next screen. */
export function priceLinesFor(customer: () => Partial<ClientRecord>) {
  function announce() {
    if (customer().master) shopStored.currentClientInfo.set(recordOf(customer()))
    else shopStored.currentClientInfo.remove()
  }
  watch(() => customer().master, announce, { flush: 'sync' })
  onShown(announce)
  onScopeDispose(() => shopStored.currentClientInfo.remove())
}
