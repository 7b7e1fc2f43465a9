import { latest } from '@shared/helpers/async'
import { put } from '@shared/helpers/records'
import { carAsNamed, recallCar } from '@shop/bills/carHead'
import { setBillDate } from '@shop/bills/checks'
import { loadParty, priceLinesFor } from '@shop/bills/party'
import { type BillKey, keyOf } from '@shop/bills/records'
import { useBill } from '@shop/bills/useBill'
import { useEditor } from '@shop/bills/useEditor'
import type { CardInfo } from '@shop/cards/records'
import { TAKE_PART } from '@shop/core/billTypes'
import { loadCard } from '@shop/lines/cards/loadCard'
import { addPart } from '@shop/lines/insertion/addPart'
import { salePrice } from '@shop/pricing/sums'
import { serviceBillApi } from '@shop/service/serviceBillApi'
import type { BillCar } from '@shop/ui/bills/billCar'
import type { BillParty } from '@shop/ui/bills/billParty'
import { reactive, toRef } from 'vue'
import { isBack, type TakeHead } from '../records'
import { takePartBill } from '../takeBills'
import { takePartApi } from '../takePartApi'
import { headOfOrder, partOfOrder } from './fromOrder'

const nobody = () => ({ car: {} as Partial<BillCar>, customer: {} as Partial<BillParty>, cardInfo: {} as CardInfo })

async function payerOf({ ClientID, CardID }: TakeHead) {
  const [customer, cardInfo] = await Promise.all([ClientID ? loadParty(ClientID) : {}, loadCard(CardID)])
  return { customer, cardInfo }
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
      put(beside, nobody())
      await Promise.all([recallCar(toRef(beside, 'car'), master), payerOf(master).then((payer) => put(beside, payer))])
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
    const payer = await payerOf(put(master, headOfOrder(order.master!)))
    const parts = rows.map((row) => partOfOrder(row, isBack(master), order.WXWriteOff ?? []))
    await addPart(record, record.Part, parts, 'selector', TAKE_PART, payer)
    salePrice(record)
    return { record, payer }
  })

  const takeOrder = (key: BillKey) =>
    bill.fill(async () => {
      const { record, payer } = await makeFor(key)
      bill.start(record)
      put(beside, payer, { car: carAsNamed(record.master) })
    })

  /** The new bill goes the same way as the one before it: taking parts, or bringing them back. */
  const clear = () => begin(fresh(bill.record.master.OutType))

  return { bill, beside, clear, takeOrder, mayGiveWay }
}
