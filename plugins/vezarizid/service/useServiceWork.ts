import { filledOnly } from '@shared/helpers/records'
import { delPic } from '@shop/ui/pictures/delPic'
import type { BillCar } from '@shop/ui/bills/billCar'
import { loadCar } from '@shop/bills/carHead'
import { setBillDate } from '@shop/bills/checks'
import { nameSalesman } from '@shop/bills/defaults'
import { priceLinesFor } from '@shop/bills/party'
import type { BillKey } from '@shop/bills/records'
import { useBill } from '@shop/bills/useBill'
import { idOfCard, type CardInfo } from '@shop/cards/records'
import { showOpenTips } from '@shop/customers/blocks/showOpenTips'
import { refreshCard } from '@shop/lines/cards/headCard'
import { Calculation, type SumMode } from '@shop/pricing/serviceSums'
import { computed, reactive } from 'vue'
import { oilSteps, setCardInfo, setCarInfo, setDefaultInfo, takeOwnersRates, type MaintenanceSteps } from './head/head'
import { SERVICE, type ServiceBill, type ServiceHead } from './records'
import type { ServiceKind } from './serviceBill'

export interface WorkTerms {
  /** Another screen's bill, which is then worked on in place. */
  record?: ServiceBill
  /** What the bill is to `addItem` and to `addPart`. */
  itemsAs?: string
  partsAs?: number
  sumMode?: SumMode
  maintenanceSteps?(head: ServiceHead): MaintenanceSteps
  /** Hears of every save, also of those that the line sections make. */
  onSaved?(sent: ServiceBill): unknown
}

export type ServiceWork = ReturnType<typeof useServiceWork>

/** A service-type bill under edit, with the car and the card that outlive its reloads. */
export function useServiceWork(kind: ServiceKind, terms: WorkTerms = {}) {
  const beside = reactive({
    car: {} as Partial<BillCar>,
    cardInfo: {} as CardInfo,
    /** Opened from a stored bill, whose lack of a card is a decision. */
    isHistory: false,
    /** The files of removed pictures, which go after the next save. */
    dropped: [] as string[],
  })
  priceLinesFor(() => ({ master: beside.car.master }))

  /** What a card was to pay is asked anew at the settlement. */
  async function load(key: BillKey) {
    const loaded = await kind.load(key)
    Object.assign(loaded.master, { UseSCardMoney: 0, UseMCardIntegralAsMoney: 0 })
    return loaded
  }

  async function save(sent: ServiceBill) {
    const keys = await kind.save(sent)
    delPic(beside.dropped.splice(0))
    terms.onSaved?.({ ...sent, master: { ...sent.master, ...filledOnly(keys) } })
    return keys
  }

  const bill = useBill({ ...kind, load, save }, terms.record)
  const sum = () => Calculation(bill.record, terms.sumMode)

  /** The card of a reopened bill, until the card block has brought it. Its discounts are in the lines already. */
  let awaitedCard = ''
  /** What was handed over together with a car that is still on its way. */
  let awaited: { plate: string; then(): unknown } | undefined

  function clear() {
    const blank = kind.blank()
    setDefaultInfo(blank.master)
    bill.start(blank)
    Object.assign(beside, { car: {}, cardInfo: {}, isHistory: false, dropped: [] })
    awaitedCard = ''
    awaited = undefined
  }

  /** Writes the car into the bill as it is. */
  async function bindCar(car: BillCar) {
    const { master } = bill.record
    const { ClientID, CarID } = beside.car
    beside.car = car
    if (car.ClientID !== ClientID) showOpenTips(car)
    setCarInfo(master, car)
    if (!CarID) takeOwnersRates(master, car)
    if (!car.EmpID || !car.EmpName) await nameSalesman(master)
  }

  /** Another car begins another bill. */
  const takeCar = (car: BillCar) =>
    bill.fill(async () => {
      if (car.isEdit) return bindCar(car)
      const brought = awaited?.plate === car.CarCode ? awaited : undefined
      clear()
      await bindCar(car)
      bill.markUnchanged()
      await brought?.then()
    })

  function takeCard(cardInfo: CardInfo) {
    const card = cardInfo.card ?? {}
    const isRestored = awaitedCard && awaitedCard === idOfCard(card)
    awaitedCard = ''
    beside.cardInfo = cardInfo
    if (isRestored) return bill.quietly(() => refreshCard(bill.record.master, card))
    const apply = () => {
      setCardInfo(bill.record, cardInfo)
      sum()
    }
    const { master, Item, Part } = bill.record
    // An owner's only card comes by itself: a new bill without lines is none to lose for it.
    return master.BillNo || Item.length || Part.length ? apply() : bill.quietly(apply)
  }

  /** Brings the car and the card of the bill that is at hand. */
  async function recall() {
    const { master } = bill.record
    const { CarID, CarCode, CarVIN, CarType, CarBrand: Brand, ClientID, ClientName, ClientMobile, MCardID } = master
    const named = { CarID, CarCode, CarVIN, CarType, Brand, ClientID, ClientName, ClientMobile }
    awaitedCard = MCardID
    awaited = undefined
    Object.assign(beside, { car: named, cardInfo: { CardID: MCardID }, isHistory: true, dropped: [] })
    const car = CarID && (await loadCar(CarID))
    if (!car || bill.record.master.CarID !== CarID) return
    beside.car = car
    bill.quietly(() => (bill.record.master.ManHourKind = car.ManHourKind ?? master.ManHourKind))
  }

  const reopen = (key: BillKey) =>
    bill.fill(async () => {
      // A desk that cannot settle must not date the settlement.
      await bill.open(key, ({ master }) => kind.settle && setBillDate(master, 'ServiceSettleDate'))
      await recall()
    })

  if (!terms.record) clear()
  return {
    bill,
    beside,
    terms: { itemsAs: 'service', partsAs: SERVICE, maintenanceSteps: oilSteps, ...terms },
    sum,
    clear,
    bindCar,
    takeCar,
    takeCard,
    recall,
    reopen,
    /** What the item and part sections are given: the bill, its card and its owner, and the screen's `own`. */
    sectionProps: <const Own extends object>(own: Own) =>
      computed(() => ({ billInfo: bill.record, cardInfo: beside.cardInfo, clientInfo: beside.car, ...own })),
    /** Runs once this car has begun the bill. When it cannot be loaded, the user may pick it again; another drops it. */
    withCar: (plate: string, then: () => unknown) => void (awaited = { plate, then }),
  }
}
