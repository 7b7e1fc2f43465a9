import { HOUR_CLASSES, type HourField, type ItemRates, type ServiceItemRecord } from './items/records'
import { type CommissionTerms, type PartRecord, PRICE_NAMES, type UnitPriceField } from './records'

export const UNIT_PRICE_FIELDS = ([1, 2] as const).flatMap((unit) =>
  PRICE_NAMES.map((price): UnitPriceField => `Unit${unit}${price}`),
)
export const HOUR_FIELDS = HOUR_CLASSES.map((level): HourField => `ManHour${level}`)

export const filled = <Field extends string, Value>(fields: readonly Field[], value: Value) =>
  Object.fromEntries(fields.map((field) => [field, value])) as Record<Field, Value>

const NO_COMMISSION: CommissionTerms = {
  SellerPerfType: -1,
  SellerPerfTypeVal: 0,
  WorkerPerfType: -1,
  WorkerPerfTypeVal: 0,
}

export const blankPart = (ID: string): PartRecord => ({
  flag: 1,
  master: {
    ID,
    ...filled(['PartCode', 'PartName', 'PartNameSpell', 'PartTypeName', 'PartTypeCode', 'PartTypeInnerCode'], ''),
    ...filled(['Brand', 'BrandSpell', 'BrandCode', 'BrandModel', 'BrandSeries', 'OriginalCode', 'ReplaceCode'], ''),
    ...filled(['Spec', 'PackingSpec', 'CarType', 'CarTypeSpell', 'Produce', 'Quality', 'Introduction'], ''),
    ...filled(['Unit1BarCode', 'Unit2BarCode', 'PartUseState', 'Sort'], ''),
    ...filled(['CarTypeID', 'FlagStandardization', 'Disabled', 'WholeSalePrice', 'SuggestPrice'], 0),
    Multiple: '0',
    CostMethod: '0',
    FlagShare: '1',
  },
  PartEnt: {
    PartID: ID,
    ...NO_COMMISSION,
    ...filled(['ClientID', 'ClientName', 'WarnBeginDate', 'WarnEndDate', 'WarnContent'], ''),
    NotVipPoint: 0,
    SupplyCycle: 0,
  },
  PartUnits: { PartID: ID, Unit1: '', Unit2: '', ...filled(UNIT_PRICE_FIELDS, ''), BuyDefault: 0, SaleDefault: 0 },
  StandardizationInfo: { PartID: '', name: '', type: '', brand: '', kps_code: '', car_oem: '', price: 0 },
  StorageWarn: [],
  PartCarType: [],
  PartReplaceInfo: [],
  PartPics: [],
  PartShare: [],
  PartInit: [],
  AttrList: [],
})

const NO_RATES: ItemRates = { ...filled([...HOUR_FIELDS, 'ItemPrice', 'ItemCost', 'ItemMoney'], '0'), Remark: '' }

export const blankItem = (ID: string): ServiceItemRecord => ({
  ID,
  ...NO_RATES,
  ...filled(['ItemCode', 'ItemName', 'ItemNameSpell', 'ItemTypeName', 'ItemTypeCode', 'ItemKind', 'Sort'], ''),
  ...filled(['RecvMoneyType', 'MainTain', 'MaintainKM', 'FlagWashDefault', 'FlagKey'], '0'),
  FlagShare: '1',
  ItemShare: [],
  itemEnt: {
    ...NO_RATES,
    ...NO_COMMISSION,
    ...filled(['SellerPerfBDate', 'SellerPerfEDate', 'WorkerPerfBDate', 'WorkerPerfEDate'], ''),
    NotVipPoint: 0,
  },
})
