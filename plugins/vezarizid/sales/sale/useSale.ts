import type { Reminder } from '@shared/customers/records'
import { isOn } from '@shared/helpers/records'
import type { BillParty } from '@shared/ui/bills/billParty'
import { setBillDate } from '@shop/bills/checks'
import { nameSalesman } from '@shop/bills/defaults'
import { loadParty, priceLinesFor } from '@shop/bills/party'
import type { BillKey } from '@shop/bills/records'
import { useBill } from '@shop/bills/useBill'
import { idOfCard, type CardInfo } from '@shop/cards/records'
import { refreshCard } from '@shop/lines/cards/headCard'
import { salePrice } from '@shop/pricing/sums'
import { reactive } from 'vue'
import { saleBill } from './saleBill'
import { setCardInfo, setCustomer, setDefaultInfo } from './saleHead'

export type Sale = ReturnType<typeof useSale>

/** A sale under edit, with the customer and the card that outlive its reloads. */
export function useSale() {
  const bill = useBill(saleBill)
  const beside = reactive({
    customer: {} as Partial<BillParty>,
    cardInfo: {} as CardInfo,
    /** The customer's open reminders, while they are shown. */
    tips: [] as Reminder[],
    /** Opened from a stored bill, whose lack of a card is a decision. */
    isHistory: false,
  })
  /** The card of a reopened draft, until the card block has brought it. Its discounts are in the lines already. */
  let awaitedCard = ''
  priceLinesFor(() => beside.customer)

  function clear() {
    bill.start()
    Object.assign(beside, { customer: {}, cardInfo: {}, isHistory: false })
    awaitedCard = ''
    setDefaultInfo(bill.record.master)
    bill.markUnchanged()
  }

  async function takeCustomer(customer: BillParty) {
    beside.customer = customer
    beside.tips = customer.tips?.filter(({ FlagOver }) => !isOn(FlagOver)) ?? []
    bill.record.flag = 1
    setCustomer(bill.record, customer)
    await nameSalesman(bill.record.master)
  }

  function takeCard(cardInfo: CardInfo) {
    const card = cardInfo.card ?? {}
    const isRestored = awaitedCard && awaitedCard === idOfCard(card)
    const wasChanged = bill.isChanged
    awaitedCard = ''
    beside.cardInfo = cardInfo
    if (!isRestored) return setCardInfo(bill.record, cardInfo)
    refreshCard(bill.record.master, card)
    if (!wasChanged) bill.markUnchanged()
  }

  async function reopen(draft: BillKey) {
    await bill.open(draft, ({ master }) => setBillDate(master, 'BillDate'))
    const { MCardID, ClientID, ClientName } = bill.record.master
    awaitedCard = MCardID
    Object.assign(beside, { customer: { ClientName }, cardInfo: { CardID: MCardID }, isHistory: true })
    if (ClientID) beside.customer = await loadParty(ClientID)
  }

  function save() {
    salePrice(bill.record)
    Object.assign(bill.record, { Client: beside.customer, CardInfo: beside.cardInfo })
    return bill.save()
  }

  clear()
  return { bill, beside, clear, takeCustomer, takeCard, reopen, save }
}
