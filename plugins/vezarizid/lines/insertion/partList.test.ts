/*
 * Runs `getPartsList` against canned server answers, from the part search through price,
 * attributes and supplier to the finished record. Each row of the table chooses the same oil with
 * other fields or terms, and names just the fields that this case decides. The last test covers
 * what a single part can't show: the same part twice, and a part that the server no longer gives.
 */
import { beforeEach, expect, test } from 'vitest'
import { openTestShop } from '../../../../tests/support/shopOptions'
import { serverAnswers, shopSession, watchToasts } from '../../../../tests/support/wire'
import { getPartsList } from './partList'

/**
 * `SaleDefault` counts from one, so 2 means the box and `BuyDefault` 1 the bottle. The two stock
 * amounts differ on purpose: a line must show the 8 of `ChooseStorageAmount`, not 20.
 */
const OIL = {
  PartID: 'oil',
  PartTypeInnerCode: '0102',
  Unit: '瓶',
  SaleDefault: 2,
  BuyDefault: 1,
  CostPrice: 30,
  StorageAmount: 20,
  ChooseStorageAmount: 8,
  Prices: [
    { Unit: '瓶', BarCode: 'A', UnitMultiple: 1 },
    { Unit: '箱', BarCode: 'B', UnitMultiple: 6 },
  ],
}

const ANSWERS: Record<string, (data: { ID: string; Unit: string; BillType: unknown }[]) => unknown> = {
  TY01007: () => ({ rows: [OIL] }),
  // The answers come back in reverse, so prices that were matched by position instead of by `ID`
  // would land on the wrong lines.
  TY01016: (asked) =>
    asked
      .map(({ ID, Unit, BillType }) => ({
        ID,
        DefaultPrice: Unit === '箱' ? 280 : Number(BillType) === 30101 ? 50 : 45,
      }))
      .reverse(),
  TY01019: () => [{ PartID: 'oil', AttrList: [{ AttrVal: '4L' }, { AttrVal: '' }, { AttrVal: '全合成' }] }],
  TY01022: () => [{ PartID: 'oil', ClientID: 's1', ClientName: '润达' }],
}

beforeEach(() => {
  shopSession()
  openTestShop()
  serverAnswers(({ url, body }) => ({ code: 0, data: ANSWERS[/TY\d+/.exec(url)![0]]!(JSON.parse(body).data) }))
})

/**
 * The part's code 0102 also begins with 01. Expected is 50 × 0.8 = 40; the wider category would
 * give 47.5.
 */
const card = {
  card: { CardCode: 'C1', PartAgioKind: 1 },
  partAgiods: [
    { PartTypeInnerCode: '01', Agio: 0.95 },
    { PartTypeInnerCode: '0102', Agio: 0.8 },
  ],
}

test.each([
  [
    'is sold by the box',
    {},
    { stockType: 'sale' },
    { Unit: '箱', BaseUnit: '瓶', Amount: 1, BaseUnitAmount: 6, OldPrice: 280 },
  ],
  [
    'is bought by the bottle',
    {},
    { stockType: 'buy' },
    { Unit: '瓶', BarCode: 'A', StorageAmount: 8, PartAttr: '4L,全合成', ClientName: '润达' },
  ],
  ['keeps its own unit', { Unit: '箱', Amount: 2 }, {}, { UnitMultiple: 6, BaseUnit: '瓶', TaxInMoney: 560 }],
  [
    'counts its cost and its price in a kit',
    { Amount: 3, SuitTaxInPrice: 20 },
    {},
    { CostMoney: 90, SuitTaxInMoney: 60 },
  ],
  ['keeps a unit that is no longer on file', { Unit: '桶', UnitMultiple: 20, Amount: 2 }, {}, { BaseUnitAmount: 40 }],
  ['takes the last category of the card', {}, { cardInfo: card }, { OldPrice: 50, TaxInPrice: 40, MaxAgio: 0.8 }],
  ['keeps its price', { TaxInPrice: 44 }, { keepPrices: true }, { OldPrice: 44, keepOriginPrice: true, MaxAgio: 0.9 }],
  ['has no supplier on a transfer', {}, { billType: '10402' }, { ClientID: '', OldPrice: 45 }],
  ['is priced as for a repair when a transfer is requested', {}, { billType: '10401' }, { OldPrice: 50 }],
] as const)('a chosen part %s', async (_name, chosen, terms, expected) => {
  expect(await getPartsList([{ PartID: 'oil', ...chosen }], terms)).toMatchObject([expected])
})

// Both oil lines share a `PartID`, so their prices can be told apart just by the new `ID` that
// each copy gets.
test('a part chosen twice gives two lines with their own prices, and one that is gone is named', async () => {
  const toasts = watchToasts()
  const lines = await getPartsList(
    [{ PartID: 'oil' }, { PartID: 'gone', PartName: '旧滤芯' }, { PartID: 'oil', Unit: '箱' }],
    {},
  )
  expect(lines.map(({ TaxInPrice }) => TaxInPrice)).toEqual([50, 280])
  expect(toasts).toEqual([expect.stringContaining('商品【旧滤芯】未找到')])
})
