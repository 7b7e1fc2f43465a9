import { filledOnly, put, sameId } from '@shared/helpers/records'
import { isUploading } from '@shared/screens/uploads'
import { carAsNamed, loadCar } from '@shop/bills/carHead'
import { setBillDate } from '@shop/bills/checks'
import { nameSalesman } from '@shop/bills/defaults'
import { priceLinesFor } from '@shop/bills/party'
import type { BillKey } from '@shop/bills/records'
import { type Bill, useBill } from '@shop/bills/useBill'
import { useEditor } from '@shop/bills/useEditor'
import type { CardInfo } from '@shop/cards/records'
import { SERVICE } from '@shop/core/billTypes'
import { showOpenTips } from '@shop/customers/blocks/showOpenTips'
import { dropCovers } from '@shop/lines/cards/headCard'
import { useBillCard } from '@shop/lines/cards/useBillCard'
import type { ItemKind } from '@shop/lines/items/itemKinds'
import type { BillCar } from '@shop/ui/bills/billCar'
import type { CarInfo } from '@shop/ui/customers/records'
import { delPic } from '@shop/ui/pictures/delPic'
import { computed, nextTick, reactive } from 'vue'
import { type MaintenanceSteps, oilSteps, setCardInfo, setCarInfo, setDefaultInfo, takeOwnersRates } from './head/head'
import { serviceLines } from './lineKinds'
import { BillKind, type ServiceBill, type ServiceHead } from './records'
import type { ServiceKind } from './serviceBill'

export interface WorkTerms {
  /** What the bill is to `addItem` and to `addPart`. */
  itemsAs?: ItemKind
  partsAs?: number
  /** From the mileage to the next maintenance. False where that was agreed already, and stands. */
  maintenanceSteps?: ((head: ServiceHead) => MaintenanceSteps) | false
  /** Looks up the car of a stored bill, where the screen has a way of its own. */
  findCar?(CarID: string): Promise<CarInfo | undefined>
  /** Hears of every state in which the bill comes from the server. Before a save, that is not yet the `current` one. */
  onLoaded?(bill: Omit<ServiceBill, 'flag'>, current: ServiceBill): unknown
  /** Hears of every save, also of those that the line sections make. What follows the save waits for it. */
  onSaved?(sent: ServiceBill): unknown
}

export type ServiceWork = ReturnType<typeof createServiceWork>
export type ServiceEditing = ReturnType<typeof useServiceWork>

const nobody = () => ({
  car: {} as Partial<BillCar>,
  cardInfo: {} as CardInfo,
  isHistory: false,
  /** The files of removed pictures, which go after the next save. */
  dropped: [] as string[],
})

/** The bill's way from the server and back. */
function useStoredWork(kind: ServiceKind, terms: WorkTerms, beside: { dropped: string[] }, record?: ServiceBill) {
  async function load(key: BillKey) {
    const loaded = await kind.load(key)
    // What a card pays is entered at each settlement.
    if (kind.settle) put(loaded.master, { UseSCardMoney: 0, UseMCardIntegralAsMoney: 0 })
    terms.onLoaded?.(loaded, bill.record)
    return loaded
  }

  async function save(sent: ServiceBill) {
    kind.sum?.(sent)
    const keys = await kind.save(sent)
    delPic(beside.dropped.splice(0))
    await terms.onSaved?.({ ...sent, master: { ...sent.master, ...filledOnly(keys) } })
    return keys
  }

  const bill: Bill<ServiceBill> = useBill({ ...kind, load, save }, record)
  return bill
}

