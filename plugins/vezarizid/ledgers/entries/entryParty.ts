/*
 * Keeps the party of an entry bill and fills in what depends on it. Choosing a party writes it to
 * the head, loads its details and balance, then sets the default salesman and the settlement or
 * invoice type. `showParty` alone serves a bill whose head already names its party, as it leaves
 * those defaults untouched.
 */
import { put } from '@shared/helpers/records'
import { reportUncaught } from '@shared/server/failure'
import { getUserRight, Right } from '@shared/session/rights'
import { nameSalesman, partyDefaults, shopDefaults } from '@shop/bills/defaults'
import { loadParty } from '@shop/bills/party'
import type { Bill } from '@shop/bills/useBill'
import type { BillParty } from '@shop/ui/bills/billParty'
import type { CarInfo } from '@shop/ui/customers/records'
import { ref } from 'vue'
import type { EntryBill, EntryHead } from '../records'
import type { EntryKind } from './entryKinds'

const SEE_BALANCES = 1425

/** The customer or supplier of an entry bill, and what follows from it. */
export function useEntryParty(kind: EntryKind, bill: Bill<EntryBill>) {
  const party = ref<Partial<BillParty>>({})

  /** The bill can be made without the balance, so this may fail. */
  async function showBalance() {
    const head = bill.record.master
    // Without the right, the balance is neither requested nor written to the head.
    if (!getUserRight(SEE_BALANCES, Right.open)) return
    // A failed request is reported and not thrown, so it cannot make the `Promise.all` in
    // `showParty` reject.
    await kind.balance(head.ClientID).then((left) => put(head, kind.balanceFields(left)), reportUncaught)
  }

  /** Names the head's party at once, and completes it. */
  async function showParty() {
    const { ClientID, ClientName } = bill.record.master
    // Replaces the former party entirely, so none of its details remain beside the new name during
    // loading.
    party.value = { ClientName }
    const [complete] = await Promise.all([loadParty(ClientID), showBalance()])
    return (party.value = complete)
  }

  const takeParty = ({ ClientID, ClientName }: Pick<EntryHead, 'ClientID' | 'ClientName'>) =>
    bill.fill(async () => {
      // Must come before `showParty`, which reads the party from the head.
      const head = put(bill.record.master, { ClientID, ClientName })
      const chosen = await showParty()
      const term = kind.isInvoice ? 'InvoiceType' : 'SettleName'
      // The shop's defaults are given first and the party's after them.
      put(head, shopDefaults('PersonID', term), partyDefaults(chosen, 'PersonID', term))
      // Comes last because the salesman is settled only by the defaults above.
      await nameSalesman(head)
    })

  function takeCar({ CarCode, CarID, ClientID, ClientName }: CarInfo) {
    const head = put(bill.record.master, { CarCode, CarID })
    // A party already on the bill stays; the car's owner is taken only if there is none.
    if (!head.ClientID) return takeParty({ ClientID, ClientName })
  }

  return { party, showParty, takeParty, takeCar }
}
