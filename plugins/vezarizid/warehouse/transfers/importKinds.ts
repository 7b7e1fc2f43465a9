// The bills whose lines a transfer can copy.
import type { ListQuery, Page } from '@shared/server/listQuery'
import { underParam } from '@shop/bills/lists'
import type { BillKey, DraftRow } from '@shop/bills/records'
import { PURCHASE, STOCK_TAKING, TAKE_PART, TRANSFER_IN } from '@shop/core/billTypes'
import type { Part } from '@shop/pricing/records'
import { asMoney, asPrice, asQuantity } from '@shop/pricing/rounding'
import { purchaseApi } from '@shop/purchase/purchaseApi'
import { takePartApi } from '@shop/takeParts/takePartApi'
import { allocationApi } from '../allocationApi'
import { inventoryApi } from '../inventoryApi'
import type { CountLine } from '../records'
import { receivedMoney } from './transferBills'

export type ImportRow = BillKey & Partial<DraftRow> & { BillID?: string }
export type ImportLine = Pick<
  Part,
  'PartID' | 'PartCode' | 'PartName' | 'Amount' | 'Unit' | 'TaxInPrice' | 'TaxInMoney'
>

export interface ImportKind {
  /** The bill type. */
  value: string
  text: string
  placeholder: string
  search: string
  settled(query: ListQuery): Promise<Page<ImportRow>>
  lines(key: BillKey & { BillID: string }): Promise<ImportLine[] | undefined>
  /** For money that not everybody may see. */
  money?(value: number): number | string
}

const BY_PARTY = { placeholder: '单位名称/联系人/单号', search: 'ClientName,ClientLinkMan,BillNo' }

const asCounted = (line: CountLine): ImportLine => ({
  ...line,
  Amount: asQuantity(line.NewAmount),
  Unit: line.BaseUnit ?? '',
  TaxInPrice: asPrice(line.NewPrice),
  TaxInMoney: asMoney(line.NewMoney),
})

export const IMPORT_KINDS: ImportKind[] = [
  {
    value: String(PURCHASE),
    text: '采购单',
    ...BY_PARTY,
    settled: underParam(purchaseApi.getSettleBill),
    lines: async (key) => (await purchaseApi.getBillInfo(key)).details,
  },
  {
    value: String(TRANSFER_IN),
    text: '调入单',
    ...BY_PARTY,
    settled: allocationApi.getBillListIn,
    lines: async (key) => (await allocationApi.getBillInfoIn(key)).details,
    money: receivedMoney,
  },
  {
    value: String(STOCK_TAKING),
    text: '盘点单',
    placeholder: '单号/业务员/制单人',
    search: 'BillNo,PersonName,OperatorName',
    settled: underParam(inventoryApi.getBillList),
    lines: async (key) => (await inventoryApi.getBillDetail(key)).OrderLines?.map(asCounted),
  },
  {
    value: String(TAKE_PART),
    text: '领料单',
    ...BY_PARTY,
    settled: takePartApi.getTakePartListByBill,
    lines: async (key) => (await takePartApi.getTakePartInfo(key)).details,
  },
]

export const importKindOf = (billType: string) => IMPORT_KINDS.find(({ value }) => value === billType)
