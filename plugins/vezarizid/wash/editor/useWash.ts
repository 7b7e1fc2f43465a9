/*
 * Keeps a wash bill in step with the car, customer and card it is made for, which are held in
 * `beside` and not in the record. Choosing a car or a client goes through `turnTo`, which drops
 * the former card and prices the lines again, and then through `takeTerms`, which sets the tax.
 * Lines are priced first, commission is shared out next. New and reopened bills come in through
 * the two callbacks given to `useEditor`.
 */
import { put } from '@shared/helpers/records'
import { keepOptions, shopOption } from '@shared/session/options'
import { toast } from '@shared/ui/toast'
import { carAsNamed, carOfHead, headOfCar, senderOf } from '@shop/bills/carHead'
import { setBillDate } from '@shop/bills/checks'
import { partyDefaults, shopDefaults, taxRateOf } from '@shop/bills/defaults'
import { loadParty, partyFields, priceLinesFor } from '@shop/bills/party'
import { useBill } from '@shop/bills/useBill'
import { useEditor } from '@shop/bills/useEditor'
import { type CardInfo, idOfCard } from '@shop/cards/records'
import { showOpenTips } from '@shop/customers/blocks/showOpenTips'
import { clientApi } from '@shop/customers/clientApi'
import { chooseCard, dropCovers, putMemberCard } from '@shop/lines/cards/headCard'
import { itemTaxTate } from '@shop/pricing/itemMoney'
import type { BillCar } from '@shop/ui/bills/billCar'
import type { ClientRecord } from '@shop/ui/customers/records'
import { shallowReactive } from 'vue'
import { washBill } from '../washBill'
import { useWashItems } from './useWashItems'
import { discountLines, rebuildLines, shareOut } from './washLines'

/**
 * The option whose first value is the `ClientID` of the default customer.
 */
const DEFAULT_CLIENT = 400012

/**
 * A function, so that each reset gets objects of its own.
 */
const nobody = () => ({ car: {} as Partial<BillCar>, customer: {} as Partial<ClientRecord>, cardInfo: {} as CardInfo })

async function rememberDefaultClient(ClientID: string) {
  const option = { OptionNo: DEFAULT_CLIENT, OptionValue1: ClientID, OptionValue2: '', OptionValue3: '' }
  // The server comes first: if it fails, the option kept in the session stays as it was.
  await clientApi.setWashClient([option])
  keepOptions([option])
  toast.succeed('设置成功')
}

export type Wash = ReturnType<typeof useWash>

/** A wash bill under edit, with the items on offer, its car, its customer and its card. */
export function useWash(afterOpening: () => unknown) {
  const bill = useBill(washBill)
  // Shallow, so a change is noticed when the car, customer or card is replaced, not when a field
  // inside one is altered.
  const beside = shallowReactive(nobody())
  const head = () => bill.record.master
  const { offered, addDefaultItems } = useWashItems(bill, beside)
  priceLinesFor(() => beside.customer)

  function takeTerms(terms: { InvoiceType?: string; SettleName?: string }) {
    put(head(), terms)
    // The rate follows from the invoice type, so it is read after the terms are on the head, and
    // then carried to each line.
    head().TaxRate = taxRateOf(head().InvoiceType)
    for (const line of bill.record.items) itemTaxTate(put(line, { TaxRate: head().TaxRate }))
    bill.sum()
  }

  function takeCard(cardInfo: CardInfo, isPicked = false) {
    const card = cardInfo.card ?? {}
    beside.cardInfo = cardInfo
    // A draft's own card has priced its lines already.
    if (!isPicked && idOfCard(card) === head().MCardID) return
    // Whose stored value pays is chosen at the settlement, which only a saved bill has seen.
    if (head().BillNo) chooseCard(head(), {})
    // The head gets the card before the lines are rebuilt. Commission depends on their prices, so
    // it is shared out after that, and the totals come last.
    putMemberCard(head(), card)
    head().MCardItemPartMoney = card.RemainMoney ?? 0
    rebuildLines(bill.record, offered.data ?? [], cardInfo)
    shareOut(bill.record)
    bill.sum()
  }

  /** Turns the bill to another customer. Cards, advances and coupons of the former one must not pay for it. */
  function turnTo(customer: Partial<ClientRecord>) {
    // Set first, because line pricing reads the customer from here.
    beside.customer = customer
    takeCard({})
    // Stored value may have come from a card that the bill itself never had.
    if (head().BillNo) dropCovers(bill.record)
    // `takeCard` returns early when the card's ID has not changed, so the lines are priced for the
    // new customer here in any case.
    discountLines(bill.record.items)
    shareOut(bill.record)
  }

  function takeCar(car: BillCar) {
    // Compared before the head is overwritten below. The same car with the same owner keeps its
    // card and covers.
    if (car.CarID !== head().CarID || car.ClientID !== head().ClientID) turnTo(car)
    beside.car = car
    put(head(), { ...headOfCar(car), ...senderOf(car) })
    takeTerms(partyDefaults(car, 'InvoiceType', 'SettleName'))
    showOpenTips(car)
    // The shop's terms come after the default customer's and so prevail, and they are set even if
    // loading that customer fails.
    if (!car.ClientID) return takeDefaultClient().finally(takeShopDefaults)
  }

  const takeClient = (ClientID: string) =>
    bill.fill(async () => {
      const client = await loadParty(ClientID)
      const {
        Addr: ClientAddr = '',
        TypeInnerCode: ClientTypeInnerCode = '',
        TypeName: ClientTypeName = '',
      } = client.master ?? {}
      turnTo(client)
      put(head(), partyFields(client), { ClientAddr, ClientTypeInnerCode, ClientTypeName })
      takeTerms({ InvoiceType: client.InvoiceType || '' })
    })

  /** Whoever pays for the cars that are not on file, or have no owner there. */
  async function takeDefaultClient() {
    const ClientID = shopOption(DEFAULT_CLIENT)
    if (ClientID) await takeClient(ClientID)
  }

  const takeShopDefaults = () => takeTerms(shopDefaults('InvoiceType', 'SettleName', 'CashBankCode'))

  const { begin } = useEditor(bill, {
    async begun() {
      // Emptied before the default washes are added, as those are priced by the card found here.
      put(beside, nobody())
      // If the list has not loaded yet this adds nothing, and `useWashItems` adds the washes when
      // it arrives.
      addDefaultItems(offered.data)
      await takeDefaultClient().finally(takeShopDefaults)
    },
    async opened({ master }) {
      setBillDate(master, 'BillSettleTime')
      const { CarID, ClientID, MCardID } = master
      // Until the car and the customer are loaded, the head's own fields stand in for the car, and
      // the card is known by its ID only.
      put(beside, nobody(), { car: CarID ? carAsNamed(master) : {}, cardInfo: { CardID: MCardID } })
      const [car, customer] = await Promise.all([CarID ? carOfHead(master) : {}, ClientID ? loadParty(ClientID) : {}])
      // The card is left out, so one that was taken during the loading is not overwritten.
      put(beside, { car, customer })
    },
    afterOpening,
  })

  // The customer becomes the default only once it has been loaded onto the bill.
  const makeDefaultClient = (ClientID: string) => takeClient(ClientID).then(() => rememberDefaultClient(ClientID))

  return {
    bill,
    beside,
    offered,
    begin,
    takeCar,
    takeCard,
    takeShopDefaults,
    makeDefaultClient,
  }
}
