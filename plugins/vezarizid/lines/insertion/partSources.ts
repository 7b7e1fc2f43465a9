import type { Numeric } from '@shared/helpers/numbers'
import { PURCHASE, SALE_RETURN } from '@shop/core/billTypes'
import type { SelectorPart } from '@shop/parts/records'
import { isAdjustment, Source } from '@shop/pricing/lineKinds'
import type { Part, PartUnit } from '@shop/pricing/records'
import { asMoney, asPrice, figure, quotient } from '@shop/pricing/rounding'
import {
  atCardPrice,
  atKnownPrice,
  atPriceOfToday,
  type Completion,
  countChargedBack,
  countReturned,
  unplaced,
  whereItLay,
} from './completion'
import { cardOf, type SourceOf } from './newLine'

/** A record that becomes a goods line. */
export interface PartSource extends SourceOf<Part> {
  /** From a card's contents: how many are taken. */
  num?: Numeric
  // From a package.
  Unit1?: string
  CardPackgeID?: string
  // From an earlier bill.
  DetailID?: string
  BillNo?: string
  NeedAmount?: Numeric
  CanSaleInBaseUnitAmount?: Numeric
  /** From a sourcing order: the shop's own part. */
  YunPartID?: string
}

/** The bill that the records come from: a service bill to buy for, or a sourcing order. */
export interface SourceBill {
  billId?: string
  billNo?: string
  carCode?: string
  ID?: string
  BillNo?: string
}

export interface PartTerms {
  /**
   * For a record that only names a part: the field with the part's id, and what the record adds to the part on file.
   * Nothing when the part lacks the record's unit.
   */
  load?: [
    id: 'PartID' | 'ID' | 'YunPartID',
    (source: PartSource, part: SelectorPart, from: SourceBill) => PartSource | undefined,
  ]
  /** What the line takes from its record, beyond the common fields. */
  take?(source: PartSource): Partial<Part>
  /** What the part comes out of. When absent: a card, if the record names one. */
  holder?: 'card' | 'package'
  complete?: Completion
  count?(line: Part): void
}

const counted = (Amount: unknown, { Unit, UnitMultiple }: PartUnit) => ({ Amount: figure(Amount), Unit, UnitMultiple })

function inOwnUnit(amount: unknown, source: PartSource, { Prices }: SelectorPart, more: PartSource) {
  const unit = Prices.find(({ Unit }) => Unit === source.Unit)
  return unit && { ...counted(amount, unit), BaseUnit: source.BaseUnit, ...more }
}

function oneAsSold(_source: PartSource, { Prices, SaleDefault }: SelectorPart) {
  const unit = (Number(SaleDefault) === 2 && Prices[1]) || Prices[0]
  return unit && counted(1, unit)
}

const baseUnitsAt = (price: unknown, amount: unknown) => ({
  Amount: figure(amount),
  UnitMultiple: 1,
  TaxInPrice: figure(price),
  TaxInMoney: figure(price) * figure(amount),
})

const ofPackage = ({ Unit1, Agio, Amount, OldMoney, TaxInMoney }: PartSource): Partial<Part> => ({
  Unit: Unit1 ?? '',
  UnitMultiple: 1,
  BaseUnit: '',
  Agio: figure(Agio ?? 1),
  TaxInPrice: quotient(TaxInMoney, Amount, asPrice) ?? 0,
  OldPrice: quotient(OldMoney, Amount, asMoney) ?? 0,
  TaxInMoney: asMoney(TaxInMoney),
})

const givenBack = (OpBillType: number, source: PartSource) => ({
  OpBillType,
  OpBillID: source.BillID,
  OpBillNo: source.BillNo,
  OpDetailID: source.DetailID,
})

/** An adjustment line has moved no stock, and must not bring any back. */
const chargedBack = (source: PartSource): Partial<Part> => ({
  optBillType: 'serviceChargeback',
  FlagFalse: Number(isAdjustment(source)),
})

const ORIGINS = {
  selector: {},
  saleSelector: {},
  takepart: {},
  openCard: { complete: unplaced },
  zbwxSelector: { take: ({ ID }) => (ID ? { ID } : {}) },
  adjust: { take: () => ({ FlagFalse: 1 }) },
  serviceChargeback: { take: chargedBack, count: countChargedBack },
  yuyue: {
    take: (source) => ({ Agio: 1, OldPrice: figure(source.TaxInPrice), OldMoney: figure(source.TaxInMoney) }),
    complete: atKnownPrice,
  },
  meal: { take: ofPackage, holder: 'package', complete: atKnownPrice },
  cardMeal: {
    take: (source) => ({
      ...ofPackage(source),
      FlagCard: 1,
      CardID: source.CardID,
      CardCode: source.CardCode,
      CardPartID: source.CardPackgeID,
    }),
    holder: 'package',
    complete: atKnownPrice,
  },
  oldbilltocaitui: {
    take: (source) => ({
      ...givenBack(PURCHASE, source),
      Amount: figure(source.CanBuyOutAmount),
      CanBuyOutAmount: figure(source.CanBuyOutAmount) * (figure(source.UnitMultiple) || 1),
    }),
    complete: whereItLay,
    count: countReturned,
  },
  oldbilltoxiaotui: {
    take: (source) => ({
      ...givenBack(SALE_RETURN, source),
      Amount: figure(source.CanSaleInAmount),
      CanSaleInAmount: figure(source.CanSaleInBaseUnitAmount || source.CanSaleInAmount),
      CostMoney: 0,
    }),
    complete: whereItLay,
    count: countReturned,
  },

  others: { load: ['ID', oneAsSold], complete: atPriceOfToday },
  examination: { load: ['PartID', oneAsSold], complete: atPriceOfToday },
  zhuancai: {
    load: ['PartID', (source, part) => inOwnUnit(source.Amount, source, part, { CarCode: source.CarCode })],
    complete: atPriceOfToday,
  },
  billtocaigou: {
    load: [
      'PartID',
      (source, part, { billId, billNo, carCode }) =>
        inOwnUnit(source.NeedAmount, source, part, { ServiceBillID: billId, ServiceBillNo: billNo, CarCode: carCode }),
    ],
    complete: atPriceOfToday,
  },
  card: {
    load: [
      'PartID',
      (source) => ({ ...baseUnitsAt(source.TaxInPrice, source.num || 1), ...cardOf(source), CardPartID: source.ID }),
    ],
    holder: 'card',
    complete: atCardPrice,
  },
  fqrtocaigou: {
    load: [
      'YunPartID',
      (source, _part, order) => ({
        ...baseUnitsAt(source.TaxInPrice, source.Amount),
        // The part on file names where it lies. The line comes to the bill's warehouse.
        StorageID: '',
        OpBillType: Source.sourcingOrder,
        OpBillID: order.ID,
        OpBillNo: order.BillNo,
        OpDetailID: source.ID,
      }),
    ],
  },
} satisfies Record<string, PartTerms>

/** Where a goods line comes from. */
export type PartOrigin = keyof typeof ORIGINS
export const PART_ORIGINS: Record<PartOrigin, PartTerms> = ORIGINS
