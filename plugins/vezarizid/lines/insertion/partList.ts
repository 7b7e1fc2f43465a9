// Parts chosen elsewhere (another bill's lines, a solution, a kit) are read again, and come out ready for `addPart`.
import { newGuid } from '@shared/helpers/ids'
import { where } from '@shared/server/listQuery'
import { listPrices } from '@shop/bills/listPrices'
import { SERVICE, TRANSFER_REQUEST } from '@shop/core/billTypes'
import { attributeTexts } from '@shop/parts/attributes'
import { partApi } from '@shop/parts/partApi'
import type { SelectorPart } from '@shop/parts/records'
import { agreedAgio, getCardAgio, operatorLimit } from '@shop/pricing/discounts'
import { pricedAmount } from '@shop/pricing/partMoney'
import type { CardDiscounts, Part, PartUnit } from '@shop/pricing/records'
import { asMoney, asPrice, figure } from '@shop/pricing/rounding'
import { tellNotFound } from './newLine'
import { WITHOUT_SUPPLIER } from './partLookups'

export type ChosenPart = Pick<Part, 'PartID'> &
  Partial<Pick<Part, 'PartName' | 'Amount' | 'State' | 'DetailRemark' | 'TaxInPrice' | 'SuitTaxInPrice'>> &
  Partial<PartUnit>

export interface PartListTerms {
  billType?: number | string
  /** The customer or supplier whose prices are wanted. */
  clientID?: string
  cardInfo?: CardDiscounts
  taxRate?: number
  /** Chooses the unit of a part that comes without one. */
  stockType?: 'sale' | 'buy'
  /** The prices that were agreed become the list prices. */
  keepPrices?: boolean
}

/** What the chosen part says of its unit holds, also when the part's own record says otherwise by now. */
function unitFields(part: SelectorPart, chosen: ChosenPart, stockType: PartListTerms['stockType']) {
  const units = part.Prices ?? []
  const usual = stockType && (stockType === 'sale' ? part.SaleDefault : part.BuyDefault)
  const onFile = units.find(({ Unit }) => Unit === chosen.Unit) ?? units[Number(usual) === 2 ? 1 : 0] ?? units[0]
  return {
    Unit: chosen.Unit || onFile?.Unit || part.Unit,
    BarCode: chosen.BarCode || onFile?.BarCode || '',
    UnitMultiple: chosen.UnitMultiple || onFile?.UnitMultiple || 1,
    BaseUnit: units.find(({ UnitMultiple }) => figure(UnitMultiple) === 1)?.Unit ?? part.Unit,
  }
}

/** The parts as they are on file now, each with the record that chose it. One that is not is named and left out. */
export async function currentParts(chosen: ChosenPart[], stockType: PartListTerms['stockType']) {
  const ids = chosen.map(({ PartID }) => PartID).join(',')
  const { rows } = await partApi.getSelectorList({ param: [where('PartID', '()', ids)] })
  const parts = new Map(rows.map((row) => [row.PartID, row]))

  const missing = chosen.filter(({ PartID }) => !parts.has(PartID)).map(({ PartName }) => PartName)
  tellNotFound('商品', missing)
  return chosen.flatMap((source) => {
    const part = parts.get(source.PartID)
    return part ? [{ source, part: { ...part, ...unitFields(part, source, stockType), ID: newGuid() } }] : []
  })
}

type Current = Awaited<ReturnType<typeof currentParts>>[number]

export function priced(
  { source, part: { Brand, Sort, MainPic, ChooseStorageAmount, ...part } }: Current,
  price: unknown,
  terms: PartListTerms,
) {
  const Amount = figure(source.Amount) || 1
  const factor = (terms.keepPrices ? agreedAgio : getCardAgio)('part', part, terms.cardInfo)
  const listPrice = figure(terms.keepPrices ? source.TaxInPrice : price)
  const SuitTaxInPrice = figure(source.SuitTaxInPrice)
  return {
    ...part,
    ...(source.State && { State: source.State }),
    ...(source.DetailRemark && { DetailRemark: source.DetailRemark }),
    ...(terms.keepPrices && { keepOriginPrice: true }),
    PartBrand: Brand,
    PartSpec: part.Spec,
    StorageAmount: ChooseStorageAmount,
    BusinessCategory: part.BusinessCategory ?? '',
    ...pricedAmount(Amount, part, listPrice, asPrice(listPrice * factor)),
    MaxAgio: Math.min(factor, operatorLimit('part')),
    CostMoney: asMoney(part.CostPrice * Amount),
    TaxRate: terms.taxRate,
    SuitTaxInPrice,
    SuitTaxInMoney: asMoney(SuitTaxInPrice * Amount),
  }
}

/** One record for each chosen part, in their order. */
export async function getPartsList(chosen: ChosenPart[], terms: PartListTerms) {
  const current = chosen.length ? await currentParts(chosen, terms.stockType) : []
  if (!current.length) return []

  const type = Number(terms.billType)
  const BillType = !type || type === TRANSFER_REQUEST ? SERVICE : String(type)
  const parts = current.map(({ part }) => part)
  const prices = await listPrices(parts, { BillType, ClientID: terms.clientID })
  const attributes = await attributeTexts(parts)
  const suppliers = WITHOUT_SUPPLIER.includes(type)
    ? []
    : await partApi.getSupply4Part({ PartID: parts.map(({ PartID }) => PartID).join(',') })

  return current.map((one) => {
    const supplier = suppliers.find(({ PartID }) => PartID === one.part.PartID)
    return {
      ...priced(one, prices.get(one.part.ID), terms),
      PartAttr: attributes.get(one.part.PartID) ?? '',
      ClientID: supplier?.ClientID ?? '',
      ClientName: supplier?.ClientName ?? '',
    }
  })
}
