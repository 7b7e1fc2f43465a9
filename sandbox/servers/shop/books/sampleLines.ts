// Lines and heads of sample bills, as an editor would have sent them.
import type { Fields } from '../../../core/http'
import { warehouses } from '../company'
import { itemOf, itemRow, partOf, partRow, usualWarehouse } from '../parts/catalogue'
import { HEAD_OFFICE, type Person } from '../people'
import { cents, figure, joined, sum } from './bills'
import { stockOf } from './ledgers'

/**
 * Copies the named fields of a row, the names parted by single spaces. A field that is missing or
 * null becomes an empty string, so the result has every name asked for.
 */
const pick = (row: Fields, fields: string) =>
  Object.fromEntries(fields.split(' ').map((name) => [name, row[name] ?? '']))

/** Flattening a record is what a reset would spend most of its time on. */
function once<Source extends object>(flatten: (record: Source) => Fields) {
  // Keyed by the record object itself, and weakly, so a record that is dropped takes its flat row
  // with it. Later callers get the very same row object, so they must copy from it and not write
  // to it, and a record edited after its first use still yields the old row.
  const known = new WeakMap<Source, Fields>()
  return (record: Source) => known.get(record) ?? known.set(record, flatten(record)).get(record)!
}

const [flatPart, flatItem] = [once(partRow), once(itemRow)]

const COMMISSION = 'SellerPerfType SellerPerfTypeVal WorkerPerfType WorkerPerfTypeVal'

/**
 * Works out one line's money from a unit price and a count. With price 100, count 2, Agio 0.9 and
 * TaxRate 0.25, OldMoney is 200, TaxInMoney 180, AgioMoney 20, TaxOutMoney 144 and TaxMoney 36.
 * The count must not be zero, because TaxOutPrice divides by it.
 */
function priced(terms: Fields, OldPrice: number, count: number, { TaxRate = 0, Agio = 1, seller }: Terms) {
  // Uses the price as passed in, not the rounded one returned below. An item of 100 over 3 hours
  // comes in as 33.33…, and its total still comes back as 100 rather than 99.99.
  const OldMoney = cents(OldPrice * count)
  const TaxInMoney = cents(OldMoney * Agio)
  const TaxOutMoney = cents(TaxInMoney / (1 + TaxRate))
  // Only type 1 earns here: a share of the discounted money, so a value of 0.02 on 180 gives 3.6.
  // Any other type gives 0.
  const commission = (who: string) =>
    terms[`${who}PerfType`] === 1 ? cents(TaxInMoney * terms[`${who}PerfTypeVal`]) : 0
  // The Norm figures are filled even when nobody sold the line; SellerActualPerf stays 0 until a
  // seller is given.
  return {
    OldPrice: cents(OldPrice),
    OldMoney,
    Agio,
    AgioMoney: cents(OldMoney - TaxInMoney),
    TaxRate,
    TaxInPrice: cents(OldPrice * Agio),
    TaxInMoney,
    TaxOutPrice: cents(TaxOutMoney / count),
    TaxOutMoney,
    TaxMoney: cents(TaxInMoney - TaxOutMoney),
    SellerID: seller?.ID ?? '',
    SellerName: seller?.EmpName ?? '',
    SellerNormPerf: commission('Seller'),
    SellerActualPerf: seller ? commission('Seller') : 0,
    WorkerNormPerf: commission('Worker'),
    WorkerActualPerf: 0,
  }
}

const PLAIN = {
  State: 'zifei',
  FlagCard: 0,
  FlagFalse: 0,
  FlagSend: 0,
  FlagNoPrint: 0,
  DetailRemark: '',
  PackageID: '',
}

interface Terms {
  /**
   * A fraction, already contained in the price: 0.25 means the price is 1.25 times its untaxed
   * part.
   */
  TaxRate?: number
  /**
   * A factor on the price, so 0.9 takes a tenth off and 1 leaves it alone.
   */
  Agio?: number
  seller?: Person
}

interface GoodsTerms extends Terms {
  /** The part's price that applies. */
  price?: 'Unit1SalePrice1' | 'Unit1InPrice1'
  /** The company whose warehouse it is. */
  company?: string
}

