import { put } from '@shared/helpers/records'
import { latest } from '@shared/helpers/async'
import type { BillCar } from '@shop/ui/bills/billCar'
import type { BillParty } from '@shop/ui/bills/billParty'
import { carAsNamed, carOfHead } from '@shop/bills/carHead'
import { setBillDate } from '@shop/bills/checks'
import { loadParty, priceLinesFor } from '@shop/bills/party'
import { keyOf, type BillKey } from '@shop/bills/records'
import { useBill } from '@shop/bills/useBill'
import { useEditor } from '@shop/bills/useEditor'
import type { CardInfo } from '@shop/cards/records'
import { loadCard } from '@shop/lines/cards/loadCard'
import { addPart } from '@shop/lines/insertion/addPart'
import { salePrice } from '@shop/pricing/sums'
import { serviceBillApi } from '@shop/service/serviceBillApi'
import { reactive } from 'vue'
import { TAKE_PART } from '@shop/core/billTypes'
import { isBack, type TakeHead } from '../records'
import { takePartBill } from '../takeBills'
import { takePartApi } from '../takePartApi'
import { headOfOrder, partOfOrder } from './fromOrder'

const nobody = () => ({ car: {} as Partial<BillCar>, customer: {} as Partial<BillParty>, cardInfo: {} as CardInfo })

async function partiesOf({
  CarID = '',
  CarCode = '',
  CarVIN = '',
  ClientName = '',
  ClientMobile = '',
  ClientID,
  CardID,
}: TakeHead) {
  const [car, customer, cardInfo] = await Promise.all([
    carOfHead({ CarID, CarCode, CarVIN, ClientName, ClientMobile, ClientID }),
    ClientID ? loadParty(ClientID) : {},
    loadCard(CardID),
  ])
  return { car, customer, cardInfo }
}

function fresh(OutType: number) {
  const record = takePartBill.blank()
  record.master.OutType = OutType
  return record
}

/** A take-part bill under edit, with the car, the customer and the card of its repair order. */
export function useTake(firstKind: number) {
  const bill = useBill(takePartBill, fresh(firstKind))
  const beside = reactive(nobody())
  priceLinesFor(() => beside.customer)

  const { begin, mayGiveWay } = useEditor(bill, {
    begun: () => void put(beside, nobody()),
    async opened({ master }) {
      setBillDate(master, 'BillDate')
      put(beside, nobody(), { car: carAsNamed(master) })
      put(beside, await partiesOf(master))
    },
  })

  /** The bill on the screen stays until the new one is complete. */
  const makeFor = latest(async (key: BillKey) => {
    const record = fresh(Number(isBack(bill.record.master)))
    const { master } = record
    const [order, { rows }] = await Promise.all([
      serviceBillApi.getBillInfo(keyOf(key)),
      takePartApi.takePart_bottom({ OutType: master.OutType, BillID: key.ID }),
    ])
    const parties = await partiesOf(put(master, headOfOrder(order.master!)))
    const parts = (rows ?? []).map((row) => partOfOrder(row, isBack(master), order.WXWriteOff ?? []))
    await addPart(record, record.Part, parts, 'selector', TAKE_PART, parties)
    salePrice(record)
    return { record, parties }
  })

  const takeOrder = (key: BillKey) =>
    bill.fill(async () => {
      const { record, parties } = await makeFor(key)
      bill.start(record)
      put(beside, parties)
    })

  /** The new bill goes the same way as the one before it: taking parts, or bringing them back. */
  const clear = () => begin(fresh(bill.record.master.OutType))

  return { bill, beside, clear, takeOrder, mayGiveWay }
}
