// Orders from outside become sales. Each reads what it needs first, so that a refusal leaves the editor's bill as it was.
import { currDate } from '@shared/helpers/date'
import { newGuid } from '@shared/helpers/ids'
import { put } from '@shared/helpers/records'
import { onPicked } from '@shared/screens'
import { nameSalesman, storageFields } from '@shop/bills/defaults'
import { loadParty, partyFields } from '@shop/bills/party'
import type { BillKey } from '@shop/bills/records'
import { SALE } from '@shop/core/billTypes'
import { showOpenTips } from '@shop/customers/blocks/showOpenTips'
import { addPart } from '@shop/lines/insertion/addPart'
import { type Ordered, writeOff } from '@shop/lines/writeOffs'
import { Source } from '@shop/pricing/lineKinds'
import type { Part } from '@shop/pricing/records'
import type { MatchedOrder } from '@shop/supply/records'
import { supplyScreens } from '@shop/supply/routes'
import { setDefaultInfo } from '../counter/useCounter'
import type { SaleBill } from '../records'
import { saleBillApi } from '../saleApi'
import { saleScreens } from './routes'
import type { Sale } from './useSale'

/** The lines take the bill's warehouse, and the head then the first one. */
function takeLines({ master, details }: SaleBill) {
  const storage = storageFields(master.StorageID) ?? storageFields()
  for (const line of details) put(line, storage, { ID: line.ID || newGuid(), BillID: master.ID, selected: true })
  put(master, storageFields())
}

async function fromMallOrder({ bill, beside, begin }: Sale, wxBillID: string) {
  const order = bill.kind.read(await saleBillApi.WXOrderToSale({ wxBillID }))
  const customer = await loadParty(order.master.ClientID)
  await begin()
  const master = {
    ...bill.record.master,
    ...order.master,
    ...partyFields(customer),
    ID: newGuid(),
    BillDate: currDate(),
  }
  beside.customer = customer
  setDefaultInfo(master)
  takeLines(put(bill.record, order, { flag: 1, master }))
  await nameSalesman(bill.record.master)
}

async function fromHeadOfficeOrder(sale: Sale, lines: (Part & Ordered)[], ClientID: string) {
  const customer = await loadParty(ClientID)
  await sale.begin()
  await sale.takeCustomer(customer)
  showOpenTips(customer)
  const { record } = sale.bill
  const ofSale = { BillID: record.master.ID, BillType: SALE, FlagPart: 1 } as const
  record.WXWriteOff = lines.map((line) => writeOff(line, { ...ofSale, DetailID: line.ID, PartItemID: line.PartID }))
  await addPart(record, record.details, lines, 'zbwxSelector', SALE)
}

async function startPlatformSale(sale: Sale, ClientID: string, order: Partial<BillKey>) {
  const customer = await loadParty(ClientID)
  await sale.begin()
  const source = { OpBillType: Source.sourcingOrder, OpBillID: order.ID, OpBillNo: order.BillNo ?? '' }
  put(sale.bill.record.master, source)
  await sale.takeCustomer(customer)
  return sale.bill.record
}

async function fromPlatformOrder(sale: Sale, { order, lines }: MatchedOrder) {
  const record = await startPlatformSale(sale, order.YunClientID!, order)
  await addPart(record, record.details, lines, 'fqrtocaigou', SALE, { from: order })
}

async function fromPlatformOrderId(sale: Sale, order: BillKey) {
  const { master: buyer, details } = await saleBillApi.getGYLInfo({ ID: order.ID })
  takeLines(put(await startPlatformSale(sale, buyer.ClientID || buyer.ID, order), { details }))
}

/** Takes what the order screens hand over. */
export function onOrderHanded(sale: Sale) {
  const take = (work: Promise<unknown>) => sale.bill.fill(() => work.then(sale.bill.sum))
  onPicked<typeof saleScreens.saleEditor>({
    wxOrder: ({ wxBillID }) => take(fromMallOrder(sale, wxBillID)),
    zbwx: (lines, { info }) => take(fromHeadOfficeOrder(sale, lines, info.ClientID!)),
    gylOrder: (order) => take(fromPlatformOrderId(sale, order)),
  })
  onPicked<typeof supplyScreens.platformSale>({ easyPayDetail: (matched) => take(fromPlatformOrder(sale, matched)) })
}
