// Parts as bills find them, and their prices.
import type { PartRecord, UnitPrices } from '../../../../plugins/vezarizid/parts/records'
import { type Fields, refuse } from '../../../core/http'
import { listPage } from '../../../core/listQuery'
import { cents, figure, type StockEntry, stockLedger } from '../books'
import { cars } from '../customers/cars'
import { partners } from '../customers/partners'
import { type Caller, shopActions } from '../server'
import { partOf, partRow, parts } from './catalogue'
import { byBarCode } from './master'
import { ownStock, stockIn, warehouseOf } from './stock'

/**
 * The bill types whose lines count as earlier deals.
 */
const [PURCHASE, SALE, SERVICE] = [10102, 10202, 30101]

/** In the order of a partner's `SettlePrice`, which counts from 1. */
const PRICES = {
  InPrice1: '进价一',
  InPrice2: '进价二',
  InPrice3: '进价三',
  SalePrice1: '销价一',
  SalePrice2: '销价二',
  SalePrice3: '销价三',
  CostPrice: '库存均价',
  LastInPrice: '最近进价',
  LastSalePrice: '最近销价',
  ClientPrice: '上次结算价',
}
/**
 * The position decides which price a partner gets, so the order of PRICES must not change: a
 * SettlePrice of 4 picks SalePrice1.
 */
const PRICE_FIELDS = Object.keys(PRICES) as (keyof typeof PRICES)[]

/**
 * Leaving out the client means anyone's deals, while an empty string matches only bills that carry
 * an empty ClientID. The ledger's order is kept, and callers take the last entry as the latest.
 */
const dealsOf = (partId: string, types: number[], clientId?: string) =>
  stockLedger.filter(
    ({ PartID, bill: { master } }) =>
      PartID === partId && types.includes(master.BillType) && (clientId === undefined || master.ClientID === clientId),
  )

/**
 * Brings a deal back to the base unit: a box of 12 sold at 120 gives 10. The fallback to 1
 * prevents a division by zero where a line has no multiple.
 */
const basePrice = (deal?: StockEntry) => figure(deal?.line.TaxInPrice) / (figure(deal?.line.UnitMultiple) || 1)

function pricesOf({ master, PartUnits }: PartRecord, clientId: string | undefined, caller: Caller): UnitPrices[] {
  const last = (types: number[], client?: string) => basePrice(dealsOf(master.ID, types, client).at(-1))
  // All four are prices per base unit. ClientPrice passes an empty string when no partner is
  // given, since undefined would pick up the last deal with anybody.
  const history = {
    CostPrice: ownStock(master.ID, caller).CostPrice,
    LastInPrice: last([PURCHASE]),
    LastSalePrice: last([SALE, SERVICE]),
    ClientPrice: last([PURCHASE, SALE, SERVICE], clientId ?? ''),
  } as Fields
  // The second unit gets its own set of prices only where the part has one.
  return (PartUnits.Unit2 ? ([1, 2] as const) : ([1] as const)).map((unit) => {
    const UnitMultiple = unit === 1 ? 1 : figure(master.Multiple)
    // Prices from history are multiplied up to the unit, so 10 with a multiple of 12 becomes 120.
    // The others are read from the part as set for that unit, such as Unit2SalePrice1.
    const priceOf = (field: string) =>
      field in history ? cents(history[field] * UnitMultiple) : figure((PartUnits as Fields)[`Unit${unit}${field}`])
    const prices = Object.fromEntries(PRICE_FIELDS.map((field) => [field, priceOf(field)])) as Record<
      keyof typeof PRICES,
      number
    >
    return { Unit: PartUnits[`Unit${unit}`], BarCode: master[`Unit${unit}BarCode`], UnitMultiple, ...prices }
  })
}

/**
 * With no unit asked for, the first unit's prices are returned; a unit the part does not have
 * gives undefined.
 */
const pricesIn = (partId: string, { ClientID, Unit }: Fields, caller: Caller) =>
  pricesOf(partOf(partId), ClientID, caller).find((prices) => !Unit || prices.Unit === Unit)

/** Goods are bought and moved at the purchase price. Sold, or taken for a repair (10306), they go at the customer's. */
function defaultPrice(asked: Fields, caller: Caller) {
  const prices = pricesIn(asked.PartID, asked, caller)
  if (!prices) return 0
  // Matches types that begin with 101, 104 or 103, except 10306. So 10102 stops here with the
  // purchase price, while 10202 and 10306 go on to the customer's.
  if (/^10([14]|3(?!06))/.test(String(asked.BillType ?? asked.billType))) return prices.InPrice1
  const { SettlePrice, SettleAgio } = partners.get(asked.ClientID)?.clientd ?? {}
  const agreed = PRICE_FIELDS[Number(SettlePrice) - 1]
  // A SettlePrice of 5 means SalePrice2; at 80 with a SettleAgio of 0.9 the result is 72. If no
  // price is agreed, or the agreed one is 0, SalePrice1 is used, and a missing or zero SettleAgio
  // counts as 1.
  return cents(((agreed && prices[agreed]) || prices.SalePrice1) * (figure(SettleAgio) || 1))
}

