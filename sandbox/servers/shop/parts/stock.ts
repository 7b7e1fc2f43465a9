// What the stock ledger says of parts.
import type { PartRecord } from '../../../../plugins/vezarizid/parts/records'
import { grouped } from '../../../core/grouped'
import type { Fields } from '../../../core/http'
import { listPage, matching } from '../../../core/listQuery'
import { cents, figure, quantityOf, stockLedger, stockOf, sum } from '../books'
import { warehouses } from '../company'
import { companies } from '../people'
import { type Caller, shopActions } from '../server'
import { partOf, partRow, parts, usualWarehouse } from './catalogue'
import { byBarCode } from './master'
import { locationsOf } from './sampleParts'

type Warehouse = (typeof warehouses)[number]

/**
 * Only an exact match of the company code counts here, unlike in KC01002, which also lets longer
 * codes through.
 */
const warehousesOf = ({ person }: Caller) =>
  warehouses.filter(({ EntInnerCode }) => EntInnerCode === person.EntInnerCode)
const companyName = (code: string) => companies.find(({ EntInnerCode }) => EntInnerCode === code)?.EntName

/**
 * `ID` is split off and returned as `StorageID`, since the result is spread over a part's row and
 * would bring the warehouse's `ID` along. A part with no warning entry for this warehouse gets an
 * empty location and limits of 0.
 */
export function stockIn({ master, StorageWarn }: PartRecord, { ID, ...warehouse }: Warehouse) {
  const {
    Location = '',
    HighStorageAmount = 0,
    LowStorageAmount = 0,
  } = StorageWarn.find(({ StorageID }) => StorageID === ID) ?? {}
  const place = { ...warehouse, StorageID: ID, EntName: companyName(warehouse.EntInnerCode), Location }
  return { PartID: master.ID, ...place, HighStorageAmount, LowStorageAmount, ...stockOf(master.ID, ID) }
}

const asPlace = ({ ID: StorageID, StorageCode, StorageName }: Warehouse) => ({ StorageID, StorageCode, StorageName })
/**
 * The order of `among` is the order of preference, as the first match wins. `Number.MIN_VALUE` is
 * the smallest positive number, so by default anything above zero will do, while zero or negative
 * stock doesn't count.
 */
const holding = (partId: string, among: Warehouse[], atLeast = Number.MIN_VALUE) =>
  among.find(({ ID }) => stockOf(partId, ID).Amount >= atLeast)

/** Where a part is kept, or where it lies when none is there. */
export function warehouseOf(part: PartRecord, caller: Caller) {
  const own = warehousesOf(caller)
  // Compared by identity, so `usualWarehouse` has to return the very object from `warehouses`. If
  // it belongs to another company, the caller's first warehouse stands in; the caller's company
  // must have at least one.
  const usual = own.find((one) => one === usualWarehouse(part)) ?? own[0]!
  return holding(part.master.ID, [usual, ...own]) ?? usual
}

/** The line's warehouse, unless only another one of its company can give as much. */
export function placeWith(amount: number, { PartID, StorageID }: Fields) {
  // The given warehouse is tried first, then its sisters. Stock isn't added up between them: with
  // 3 in one and 4 in another, a line for 5 finds no place and the result is undefined.
  const given = warehouses.filter(({ ID }) => ID === StorageID)
  const among = warehouses.filter(({ EntInnerCode }) => EntInnerCode === given[0]?.EntInnerCode)
  const found = holding(PartID, [...given, ...among], amount)
  return found && asPlace(found)
}

/** Where goods went for a line, or where they came from. */
export function lastPlaceOf(lineId: string) {
  // The latest move of the line counts, so after goods have gone out and come back this tells
  // where they came back to. A line without moves gives undefined.
  const move = stockLedger.findLast(({ DetailID }) => DetailID === lineId)
  const found = warehouses.find(({ ID }) => ID === move?.StorageID)
  return found && asPlace(found)
}

