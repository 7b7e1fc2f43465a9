// What the stock ledger says of parts.
import type { PartRecord } from '../../../../plugins/vezarizid/parts/records'
import { grouped } from '../../../core/grouped'
import type { Fields } from '../../../core/http'
import { listPage, matching } from '../../../core/listQuery'
import { cents, figure, quantityOf, stockLedger, stockOf, sum } from '../books'
import { warehouses } from '../company'
import { companies } from '../people'
import { shopActions, type Caller } from '../server'
import { partOf, partRow, parts } from './catalogue'
import { byBarCode } from './master'
import { locationsOf } from './sampleParts'

type Warehouse = (typeof warehouses)[number]

export const warehousesOf = ({ person }: Caller) =>
  warehouses.filter(({ EntInnerCode }) => EntInnerCode === person.EntInnerCode)
const companyName = (code: string) => companies.find(({ EntInnerCode }) => EntInnerCode === code)?.EntName

export function stockIn({ master, StorageWarn }: PartRecord, { ID, ...warehouse }: Warehouse) {
  const {
    Location = '',
    HighStorageAmount = 0,
    LowStorageAmount = 0,
  } = StorageWarn.find(({ StorageID }) => StorageID === ID) ?? {}
  const place = { ...warehouse, StorageID: ID, EntName: companyName(warehouse.EntInnerCode), Location }
  return { PartID: master.ID, ...place, HighStorageAmount, LowStorageAmount, ...stockOf(master.ID, ID) }
}

/** A row for each part and each warehouse that has ever held it. */
export function stockRows() {
  const held = new Set(stockLedger.map(({ PartID, StorageID }) => `${PartID} ${StorageID}`))
  return parts.flatMap((part) =>
    warehouses
      .filter(({ ID }) => held.has(`${part.master.ID} ${ID}`))
      .map((warehouse) => ({ ...partRow(part), ...stockIn(part, warehouse) })),
  )
}
type Row = ReturnType<typeof stockRows>[number]

const joinedBy = (rows: Row[], keyOf: (row: Row) => string) =>
  grouped(rows, keyOf).map(([, details]) => {
    const [Amount, CostMoney] = [sum(details, (row) => row.Amount, 6), sum(details, (row) => row.CostMoney)]
    return {
      ...details[0],
      Amount,
      CostMoney,
      CostPrice: Amount ? Number((CostMoney / Amount).toFixed(4)) : 0,
      details,
    }
  })

/** The quantity is compared after the rows are joined, all else before. */
function stockPage(query: Fields, keyOf: (row: Row) => string, rows = stockRows()) {
  const param: Fields[] = query.param ?? []
  const found = matching(rows, { param: param.filter(({ f }) => f !== 'Amount') }, byBarCode)
  return listPage(joinedBy(found, keyOf), { ...query, param: param.filter(({ f }) => f === 'Amount') })
}

const VIEWS: Record<string, (row: Row) => string> = {
  1: (row) => `${row.PartID} ${row.StorageID}`,
  2: (row) => `${row.PartID} ${row.EntInnerCode}`,
  3: (row) => row.PartID,
}

/** Newest first, each with what the warehouse held after it. */
function movements(query: Fields) {
  const moves = matching(stockLedger, { param: (query.param ?? []).filter(({ f }: Fields) => f !== 'InOutBillDate') })
  const rows = moves.map(({ PartID, StorageID, Amount, CostMoney, line, bill, at }, index) => {
    const [side, other] = Amount < 0 ? ['Out', 'In'] : ['In', 'Out']
    const sofar = moves.slice(0, index + 1)
    return {
      PartID,
      StorageID,
      OpBillType: String(bill.master.BillType),
      InOutBillDate: at,
      ClientName: bill.master.ClientName ?? '',
      SalePrice: Amount < 0 ? figure(line.TaxInPrice) : '',
      [`${side}Amount`]: Math.abs(Amount),
      [`${side}Price`]: Amount && cents(CostMoney / Amount),
      [`${side}Money`]: Math.abs(CostMoney),
      ...Object.fromEntries(['Amount', 'Price', 'Money'].map((field) => [other + field, ''])),
      AmountSum: quantityOf(sofar),
      MoneySum: sum(sofar, (move) => move.CostMoney),
    }
  })
  return listPage(rows.reverse(), query)
}

function storageInfo({ PartID, StorageID }: Fields, caller: Caller) {
  return stockIn(partOf(PartID), warehouses.find(({ ID }) => ID === StorageID) ?? warehousesOf(caller)[0]!)
}

export const ownStock = (partId: string, caller: Caller) =>
  stockOf(
    partId,
    warehousesOf(caller).map(({ ID }) => ID),
  )

shopActions({
  KC01002(query, { person }) {
    const rows = stockRows().filter(({ EntInnerCode }) => EntInnerCode.startsWith(person.EntInnerCode))
    const page = stockPage(query, VIEWS[query.SType] ?? VIEWS[1]!, rows)
    return { ...page, rows: page.rows.map(({ details, ...row }) => row) }
  },
  KC01009: (query) => stockPage(query, VIEWS[3]!),
  TY01010: movements,
  TY01001: ({ ID }, caller) => warehousesOf(caller).map((warehouse) => stockIn(partOf(ID), warehouse)),
  TY01008: (asked, caller) =>
    Array.isArray(asked) ? asked.map((pair) => storageInfo(pair, caller)) : storageInfo(asked, caller),
  TY01031: ({ PartID }, caller) =>
    String(PartID)
      .split(',')
      .map((id) => ({ PartID: id, Amount: ownStock(id, caller).Amount })),

  JC04004: (_data, caller) => ({ rows: warehousesOf(caller) }),
  JC04008: ({ StorageID }) => locationsOf(StorageID).map((Location) => ({ Location })),
})