const valueOf = ({ param = [] }: Fields, field: string, operator = '='): string | undefined =>
  param.find(({ f, o }: Fields) => f === field && o === operator)?.v

/** The partner chooses the prices. It narrows the list only together with a switch that asks for its earlier deals. */
function selectorPage(offered: PartRecord[], query: Fields, caller: Caller) {
  const clientId = valueOf(query, 'ClientID')
  // Makes a test for whether a part had a deal of this type between two dates. A missing bound
  // becomes '' or '9999', which lets any date through because dates are compared as text.
  const dealt = (type: number, dates = '') => {
    const [from = '', to = '9999'] = [valueOf(query, dates, '>='), valueOf(query, dates, '<=')]
    return ({ PartID }: Fields) =>
      dealsOf(PartID, [type], clientId || undefined).some(({ at }) => from <= at && at <= to)
  }
  const [bought, sold] = [dealt(PURCHASE, 'buyindate'), dealt(SALE, 'saleoutdate')]

  const rows = offered
    .filter(({ master }) => !Number(master.Disabled))
    .map((part) => ({ ...partRow(part), StorageAmount: ownStock(part.master.ID, caller).Amount }))
  // Filtering and paging come first, so that prices and stock places are worked out only for the
  // rows of one page.
  const page = listPage(rows, query, {
    ...byBarCode,
    // These three conditions are accepted for every row, because a plain comparison with the
    // part's own fields would empty the list.
    ClientID: () => true,
    EntInnerCode: () => true,
    VIN: () => true,
    FlagHasStorage: ({ StorageAmount }) => StorageAmount > 0,
    FlagService: dealt(SERVICE),
    FlagSale: sold,
    flagsaleout: sold,
    saleoutdate: sold,
    flagbuyin: bought,
    buyindate: bought,
  })

  // The part's own ID and supplier are taken off the row, so they cannot be mistaken for the
  // bill's. PartID still identifies the part.
  function complete({ ID, ClientID, ClientName, ...row }: (typeof rows)[number]) {
    const part = partOf(ID)
    const { StorageID, StorageCode, StorageName, Location, CostPrice } = stockIn(part, warehouseOf(part, caller))
    return {
      ...row,
      StorageID,
      StorageCode,
      StorageName,
      Location,
      CostPrice,
      Prices: pricesOf(part, clientId, caller),
    }
  }
  return { ...page, rows: page.rows.map(complete) }
}

/** A part without a car type fits every car; the others name a brand first. */
export const fits = ({ master }: PartRecord, car: Fields) =>
  !master.CarType || `${car.Brand}${car.Type}`.includes(master.CarType.split(' ')[0]!)

export function supplierOf(PartID: string) {
  const { PartEnt } = partOf(PartID)
  // The supplier set on the part comes first, then the partner of its last purchase. If there is
  // neither, the result is empty.
  const { ClientID, ClientName }: Fields = PartEnt.ClientID
    ? PartEnt
    : (dealsOf(PartID, [PURCHASE]).at(-1)?.bill.master ?? {})
  return ClientID ? [{ PartID, ClientID, ClientName }] : []
}

shopActions({
  TY01007: (query, caller) => selectorPage(parts, query, caller),
  TY01040(query, caller) {
    // An unknown car, or one without parts of its own, gives an empty page.
    const own = cars.find(({ master }) => master.ID === query.CarID)?.carpart ?? []
    return selectorPage(
      parts.filter(({ master }) => own.some(({ PartID }) => PartID === master.ID)),
      query,
      caller,
    )
  },
  TY01027(query, caller) {
    const car = cars.find(({ master }) => master.VIN === valueOf(query, 'VIN')) ?? refuse('未查询到该VIN对应的车型')
    const param = query.param.map((condition: Fields) =>
      condition.f === 'PartName' ? { ...condition, o: '%_%' } : condition,
    )
    return selectorPage(
      parts.filter((part) => fits(part, car.master)),
      { ...query, param },
      caller,
    )
  },

  // The answer has the shape of the question: a list returns prices with their IDs, a single
  // request just the number.
  TY01016: (asked, caller) =>
    Array.isArray(asked)
      ? asked.map((one) => ({ ID: one.ID, DefaultPrice: defaultPrice(one, caller) }))
      : defaultPrice(asked, caller),
  CG02007(asked, caller) {
    const prices = pricesIn(asked.ID, asked, caller)
    // Prices of 0 are left out. If the unit is unknown, no field passes the filter, so the lookup
    // after it never meets undefined.
    return PRICE_FIELDS.filter((field) => prices?.[field]).map((field) => ({
      PriceName: PRICES[field],
      PriceValue: prices![field],
    }))
  },
  TY01012: ({ partID }, caller) =>
    pricesOf(partOf(partID), undefined, caller).map(({ Unit, BarCode, UnitMultiple }) => ({
      Unit,
      BarCode,
      UnitMultiple,
    })),
  // Empty ids are removed first, because partOf refuses any id that it does not find.
  TY01022: ({ PartID }) =>
    String(PartID ?? '')
      .split(',')
      .filter(Boolean)
      .flatMap(supplierOf),
})