/** A service-type bill at work, with the car and the card that outlive its reloads. */
export function createServiceWork(kind: ServiceKind, terms: WorkTerms = {}, record?: ServiceBill) {
  const beside = reactive(nobody())
  priceLinesFor(() => beside.car)
  const bill = useStoredWork(kind, terms, beside, record)
  const takeCard = useBillCard(
    bill,
    beside,
    (cardInfo, former) => {
      setCardInfo(bill.record, cardInfo, former)
      bill.sum()
    },
    // An owner's only card comes by itself. A new bill without lines may still be left without a question.
    () => !!bill.record.master.BillNo || bill.record.Item.length + bill.record.Part.length > 0,
  )

  /** What the card block is finding out, before anything can be added that the card would price. */
  let card: Promise<unknown> = Promise.resolve()

  /** For lines that come together with the car. A refusal has been told, and leaves the bill without a card. */
  async function cardIsThere() {
    await nextTick()
    await card.catch(() => {})
  }

  /** Before the bill gets its car. */
  const clear = () => void put(beside, nobody())

  /** Writes the car into the bill as it is. */
  async function bindCar(car: BillCar) {
    const { master } = bill.record
    const former = beside.car
    const isOthers = !sameId(master.ClientID, car.ClientID)
    // A return gives back what was paid, whoever has the car by now.
    const isReturn = Number(master.BillKind) === BillKind.return
    beside.car = car
    showOpenTips(car)
    if (isOthers && !isReturn) {
      setCardInfo(bill.record, {}, beside.cardInfo)
      beside.cardInfo = {}
      dropCovers(bill.record)
    }
    setCarInfo(master, car, former, kind.notFromCar)
    if (isOthers || !former.CarID) {
      takeOwnersRates(master, car)
      bill.sum()
    }
    if (car.EmpID && !car.EmpName) await nameSalesman(master)
  }

  /** Brings the car and the card of a bill that was stored, or handed over. */
  async function recall({ master }: ServiceBill) {
    const { CarID, CarType, CarBrand: Brand, ClientID, MCardID } = master
    const named = { ...carAsNamed(master), CarType, Brand }
    put(beside, nobody(), { car: named, cardInfo: { CardID: MCardID }, isHistory: true })
    const car = CarID && (await loadCar(CarID, ClientID, terms.findCar))
    const head = bill.record.master
    if (!car || head.CarID !== CarID) return
    beside.car = car
    // Its class of hours prices new items.
    bill.quietly(() => (head.ManHourKind = car.ManHourKind ?? head.ManHourKind))
  }

  return {
    bill,
    beside,
    terms: { itemsAs: serviceLines.items, partsAs: SERVICE, maintenanceSteps: oilSteps, ...terms },
    sum: bill.sum,
    clear,
    bindCar,
    bringCard: (bring: () => unknown) => (card = bill.fill(bring)),
    cardIsThere,
    takeCard,
    recall,
    /** What the item and part sections are given: the bill, its card and its owner, and the screen's `own`. */
    sectionProps: <const Own extends object>(own: Own) =>
      computed(() => ({ billInfo: bill.record, cardInfo: beside.cardInfo, clientInfo: beside.car, ...own })),
  }
}

/** A service-type bill under edit. `afterOpening` runs once a saved one is there. */
export function useServiceWork(kind: ServiceKind, terms: WorkTerms = {}, afterOpening?: () => unknown) {
  const work = createServiceWork(kind, terms)
  const { bill, beside } = work
  /** What was handed over together with a car that is still on its way. */
  let awaited: (() => unknown) | undefined

  const editor = useEditor(bill, {
    begun({ master }) {
      work.clear()
      awaited = undefined
      setDefaultInfo(master)
      return nameSalesman(master)
    },
    opened(record, opener) {
      awaited = undefined
      // A draft's settlement is dated anew, but not by a desk that cannot settle it.
      if (kind.settle && opener === 'linshi') setBillDate(record.master, 'ServiceSettleDate')
      return work.recall(record)
    },
    afterOpening,
  })

  /** Another car begins another bill. What was entered before there was a car is for this one. */
  const takeCar = (car: BillCar) =>
    bill.fill(async () => {
      if (car.isEdit) return work.bindCar(car)
      const bring = awaited
      awaited = undefined
      const isWaitedFor = !beside.car.CarID && (bill.isChanged || isUploading())
      const bind = () => work.bindCar(car)
      await (isWaitedFor ? bind() : editor.begin().then(() => bill.begin(bind)))
      if (!bring) return
      await work.cardIsThere()
      await bring()
    })

  return {
    ...work,
    ...editor,
    takeCar,
    /** `bring` runs once a car has begun the bill. */
    withCar: (bring: () => unknown) => void (awaited = bring),
  }
}