export function goodsLine(PartID: string, Amount: number, terms: GoodsTerms = {}): Fields {
  const { price = 'Unit1SalePrice1', company = HEAD_OFFICE.EntInnerCode } = terms
  const record = partOf(PartID)
  const part = flatPart(record)
  const own = warehouses.filter(({ EntInnerCode }) => EntInnerCode === company)
  // The part's usual warehouse wins if it belongs to the company, otherwise the company's first
  // one is taken. The match is by object identity, not by ID. A company needs at least one
  // warehouse, or the destructuring throws.
  const { ID: StorageID, StorageCode, StorageName } = own.find((one) => one === usualWarehouse(record)) ?? own[0]!
  const { CostPrice, Amount: StorageAmount } = stockOf(PartID, StorageID)
  // The line is counted in the first unit, whose multiple is 1, which is why BaseUnitAmount can
  // equal Amount below. A part without a second unit offers only one entry in Prices.
  const units = [
    { Unit: part.Unit1, UnitMultiple: 1, BarCode: part.Unit1BarCode },
    { Unit: part.Unit2, UnitMultiple: part.Multiple, BarCode: part.Unit2BarCode },
  ]
  return joined(
    PLAIN,
    pick(part, `PartID PartCode PartName PartNameSpell PartBrand PartSpec OriginalCode CarType ${COMMISSION}`),
    pick(part, 'PartTypeCode PartTypeInnerCode PartTypeName'),
    units[0],
    priced(part, figure(part[price]), Amount, terms),
    {
      BaseUnit: part.Unit1,
      Prices: units.filter(({ Unit }) => Unit),
      Amount,
      BaseUnitAmount: Amount,
      StorageID,
      StorageCode,
      StorageName,
      StorageAmount,
      CostPrice,
      CostMoney: cents(CostPrice * Amount),
      FlagOut: 0,
    },
  )
}

export function itemLine(ItemID: string, terms: Terms & { ManHourKind?: number } = {}): Fields {
  const item = flatItem(itemOf(ItemID))
  // ManHourKind picks the field, so kind 2 reads ManHour2. An item with RecvMoneyType set has a
  // fixed total, which is divided by these hours to get an hourly price: 300 over 2 hours gives
  // 150, and priced multiplies it back to 300.
  const ManHour = figure(item[`ManHour${terms.ManHourKind ?? 1}`])
  return joined(
    PLAIN,
    pick(
      item,
      `ItemID ItemCode ItemName ItemNameSpell ItemKind RecvMoneyType CostMoney BusinessCategory ${COMMISSION}`,
    ),
    pick(item, 'ItemTypeCode ItemTypeInnerCode ItemTypeName'),
    priced(item, item.RecvMoneyType ? item.TaxInMoney / ManHour : figure(item.TaxInPrice), ManHour, terms),
    {
      ManHour,
      Process: 0,
      RepairerS: '',
      WorkStation: '',
    },
  )
}

/** Makes lines those of one bill, with the ids "sale-1-goods-1" and so on. */
export const numbered = (BillID: string, list: string, lines: Fields[]) =>
  lines.map((line, index): Fields => joined(line, { ID: `${BillID}-${list}-${index + 1}`, BillID, RowNO: index + 1 }))

export const moneyOf = (lines: Fields[]) => sum(lines, (line) => line.TaxInMoney)

/** The head's fields for a total that is paid in full in one way, or left owing with "挂账". */
export function paidBy(SettleName: string, total: number, field: 'ThisRecvMoney' | 'ThisPayMoney' = 'ThisRecvMoney') {
  // An owed bill keeps its full ShouldMoney but has nothing received or paid and names no account.
  const isOwed = SettleName === '挂账'
  return {
    SettleName,
    CashBankCode: isOwed ? '' : `${SettleName}账户`,
    BillMoneySum: total,
    BillCheapMoney: 0,
    ShouldMoney: total,
    [field]: isOwed ? 0 : total,
  }
}

/** The head's fields that name who handled a bill. */
export const handledBy = ({ ID, EmpName, DeptInnerCode, DeptName }: Person) => ({
  PersonID: ID,
  PersonName: EmpName,
  DeptInnerCode,
  DeptName,
  SelfNo: '',
  BillRemark: '',
})

/** A sample head's warehouse: that of its first line. */
export const storedAs = ([line = {}]: Fields[]) => pick(line, 'StorageID StorageCode StorageName')

/** The entries of a list in turn, for ever. */
export const inTurn = <Entry>(entries: readonly Entry[], turn: number) => entries[turn % entries.length]!