/** A row for each part and each warehouse that has ever held it. */
export function stockRows() {
  // Going by past moves rather than by present stock keeps a row for a warehouse that has since
  // been emptied.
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
    // The cost price is worked out anew from the sums, as an average of the prices would ignore
    // the amounts: 10 pieces for 50 and 20 for 130 give 180 / 30 = 6. The fields not summed, such
    // as the location, come from the first row of the group.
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
  // Only `param` is passed on here; the rest of the query waits for `listPage`, which has to work
  // on joined rows. If someone asks for 5 or more, holdings of 3 and 4 must both survive this step
  // to be found as 7.
  const found = matching(rows, { param: param.filter(({ f }) => f !== 'Amount') }, byBarCode)
  return listPage(joinedBy(found, keyOf), { ...query, param: param.filter(({ f }) => f === 'Amount') })
}

/**
 * The keys are the values of `SType`: a row for each part and warehouse, for each part and
 * company, or for each part alone.
 */
const VIEWS: Record<string, (row: Row) => string> = {
  1: (row) => `${row.PartID} ${row.StorageID}`,
  2: (row) => `${row.PartID} ${row.EntInnerCode}`,
  3: (row) => row.PartID,
}

/** Newest first, each with what the warehouse held after it. */
function movements(query: Fields) {
  // The date condition is held back, because the running sums have to start at the first move. The
  // full query is applied at the end, when each row already carries its sums.
  const moves = matching(stockLedger, { param: (query.param ?? []).filter(({ f }: Fields) => f !== 'InOutBillDate') })
  const rows = moves.map(({ PartID, StorageID, Amount, CostMoney, line, bill, at }, index) => {
    const [side, other] = Amount < 0 ? ['Out', 'In'] : ['In', 'Out']
    // Sums up to and including this move, which relies on `moves` running from old to new: 10 in
    // and then 3 out show 10 and 7. They add up whatever matched, so they tell one warehouse's
    // stock only if the query names one part and one warehouse.
    const sofar = moves.slice(0, index + 1)
    // Each row fills the fields of one side and blanks those of the other. A move with amount 0
    // counts as incoming and has price 0, which avoids a division by zero.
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
  // Reversed only now, after the sums were built from the oldest move on.
  return listPage(rows.reverse(), query)
}

function storageInfo({ PartID, StorageID }: Fields, caller: Caller) {
  const part = partOf(PartID)
  // Without a known `StorageID` the answer is for the warehouse that `warehouseOf` picks for this
  // caller.
  return stockIn(part, warehouses.find(({ ID }) => ID === StorageID) ?? warehouseOf(part, caller))
}

export const ownStock = (partId: string, caller: Caller) =>
  stockOf(
    partId,
    warehousesOf(caller).map(({ ID }) => ID),
  )

shopActions({
  KC01002(query, { person }) {
    // Compares the start of the code, so a company also sees the warehouses of those whose codes
    // extend its own.
    const rows = stockRows().filter(({ EntInnerCode }) => EntInnerCode.startsWith(person.EntInnerCode))
    const page = stockPage(query, VIEWS[query.SType] ?? VIEWS[1]!, rows)
    // The joined rows carry their parts in `details`; this list leaves them out, while KC01009
    // sends them.
    return { ...page, rows: page.rows.map(({ details, ...row }) => row) }
  },
  KC01009: (query) => stockPage(query, VIEWS[3]!),
  TY01010: movements,
  TY01001: ({ ID }, caller) => warehousesOf(caller).map((warehouse) => stockIn(partOf(ID), warehouse)),
  // A list of pairs is answered with a list in the same order, a single pair with a single object.
  TY01008: (asked, caller) =>
    Array.isArray(asked) ? asked.map((pair) => storageInfo(pair, caller)) : storageInfo(asked, caller),
  TY01031: ({ PartID }, caller) =>
    String(PartID)
      .split(',')
      .map((id) => ({ PartID: id, Amount: ownStock(id, caller).Amount })),

  JC04004: (_data, caller) => ({ rows: warehousesOf(caller) }),
  JC04008: ({ StorageID }) => locationsOf(StorageID).map((Location) => ({ Location })),
})
