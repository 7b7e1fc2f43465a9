// What other screens hand to a service-type editor. Each source is read first, so that a refusal leaves the bill as it was.
import { put } from '@shared/helpers/records'
import { type Named, onPicked, onShown } from '@shared/screens'
import { loadCar } from '@shop/bills/carHead'
import type { BillKey } from '@shop/bills/records'
import { SERVICE } from '@shop/core/billTypes'
import { reservationApi } from '@shop/frontOffice/reservationApi'
import { ORDER_WAYS } from '@shop/frontOffice/reservations/records'
import { inspectionScreens } from '@shop/inspection/routes'
import { addItem } from '@shop/lines/insertion/addItem'
import { addPart } from '@shop/lines/insertion/addPart'
import { getItemsList } from '@shop/lines/insertion/itemList'
import type { ItemSource } from '@shop/lines/insertion/itemSources'
import { getPartsList } from '@shop/lines/insertion/partList'
import type { PartSource } from '@shop/lines/insertion/partSources'
import { type Ordered, writeOff } from '@shop/lines/writeOffs'
import { useCataloguePickers } from '@shop/parts/pickers'
import { Source } from '@shop/pricing/lineKinds'
import type { CarInfo } from '@shop/ui/customers/records'
import { hasCar } from '../checks'
import type { Failure, ServiceBill } from '../records'
import { serviceScreens } from '../routes'
import type { ServiceEditing, ServiceWork } from '../useServiceWork'
import { onPackagePicked } from './packages'

type Origin = 'selector' | 'adjust' | 'others' | 'examination' | 'zbwxSelector'

function inserter({ bill, beside, terms, sum }: ServiceWork) {
  function summed<Lines>(lines: Lines) {
    sum()
    return lines
  }
  return {
    items: (sources: ItemSource[], origin: Origin) =>
      addItem(bill.record, bill.record.Item, sources, origin, beside.cardInfo, terms.itemsAs).then(summed),
    parts: (sources: PartSource[], origin: Origin, billType = terms.partsAs) =>
      addPart(bill.record, bill.record.Part, sources, origin, billType, beside).then(summed),
  }
}

const lackedBy = ({ Item }: ServiceBill, items: ItemSource[]) =>
  items.filter(({ ItemCode }) => !Item.some((line) => line.ItemCode === ItemCode))

interface Findings {
  ID?: string
  itemList?: ItemSource[]
  partList?: PartSource[]
}

/** An inspection hands its findings over each time it is left, so those that the bill has already are passed over. */
async function takeFindings(work: ServiceWork, { itemList = [], partList = [] }: Findings) {
  const { record } = work.bill
  const parts = partList.filter(({ PartID }) => !record.Part.some((line) => line.PartID === PartID))
  await inserter(work).items(lackedBy(record, itemList), 'examination')
  await inserter(work).parts(parts, 'examination', SERVICE)
}

// prettier-ignore
const AS_RESERVED = [
  'OrderDate', 'OrderDetail', 'BusinessCategory', 'PersonID', 'PersonName', 'BillRemark', 'ManHourKind', 'CarID', 'CarCode',
  'CarType', 'CarTypeID', 'ClientID', 'ClientCode', 'ClientName', 'ClientMobile', 'ClientLinkMan', 'ClientTel',
  'EngineOilLevel', 'MainRepairer', 'SelfNo', 'ClientTypeInnerCode',
] as const

/** Begins a new bill from a reservation. Its lines keep the prices that were agreed. */
async function bindYuYueData(work: ServiceEditing, BillNo: string, onCar?: (plate: string) => unknown) {
  const { master: booked, Item, Part, Other } = await reservationApi.getReserveDetail({ BillNo })
  const car = booked.CarID ? await loadCar(booked.CarID) : undefined
  await work.begin()
  const { record } = work.bill
  const { master } = record
  for (const field of AS_RESERVED) put(master, { [field]: booked[field] ?? '' })
  put(master, { OpBillID: booked.ID, OpBillNo: booked.BillNo })
  master.OrderType = ORDER_WAYS[Number(booked.OrderType)]?.text ?? ''
  record.Other = (Other ?? []).map((fee) => ({ ...fee, selected: true }))
  if (car) await work.bindCar(car)
  onCar?.(master.CarCode)
  await work.cardIsThere()

  const { cardInfo } = work.beside
  const terms = { billType: SERVICE, clientID: master.ClientID, taxRate: master.TaxRate, cardInfo, keepPrices: true }
  await inserter(work).items(await getItemsList(record, Item ?? [], terms), 'selector')
  const parts = await getPartsList(Part ?? [], { ...terms, stockType: 'sale' })
  await addPart(record, record.Part, parts, 'selector', SERVICE, { cardInfo })
  work.sum()
}

type WeChatOrder = Named<{ zbwx: (ItemSource & Ordered)[] }> & {
  part: (PartSource & Ordered)[]
  info: CarInfo
  billInfo: { order_id: string; order_no: string }
}

