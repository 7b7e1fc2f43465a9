import { clientLookups } from '@shop/ui/customers/lookups'
import { onShown } from '@shared/screens'
import { sameId } from '@shared/helpers/records'
import { Refusal, untold } from '@shared/server/failure'
import { passes } from '@shared/ui/form/refusal'
import { contactFields, flattenParty, type BillParty } from '@shop/ui/bills/billParty'
import { shopStored } from '@shop/core/stored'
import { isOrdered } from '@shop/pricing/lineKinds'
import { watch } from 'vue'
import { partyDefaults } from './defaults'
import type { Bill } from './useBill'

/** A customer or a supplier, complete: `ot-bill-client` shows it without asking again. */
export async function loadParty(ID: string): Promise<BillParty> {
  const record = await clientLookups.getClientInfoByID({ ID })
  if (!record?.master) throw untold(new Refusal('往来单位不存在'))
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

/** Goods of an order, or of an earlier bill, stay with whom they were ordered by, sold to or bought from. */
export const mayChangeParty = ({ master, details }: { master: object; details: object[] }, noun: string) =>
  passes([master, ...details].some(isOrdered) && `商品来自该${noun}的订单或单据，不能更换${noun}`)

const OF_PARTY = /^(Client|Car)[A-Z]/

/**
 * Called before a party is written into a head. When it takes the place of another, the head loses that one's name, car and
 * terms, and the answer is yes: what else the bill has of them must go, too.
 */
export function replacesParty(head: { ClientID?: string }, coming: string, former: Partial<BillParty>) {
  if (!head.ClientID || sameId(head.ClientID, coming)) return false
  const terms = { ...partyDefaults(former, 'PersonID', 'InvoiceType', 'SettleName'), PersonName: former.EmpName }
  for (const [field, value] of Object.entries(head))
    if (OF_PARTY.test(field) || (value && value === terms[field as keyof typeof terms]))
      Object.assign(head, { [field]: '' })
  return true
}

/**
 * Fills in what a chosen customer, supplier or car brings. On a bill that holds nothing else yet, this does not count as
 * the user's change.
 */
export const fillParty = (bill: Bill, work: () => unknown) =>
  bill.isChanged || bill.record.master.BillNo ? bill.fill(work) : bill.begin(work)

/** New lines take the factors of the customer whose bill is on top. */
export function priceLinesFor(customer: () => Partial<BillParty>) {
  function announce() {
    const { master } = customer()
    if (master) shopStored.currentClientInfo.set({ master })
    else shopStored.currentClientInfo.remove()
  }
  watch(() => customer().master, announce, { flush: 'sync' })
  onShown(announce)
}
