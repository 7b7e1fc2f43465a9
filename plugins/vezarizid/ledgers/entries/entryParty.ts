import { put } from '@shared/helpers/records'
import type { CarInfo } from '@shop/ui/customers/records'
import { reportUncaught } from '@shared/server/failure'
import { getUserRight, Right } from '@shared/session/rights'
import type { BillParty } from '@shop/ui/bills/billParty'
import { nameSalesman, partyDefaults, shopDefaults } from '@shop/bills/defaults'
import { fillParty, loadParty } from '@shop/bills/party'
import type { Bill } from '@shop/bills/useBill'
import { ref } from 'vue'
import type { EntryBill } from '../records'
import type { EntryKind } from './entryKinds'

const SEE_BALANCES = 1425

/** The customer or supplier of an entry bill, and what follows from it. */
export function useEntryParty(kind: EntryKind, bill: Bill<EntryBill>) {
  const party = ref<Partial<BillParty>>({})

  /** The bill can be made without the balance, so this may fail. */
  async function showBalance() {
    const head = bill.record.master
    if (!getUserRight(SEE_BALANCES, Right.open)) return
    await kind.balance(head.ClientID).then((left) => put(head, kind.balanceFields(left)), reportUncaught)
  }

  const takeParty = (ID: string) =>
    fillParty(bill, async () => {
      const chosen = (party.value = await loadParty(ID))
      const term = kind.isInvoice ? 'InvoiceType' : 'SettleName'
      const head = put(
        bill.record.master,
        { ClientID: ID, ClientName: chosen.ClientName },
        shopDefaults('PersonID', term),
        partyDefaults(chosen, 'PersonID', term),
      )
      await Promise.all([showBalance(), nameSalesman(head)])
    })

  function takeCar({ CarCode, CarID, ClientID }: CarInfo) {
    const head = put(bill.record.master, { CarCode, CarID })
    if (!head.ClientID) return takeParty(ClientID)
  }

  async function takeDraftParty() {
    const { ClientID, ClientName } = bill.record.master
    party.value = { ClientName }
    const [complete] = await Promise.all([loadParty(ClientID), showBalance()])
    party.value = complete
  }

  return { party, takeParty, takeCar, takeDraftParty }
}