/** What a repair begins with: a car, a saved bill, a reservation, an inspection, or an order from outside. */
export type RepairSource =
  | Named<{
      carDetail: { carCode: string }
      linshi: BillKey
      reserve: { reserve: { master: Pick<BillKey, 'BillNo'> } }
      examination: Findings
      waipaiDetail: Failure[]
    }>
  | WeChatOrder

async function takeWeChatOrder(work: ServiceWork, { item, part, billInfo }: WeChatOrder) {
  const { record } = work.bill
  const { master, WXWriteOff } = record
  put(master, { OpBillID: billInfo.order_id, OpBillNo: billInfo.order_no, OpBillType: Source.weChatOrder })
  const ofBill = { BillID: master.ID, BillType: SERVICE }
  for (const row of item)
    for (const { ID: DetailID, ItemID: PartItemID } of await inserter(work).items([row], 'zbwxSelector'))
      WXWriteOff.push(writeOff(row, { ...ofBill, DetailID, PartItemID, FlagPart: 2 }))
  // Goods keep the ids that the order's screen has given them.
  for (const row of part)
    WXWriteOff.push(writeOff(row, { ...ofBill, DetailID: row.ID!, PartItemID: row.PartID!, FlagPart: 1 }))
  await addPart(record, record.Part, part, 'zbwxSelector', SERVICE)
  work.sum()
}

/** The hand-overs that begin a bill, apart from those that the editor and the car block take. */
export function onBillSources(work: ServiceEditing, onReservedCar?: (plate: string) => unknown) {
  const fromReservation = (BillNo: string) => work.bill.fill(() => bindYuYueData(work, BillNo, onReservedCar))
  onPicked<typeof serviceScreens.serviceDrafts>({ yuyue: ({ BillNo }) => fromReservation(BillNo) })
  onPicked<typeof serviceScreens.serviceEditor>({
    reserve: ({ reserve }) => fromReservation(reserve.master.BillNo),
    examination: (findings) =>
      work.withCar(() => {
        const { record } = work.bill
        // A full repair does not name its inspection.
        if (work.terms.partsAs === SERVICE) record.examBillID = record.master.examBillID = findings.ID
        return takeFindings(work, findings)
      }),
  })
  // An order of goods alone has no `item`.
  onShown(({ handed }) => {
    if (handed?.paramName !== 'zbwx') return
    const order = handed as WeChatOrder
    work.withCar(() => takeWeChatOrder(work, order))
  })
  onPicked<typeof serviceScreens.serviceLines>({
    selected: (edited, { state }) => (state === 'delete' ? work.begin() : put(work.bill.record, edited)),
  })
}

/** The hand-backs that add to the bill at hand, or bring it back changed. */
export function onBillChanges(work: ServiceWork) {
  const { bill } = work
  const insert = inserter(work)

  onPackagePicked(work)
  onPicked<typeof inspectionScreens.inspectionEditor>({
    service_select_examination: (findings) => bill.fill(() => takeFindings(work, findings)),
  })
  onPicked<typeof inspectionScreens.modelAdvice>({
    service_select_others: ({ part, item }) =>
      bill.fill(async () => {
        await insert.parts(part, 'others')
        // What is due comes ticked, although the bill may have it already.
        await insert.items(lackedBy(bill.record, item), 'others')
      }),
  })

  const change = (changes: Partial<ServiceBill>) => bill.fill(() => put(bill.record, changes))
  onPicked<typeof serviceScreens.commissionSplit>({ commission: (Perf) => change({ Perf }) })
  onPicked<typeof serviceScreens.serviceSettle>({ settleBill: (JSSignImg) => change({ JSSignImg }) })
  onPicked<typeof serviceScreens.faultDiagram>({ faultPic: change })
  onPicked<typeof serviceScreens.receptionInfo>({ editbill: change })
  onPicked<typeof serviceScreens.serviceComplete>({ complete: change })
}

/** These functions open a selector, and add what is chosen there as adjustment lines. */
export function useAdjustments(work: ServiceWork) {
  const { bill, beside } = work
  const { pickItems, pickParts } = useCataloguePickers()
  const insert = inserter(work)
  function terms() {
    const { ManHourKind, ClientID: ClientId } = bill.record.master
    return { cardInfo: beside.cardInfo, clientInfo: beside.car.master, ManHourKind, ClientId, BillType: SERVICE }
  }

  return {
    addItems: () =>
      hasCar(bill.record) &&
      pickItems({ paramName: 'service_select_item_adjust', ...terms() }, (items) =>
        bill.fill(() => insert.items(items, 'adjust')),
      ),
    addParts: () =>
      hasCar(bill.record) &&
      pickParts({ paramName: 'service_select_part_adjust', ...terms() }, (parts) =>
        bill.fill(() => insert.parts(parts, 'adjust')),
      ),
  }
}
