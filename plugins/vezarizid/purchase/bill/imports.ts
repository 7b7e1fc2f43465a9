// What comes into a purchase bill from elsewhere. Orders are read first, so that a refusal leaves the bill as it was.
import { currDate } from '@shared/helpers/date'
import { given, put } from '@shared/helpers/records'
import { onPicked } from '@shared/screens'
import { existing, withHead } from '@shared/server/failure'
import { appStore } from '@shared/store/appStore'
import { passes } from '@shared/ui/form/refusal'
import { PURCHASE } from '@shop/core/billTypes'
import { clientApi, partnerRow } from '@shop/customers/clientApi'
import { addPart } from '@shop/lines/insertion/addPart'
import { partChangeStorage } from '@shop/lines/insertion/partLine'
import { type ChosenPart, currentParts, getPartsList, priced } from '@shop/lines/insertion/partList'
import { lock } from '@shop/lines/orderLocks'
import { Source } from '@shop/pricing/lineKinds'
import { costOf, partTaxInMoney, partTaxInPrice } from '@shop/pricing/partMoney'
import type { Part } from '@shop/pricing/records'
import { asMoney } from '@shop/pricing/rounding'
import { supplierScreens } from '@shop/suppliers/routes'
import type { MatchedOrder } from '@shop/supply/records'
import { supplyScreens } from '@shop/supply/routes'
import { supplyMallApi } from '@shop/supply/supplyMallApi'
import type { ClientRow } from '@shop/ui/customers/records'
import dayjs from 'dayjs'
import { logisticsFields } from '../editor/supplier'
import type { Purchase } from '../editor/usePurchase'
import { pastPriceObjection } from '../lines/purchaseLine'
import type { PurchaseBill, TradedLine } from '../records'
import { purchaseScreens } from '../routes'
import { isBuyInOut } from './purchaseBill'

type Edited = Purchase<PurchaseBill>
type PastPrice = Pick<Part, 'ID' | 'PartID' | 'TaxInPrice'>

/** The goods come in a minute before the bill that takes them out, unless that is a repair still under way. */
async function takeWantedParts(record: PurchaseBill) {
  const { purchaseParts, purchaseSourceBillDate: takenAt, purchaseSourceBillType } = appStore
  if (takenAt && purchaseSourceBillType !== 'service')
    record.master.BillDate = dayjs(takenAt).subtract(1, 'minute').format('YYYY-MM-DD HH:mm:ss')
  const { ClientID: clientID, TaxRate: taxRate } = record.master
  const terms = { billType: PURCHASE, stockType: 'buy', clientID, taxRate } as const
  const parts = await getPartsList(purchaseParts as ChosenPart[], terms)
  await addPart(record, record.details, parts, 'selector', PURCHASE)
}

async function takeLogistics({ master }: PurchaseBill, { WuLiuClientID }: ClientRow) {
  if (WuLiuClientID)
    put(master, logisticsFields(withHead(await clientApi.getClientInfoByIDNew({ ID: WuLiuClientID })).master))
}

function takePastPrice({ master, details }: PurchaseBill, { ID, PartID, TaxInPrice }: PastPrice) {
  const line = details.find((line) => line.ID === ID && line.PartID === PartID)
  if (!line || !passes(pastPriceObjection(master, line))) return
  line.TaxInPrice = TaxInPrice
  partTaxInPrice(line)
}

async function takePastLines(record: PurchaseBill, rows: TradedLine[]) {
  if (!passes(lock(record.master, 'pastLines'))) return
  const parts = await currentParts(rows, 'buy')
  // Without a warehouse of its own, a line comes to the bill's.
  const lines = parts.map((part) => {
    const { BuyDefault, SaleDefault, ...line } = priced(part, 0, { keepPrices: true })
    return { ...line, StorageID: '', MaxAmoutn: part.source.Amount }
  })
  const added = await addPart(record, record.details, lines, 'saleSelector', PURCHASE)
  // What was paid then is no list price.
  for (const line of added) put(line, { OldPrice: 0, OldMoney: 0, CostMoney: costOf(line) })
}

async function fromPlatformOrder({ bill, begin, takeSupplier }: Edited, { order, lines }: MatchedOrder) {
  const supplier = existing(await partnerRow(order.YunClientID!))
  // What has been saved is a purchase of its own.
  if (bill.record.master.BillNo) await begin()
  const record = put(bill.record, { details: [], signpic: [] })
  await takeSupplier(supplier)
  put(record.master, { OpBillType: Source.sourcingOrder, OpBillID: order.ID, OpBillNo: order.BillNo })
  await addPart(record, record.details, lines, 'fqrtocaigou', PURCHASE, { from: order })
}

async function fromMallOrder({ bill, takeSupplier }: Edited, BillNo: string) {
  const sent = await supplyMallApi.getShopBillInfo({ BillNo, DetailID: '' })
  // What the mall leaves open is as in any purchase, above all that its goods come into stock.
  const head = sent?.master && { ...bill.kind.blank().master, ...given(sent.master) }
  const order = bill.kind.read({ ...sent, master: head })
  const { ClientID } = order.master
  // The mall's seller need not be one of the shop's suppliers yet: then the user chooses one.
  const supplier = ClientID ? await partnerRow(ClientID) : undefined
  const today = { BillDate: currDate(), BillCreateTime: currDate(), OpBillType: Source.mallOrder }
  bill.start({ ...order, flag: 1, master: { ...order.master, ...today } })
  const { master, details } = bill.record
  const named = takeSupplier(supplier)

  // The goods go to the warehouse also when its stock does not come.
  const { TaxRate, StorageID, StorageName } = master
  for (const line of details) {
    const TaxInMoney = asMoney(line.TaxInPrice * line.Amount)
    put(line, { FlagSend: 0, TaxRate, MaxAmoutn: line.Amount, TaxInMoney, StorageID, StorageName })
    partTaxInMoney(line)
  }
  await Promise.all([named, ...details.map((line) => partChangeStorage(line, StorageID))])
}

async function fromTracedOrder({ bill, takeSupplier }: Edited, order: Pick<PurchaseBill, 'master' | 'details'>) {
  await takeSupplier(existing(await partnerRow(order.master.ClientID!)))
  await addPart(bill.record, bill.record.details, order.details, 'saleSelector', PURCHASE)
}

/** Takes what the pickers and the order screens hand over. */
export function onImports(purchase: Edited) {
  const { bill } = purchase
  const take = (work: () => unknown) => bill.fill(() => Promise.resolve(work()).finally(bill.sum))
  let wantsParts = isBuyInOut()

  async function buyFrom(row: ClientRow) {
    const isFirst = wantsParts
    wantsParts = false
    const named = purchase.takeSupplier(row)
    await Promise.all([named, takeLogistics(bill.record, row), isFirst && takeWantedParts(bill.record)])
  }

  onPicked<typeof supplierScreens.supplierSelector>({
    supplerQuery: (row) => take(() => buyFrom(row)),
  })
  onPicked<typeof purchaseScreens.tradeHistory>({
    setPrice: (price) => take(() => takePastPrice(bill.record, price)),
    insertPart: (rows) => take(() => takePastLines(bill.record, rows)),
  })
  onPicked<typeof supplyScreens.platformPurchase>({
    fqr: (matched) => take(() => fromPlatformOrder(purchase, matched)),
  })
  onPicked<typeof supplyScreens.mallOrder>({ shopbill: ({ BillNo }) => take(() => fromMallOrder(purchase, BillNo)) })
  onPicked<typeof supplyScreens.tracedBill>({ zhuisu: (order) => take(() => fromTracedOrder(purchase, order)) })
}
