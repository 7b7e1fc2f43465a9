/*
 * Holds the sample card types and answers requests for their list and for a single one. Each type
 * is built from shared defaults, its own terms and the lists of contents and discounts that it
 * grants. Contents are cut down from ordinary bill lines, so their names and codes agree with the
 * catalogue. An opening bill later looks its type up by ID and takes from it what the bill leaves
 * out.
 */
import { type Fields, refuse } from '../../../core/http'
import { listPage } from '../../../core/listQuery'
import { collection } from '../../../core/world'
import { goodsLine, itemLine } from '../books'
import { companies, HEAD_OFFICE } from '../people'
import { shopActions } from '../server'

/**
 * Anchored at both ends, so ItemName and PartTypeInnerCode pass, while ItemNameSpell and the
 * line's prices and warehouse do not.
 */
const NAMING = /^(Item|Part)(ID|Code|Name|Kind|Type(Code|InnerCode|Name))$|^Unit$/

/** An item or a part that a card holds so many times, at this price a use. No count means no limit. */
function content(line: Fields, Amount: number, TaxInPrice: number) {
  const named = Object.entries(line).filter(([field]) => NAMING.test(field))
  // The same item gets the same ID in every type, as item-26 does in types 1 and 4. That is enough
  // because uses are counted per card and line ID, but one card must not hold the same item in two
  // lines.
  const ID = `content-${line.ItemID ?? line.PartID}`
  return {
    ...Object.fromEntries(named),
    ID,
    Amount,
    TaxInPrice,
    TaxInMoney: Amount * TaxInPrice,
    FlagNoLimit: Number(!Amount),
    ValidMonth: 0,
  }
}

const PLAIN_TYPE = {
  EntInnerCode: HEAD_OFFICE.EntInnerCode,
  CardSort: '储值卡',
  InitMoney: 0,
  InitIntegral: 0,
  InitPass: '',
  IntegralRate: 10,
  IntegralExchgRate: 10,
  ValidMonth: 0,
  FlagState: 0,
  FlagCardCar: 0,
  IsNeedCardCenter: 0,
  IsCanWXSale: 0,
  AreaInnerCode: '',
  UseRule: '',
  SellerPerfType: 1,
  SellerPerfTypeVal: 0.02,
  ItemAgioKind: 0,
  ItemAgio: 1,
  PartAgioKind: 0,
  PartAgio: 1,
}

type Lists = Record<'items' | 'parts' | 'packages' | 'itemAgiods' | 'partAgiods', Fields[]>

/**
 * Terms are spread after the defaults and given lists after the empty ones, so a type states only
 * what differs. A type with an AreaInnerCode is shared with all companies, any other with the head
 * office alone.
 */
const type = (
  number: number,
  CardTypeName: string,
  StandardSalePrice: number,
  terms: Fields,
  lists: Partial<Lists> = {},
) => ({
  cardtype: { ...PLAIN_TYPE, ID: `card-type-${number}`, CardTypeName, StandardSalePrice, ...terms } as Fields,
  ...({ items: [], parts: [], packages: [], itemAgiods: [], partAgiods: [], ...lists } satisfies Lists),
  typeshare: terms.AreaInnerCode ? companies : [HEAD_OFFICE],
})

/**
 * In the contents, the second argument is the number of uses and the third the price of one: 10
 * uses at 28 make the 280 that the first type costs. A count of 0, as for item-7, sets
 * FlagNoLimit.
 */
export const cardTypes = collection(() => [
  type(1, '洗车次卡', 280, { CardSort: '计次卡', ValidMonth: 12 }, { items: [content(itemLine('item-26'), 10, 28)] }),
  type(2, '储值金卡', 3000, {
    InitMoney: 3000,
    InitIntegral: 300,
    ItemAgio: 0.9,
    PartAgio: 0.95,
    UseRule: '工时九折，配件九五折',
  }),
  type(3, '车队储值卡', 12_000, { InitMoney: 13_000, ValidMonth: 12, AreaInnerCode: '01', UseRule: '各门店通用' }),
  type(
    4,
    '保养套餐卡',
    1680,
    {
      CardSort: '计次卡',
      InitMoney: 300,
      InitPass: '123456',
      ValidMonth: 24,
      FlagCardCar: 1,
      ItemAgioKind: 1,
      PartAgioKind: 1,
    },
    {
      items: [
        content(itemLine('item-1'), 4, 60),
        content(itemLine('item-26'), 4, 25),
        content(itemLine('item-7'), 0, 0),
      ],
      parts: [content(goodsLine('part-1', 1), 4, 260)],
      itemAgiods: [{ ItemTypeInnerCode: '01', Agio: 0.8 }],
      partAgiods: [
        { PartTypeInnerCode: '0102', Agio: 0.8 },
        { PartTypeInnerCode: '02', Agio: 0.9 },
      ],
    },
  ),
])

export const cardTypeById = (id: string) =>
  cardTypes.find(({ cardtype }) => cardtype.ID === id) ?? refuse('该卡类型不存在')

shopActions({
  HY01004({ EntInnerCode, FlagState, CardTypeName = '', ...query }) {
    // A type with an area is offered to whichever company asks, one without only to its own.
    // Leaving out EntInnerCode or FlagState switches that filter off; an empty FlagState does not,
    // since it converts to 0.
    const offered = cardTypes
      .map(({ cardtype }) => cardtype)
      .filter((one) => !EntInnerCode || one.AreaInnerCode || one.EntInnerCode === EntInnerCode)
      .filter(
        (one) =>
          one.CardTypeName.includes(CardTypeName) && (FlagState === undefined || one.FlagState === Number(FlagState)),
      )
    return listPage(offered, query)
  },
  HY01005: ({ ID }) => cardTypeById(ID),
})
