/*
 * Checks how chosen goods and items become bill lines, with the real pricing code running against
 * a faked server. The requests are answered from the `ANSWERS` table, and the session, shop
 * options, warehouses and toast list are set anew before each test. Most tests are tables: a
 * source record, where it comes from, the bill it goes to, and the few fields of the resulting
 * line that matter. The expected sums follow from the fixtures at the top, so a changed price,
 * unit or factor there moves many expectations at once.
 */
import { stored } from '@shared/session/stored'
import { dialog } from '@shared/ui/dialog'
import { shopStored } from '@shop/core/stored'
import { partAmount } from '@shop/pricing/partMoney'
import { blankItem, blankPart, type Item, type Part, type Repairer } from '@shop/pricing/records'
import { beforeEach, describe, expect, test, vi } from 'vitest'
import { openTestShop } from '../../../../tests/support/shopOptions'
import { serverAnswers, shopSession, watchToasts } from '../../../../tests/support/wire'
import { followWarehouse } from '../followHead'
import { addItem, type BillTerms } from './addItem'
import { addPart } from './addPart'
import { getItemsList } from './itemList'
import type { ItemOrigin, ItemSource } from './itemSources'
import { partChangeStorage, partUnit } from './partLine'
import { getPartsList } from './partList'
import type { PartOrigin, PartSource } from './partSources'
import { checkBarCode } from './scan'

/**
 * One part in three units. The multiple says how many pieces a unit holds, so a box is 10 pieces.
 */
const piece = { Unit: '个', UnitMultiple: 1, BarCode: 'A' }
const box = { Unit: '箱', UnitMultiple: 10, BarCode: 'B' }
/**
 * The server answers 0 for this unit, so its price has to come from the piece: 100 × 20 = 2000.
 */
const unpriced = { Unit: '托', UnitMultiple: 100, BarCode: 'C' }
/**
 * The cost is for one piece: a box costs 120, and two boxes 240.
 */
const plug = {
  PartID: 'p1',
  PartName: '火花塞',
  Unit: '个',
  CostPrice: 12,
  SaleDefault: 2,
  Prices: [piece, box, unpriced],
}
/**
 * The bill below has `ManHourKind` 2, which picks the 2 hours, so an item lists at 2 × 100 = 200.
 */
const tariff = { RecvMoneyType: 0, ManHour1: 1, ManHour2: 2, TaxInPrice: 100 }

/**
 * The fields of all requests in one type; each answer reads just the ones that its own request
 * sends.
 */
type Asked = { PartID: string; Unit: string; StorageID: string; pageSize: number; param: { v: string }[] }
const ANSWERS: Record<string, (data: Asked) => unknown> = {
  // The same request serves ids and bar codes. Any other value finds no rows, which stands for a
  // part that is gone or a code that is unknown.
  TY01007: ({ param }) => ({ rows: ['p1', 'A', 'B', 'C'].includes(param[0]!.v) ? [{ ...plug, StorageID: 'w2' }] : [] }),
  // The fallback must be `??`: with `||` the 0 of the unpriced unit would turn into 20.
  TY01016: ({ Unit }) => ({ 箱: 180, 托: 0 })[Unit] ?? 20,
  // Only w1 has stock. For w2 the answer is null, as for a warehouse that never held the part.
  TY01008: ({ StorageID }) => (StorageID === 'w1' ? { StorageID, Amount: 50, CostPrice: 12, CostMoney: 600 } : null),
  TY01022: () => [{ ClientID: 's1', ClientName: '博远' }],
  // The empty value in the middle must be skipped: the line is expected to read 铱金,长.
  TY01019: () => [{ PartID: 'p1', AttrList: [{ AttrVal: '铱金' }, { AttrVal: '' }, { AttrVal: '长' }] }],
  TY04002({ param, pageSize }) {
    const known = param[0]!.v.split(',').filter((id) => id !== 'gone')
    // Cutting the rows to the page size, as a paging server does, exposes a caller that asks for
    // too small a page.
    return { rows: known.slice(0, pageSize).map((id) => ({ ...tariff, ItemID: id, ItemCode: id })) }
  },
}

let toasts: string[]
beforeEach(() => {
  shopSession()
  openTestShop()
  stored.storage.set(['w1', 'w2'].map((ID) => ({ ID, StorageCode: ID, StorageName: `仓${ID}` })))
  toasts = watchToasts()
  serverAnswers(({ body }) => {
    const { action, data } = JSON.parse(body)
    // The part id "refused" makes a request fail, whatever the action. Answers are looked up at
    // the time of the request, so a test can replace one with a spy.
    return data.PartID === 'refused' ? { code: 1, msg: '不行' } : { code: 0, data: ANSWERS[action]!(data) }
  })
})

/**
 * It names no warehouse, and lines without one are then expected in w1.
 */
const bill = { master: { ID: 'b1', ManHourKind: 2 } }
/**
 * The card halves the price of both goods and items.
 */
const card = { card: { CardCode: 'C1', PartAgioKind: 0, PartAgio: 0.5, ItemAgioKind: 0, ItemAgio: 0.5 } }

describe('goods', () => {
  // Two boxes, listed at 200 each and charged at 90. The server's list price is 180 instead, so
  // `OldPrice` shows whether the price was looked up again.
  const chosen = { ...plug, ...box, Amount: 2, OldPrice: 200, OldMoney: 400, TaxInPrice: 90, TaxInMoney: 180 }
  // With a warehouse already set, the list price is not looked up: 200 stays, and the factor is 90
  // / 200 = 0.45.
  const placed = { ...chosen, StorageID: 'w2' }

  // Without a warehouse the list price becomes 180, and 180 charged of 360 gives 0.5. A price to
  // be kept is discounted by the card instead: 400 × 0.5 = 200. A package's money holds whatever
  // the quantity: 180 for 7 pieces shows a price of 25.71. What comes back whole brings 100,
  // though 3 × 33.33 is 99.99, while one box left of two brings half of 180.
  test.each<[PartOrigin, number, PartSource, Partial<Part>]>([
    ['selector', 30101, { ...placed, CostPrice: 12, CostMoney: 24 }, { OldPrice: 200, Agio: 0.45, CostMoney: 240 }],
    ['selector', 30101, chosen, { OldPrice: 180, TaxInMoney: 180, Agio: 0.5, StorageID: 'w1', CostMoney: 0 }],
    ['saleSelector', 10202, chosen, { CostMoney: 240, StorageAmount: 50, BaseUnitAmount: 20 }],
    ['saleSelector', 10202, { ...chosen, OpBillNo: 'X1' }, { CostMoney: 0 }],
    ['selector', 30101, { ...chosen, keepOriginPrice: true }, { OldPrice: 200, TaxInMoney: 200, Agio: 0.5 }],
    ['selector', 30101, { ...chosen, SuitTaxInPrice: 60, SuitTaxInMoney: 120 }, { OldPrice: 60, TaxInMoney: 60 }],
    ['selector', 30101, { ...placed, SuitTaxInPrice: 0 }, { TaxInMoney: 180 }],
    ['selector', 30101, { ...placed, OldPrice: 0, OldMoney: 0 }, { TaxInMoney: 180, Agio: 0.5 }],
    ['selector', 10306, { ...placed, BillID: 'order', keepOriginPrice: true }, { TaxInMoney: 180 }],
    ['adjust', 30101, { ...placed, BillID: 'order', SuitTaxInPrice: 60 }, { TaxInMoney: 180 }],
    ['zbwxSelector', 30101, { ...chosen, ID: 'wx1', OpBillType: 90200 }, { ID: 'wx1', OldPrice: 200 }],
    ['adjust', 30101, placed, { FlagFalse: 1 }],
    [
      'meal',
      30101,
      { ...chosen, PackageID: 'm', Unit1: '个', Amount: 7 },
      { TaxInMoney: 180, TaxInPrice: 25.71, UnitMultiple: 1, ClientName: '博远' },
    ],
    ['meal', 10202, { ...chosen, PackageID: 'm' }, { ClientName: '' }],
    [
      'selector',
      10306,
      { ...placed, PackageID: 'm', Amount: -2 },
      { OldMoney: -400, TaxInMoney: -180, TaxInPrice: 90 },
    ],
    [
      'serviceChargeback',
      30101,
      { ...placed, CostMoney: 24 },
      { Amount: -2, TaxInMoney: -180, TaxOutMoney: 180, TaxInPrice: 90, CostMoney: -240 },
    ],
    ['serviceChargeback', 30101, { ...placed, State: 'zengsong' }, { State: 'zifei' }],
    ...(['serviceChargeback', 'oldbilltocaitui', 'oldbilltoxiaotui'] as const).map(
      (kind): [PartOrigin, number, PartSource, Partial<Part>] => [
        kind,
        30101,
        { ...placed, Amount: 3, CanBuyOutAmount: 3, CanSaleInAmount: 3, TaxInPrice: 33.33, TaxInMoney: 100 },
        { TaxInPrice: 33.33, TaxInMoney: kind === 'serviceChargeback' ? -100 : 100 },
      ],
    ),
    [
      'oldbilltocaitui',
      10103,
      { ...placed, CanBuyOutAmount: 1 },
      { Amount: 1, CanBuyOutAmount: 10, StorageName: '仓w2' },
    ],
    [
      'oldbilltoxiaotui',
      10203,
      { ...chosen, CanSaleInAmount: 1, CardID: 'c' },
      { TaxInMoney: 90, OpBillType: 10203, FlagCard: 1 },
    ],
    [
      'card',
      30101,
      { ID: 'row', PartID: 'p1', CardID: 'c', TaxInPrice: 15 },
      { TaxInMoney: 15, OldPrice: 20, FlagCard: 1, CardPartID: 'row' },
    ],
    [
      'others',
      30101,
      { ID: 'p1', Amount: 5 },
      { Amount: 1, Unit: '箱', TaxInMoney: 90, PartAttr: '铱金,长', ClientID: 's1' },
    ],
    [
      'billtocaigou',
      10102,
      { PartID: 'p1', Unit: '箱', NeedAmount: 3 },
      { BaseUnitAmount: 30, OldMoney: 540, ClientID: '' },
    ],
    ['billtocaigou', 10102, { PartID: 'p1', Unit: '托', BaseUnit: '个', NeedAmount: 1 }, { OldMoney: 2000 }],
    [
      'fqrtocaigou',
      10102,
      { YunPartID: 'p1', Amount: 3, TaxInPrice: 7 },
      { TaxInMoney: 21, OldPrice: 20, OpBillType: 90210 },
    ],
  ])('%#: from %s onto a bill %d', async (kind, billType, source, expected) => {
    const list: Part[] = []
    await addPart(bill, list, [source], kind, billType, { cardInfo: card })
    expect(list).toMatchObject([{ BillID: 'b1', selected: true, ...expected }])
    // The match above looks at the named fields only; a number missing from the source would show
    // up as NaN in some other one.
    expect(Object.values(list[0]!)).not.toContain(NaN)
  })

  // The sum of 2.5 is rounded to 3. If the price were worked out of that, it would become 3 and
  // twenty would cost 60, not 50.
  test.each<[PartOrigin, number, PartSource]>([
    ['saleSelector', 10102, { Amount: 1, TaxInPrice: 2.5, TaxInMoney: 3 }],
    ['billtocaigou', 10102, { NeedAmount: 1 }],
    ['selector', 30101, { Amount: 1, OldPrice: 2.5, OldMoney: 3, keepOriginPrice: true }],
  ])(
    'where sums are whole yuan, a price from %s keeps its decimals, and pays for twenty',
    async (kind, type, source) => {
      openTestShop({ 102002: '0' })
      vi.spyOn(ANSWERS, 'TY01016').mockReturnValue(2.5)
      const [line] = await addPart(bill, [], [{ ...piece, PartID: 'p1', ...source }], kind, type)
      // The new quantity is set and counted after insertion, since with a quantity of 1 the sum
      // alone would not show which price the line really holds.
      line!.Amount = 20
      partAmount(line!)
      expect(line).toMatchObject({ TaxInPrice: 2.5, TaxInMoney: 50 })
    },
  )

  test('a batch keeps its order and goes on past a failure; a replacement takes its line’s place', async () => {
    const list = [{ ...blankPart(), ID: 'old' }]
    // The second record fails and leaves no gap. The last one names the old line in `PreID` and
    // takes its place at the front, while the others are appended in the order given.
    const records = [
      { ...chosen, Amount: 1 },
      { ...chosen, PartID: 'refused' },
      { ...placed, Amount: 3 },
      { ...placed, Amount: 4, PreID: 'old' },
    ]
    await addPart({ master: { ID: 'b1', StorageID: 'w2' } }, list, records, 'selector', 30101)
    expect(list.map(({ Amount, StorageID }) => [Amount, StorageID])).toEqual([
      [4, 'w2'],
      [1, 'w2'],
      [3, 'w2'],
    ])
  })

  // Two ways to be gone: the id finds nothing, or the part is there but no longer has the unit.
  test.each([
    { PartID: 'gone', Unit: '个' },
    { PartID: 'p1', Unit: '桶' },
  ])('%o is no longer on file', async (source) => {
    // Two lost parts must give one toast that names both.
    const lost = ['机油', '机滤'].map((PartName) => ({ ...source, PartName }))
    expect(await addPart(bill, [], lost, 'zhuancai', 30101)).toEqual([])
    expect(toasts).toEqual(['info: 商品【机油,机滤】未找到！(原因：商品禁用 / 商品删除 / 商品未共享)'])
  })

  test('a line keeps its unit when the price does not come', async () => {
    const line = { ...blankPart(), ...piece, PartID: 'refused' }
    await expect(partUnit(line, box, bill)).rejects.toThrow()
    // The whole line is compared, so the unit, multiple and bar code may not be written before the
    // price has arrived.
    expect(line).toEqual({ ...blankPart(), ...piece, PartID: 'refused' })
  })

  // Either mark shows that the goods came from another bill.
  test.each([
    [10203, { OpBillNo: 'X1' }],
    [30101, { BackServicePartdID: 'sold' }],
  ])(
    'on bill %i, goods from another bill keep in every unit the price that was agreed there',
    async (BillType, mark) => {
      const line = { ...blankPart(), ...chosen, ...mark }
      await partUnit(line, piece, { master: { ID: 'b1', BillType } })
      // 90 for a box of 10 is 9 a piece, and the quantity stays 2, now of pieces: 18.
      expect(line).toMatchObject({ Unit: '个', TaxInPrice: 9, TaxInMoney: 18, OldPrice: 20 })
    },
  )

  test('a line follows its bill, also into a warehouse that never held the part', async () => {
    // Moving the lines asks the user first; here the answer is yes.
    vi.spyOn(dialog, 'confirm').mockResolvedValue(true)
    const line = { ...blankPart(), ...placed, StorageID: 'w1', CostPrice: 12 }
    await followWarehouse([line], 'w2')
    expect(line).toMatchObject({ StorageID: 'w2', StorageName: '仓w2', StorageAmount: 0, CostMoney: 0 })
  })

  test('a transfer moves base units, and its remainder goes at the recorded money', async () => {
    // The quantity equals all that can still come in, so the recorded 180.01 is taken instead of 2
    // × 90 = 180.
    const line = { ...blankPart(), ...chosen, CanInAmount: 2, CanInMoney: 180.01 }
    await partChangeStorage(line, 'w1', { transfer: true })
    // The cost is that of 20 pieces at 12, while `OldCostMoney` is the 600 that w1 holds in all.
    expect(line).toMatchObject({ BaseUnitAmount: 20, CostMoney: 240, OldCostMoney: 600, TaxInMoney: 180.01 })
  })

  // An empty `addType` means that nothing is added, `amount` that a line on the bill gets more,
  // and `kind` that a new line is made of `info`. Lines that are out, sent, given away, on a card
  // or in a package are passed over, save for a card's goods coming back. A scanned box counts 10
  // for a line in pieces; as a new line it is one box on some bills and 10 pieces on others.
  // Prices are halved by the card: 20 becomes 10.
  test.each<[string, number, Partial<Part>[], object]>([
    ['', 30101, [{ BarCode: '' }], { addType: '' }],
    ['Z', 30101, [], { addType: '' }],
    [
      'A',
      30101,
      [
        { ...piece, FlagOut: 1 },
        { ...piece, ID: 'free' },
      ],
      { addType: 'amount', amount: 1, line: { ID: 'free' } },
    ],
    ['A', 10202, [{ ...piece, FlagSend: 1 }], { addType: 'kind', info: { TaxInPrice: 10 } }],
    ['A', 30101, [{ ...piece, State: 'zengsong' }], { addType: 'kind' }],
    ['A', 30101, [{ ...piece, FlagCard: 1 }], { addType: 'kind' }],
    // What comes back from a card goes back onto it.
    ['A', 30101, [{ ...piece, FlagCard: 1, optBillType: 'serviceChargeback' }], { addType: 'amount' }],
    ['A', 10203, [{ ...piece, FlagCard: 1, OpBillType: 10203 }], { addType: 'amount' }],
    ['A', 30101, [{ ...piece, PackageID: 'm' }], { addType: 'kind', info: { TaxInPrice: 10, ClientID: 's1' } }],
    ['B', 10102, [piece], { addType: 'kind', amount: 10, info: { ...box, Amount: 1, ClientID: undefined } }],
    ['C', 10202, [], { addType: 'kind', info: { ...unpriced, Amount: 1, OldPrice: 2000, TaxInPrice: 1000 } }],
    ['B', 10203, [], { addType: 'kind', info: { Amount: 1, CostMoney: 120 } }],
    ['B', 10303, [piece], { addType: 'amount', amount: 10 }],
    ['B', 10303, [], { addType: 'kind', info: { ...piece, Amount: 10, BaseUnitAmount: 10, OldMoney: 200 } }],
  ])('scanning "%s" onto a bill %d that holds %o', async (barcode, billType, partList, expected) => {
    expect(await checkBarCode({ barcode, billType, partList, cardInfo: card })).toMatchObject(expected)
  })
})

describe('items', () => {
  // Such a bill may hold the same item more than once.
  const SERVICE = { repeats: true }
  // Two hours at 100 list at 200, and the factor 0.9 makes that 180.
  const chosen = {
    ItemID: 'i1',
    ItemCode: 'i1',
    RecvMoneyType: 0,
    ManHour: 2,
    OldPrice: 100,
    OldMoney: 200,
    Agio: 0.9,
    TaxInPrice: 90,
    TaxInMoney: 180,
  }

  // Spread over `chosen`, this makes an item that costs nothing. On a card it must stay at 0,
  // although the customer has an hourly price.
  const free = { OldPrice: 0, OldMoney: 0, TaxInPrice: 0, TaxInMoney: 0 }

  // The customer's 120 replaces the 90 an hour: 2 × 120 = 240, a factor of 1.2 on the list price.
  // Items from WeChat, from a card or charged back keep their money. A fixed sum of 150 stands
  // only where the bill keeps fixed sums, with 150 / 200 = 0.75 as its factor; elsewhere it is
  // counted anew as 200 × 0.9 = 180. The last row's 30 pays for the whole item, not for each of
  // its 2 hours.
  test.each<[ItemOrigin, BillTerms, ItemSource, Partial<Item>]>([
    ['selector', SERVICE, chosen, { TaxInMoney: 240, OldMoney: 200, Agio: 1.2, MaxAgio: 0.8 }],
    ['zbwxSelector', SERVICE, chosen, { TaxInMoney: 180 }],
    ['selector', { isCard: true }, { ...chosen, ...free }, { TaxInMoney: 0 }],
    ['selector', SERVICE, { ...chosen, RecvMoneyType: 1, TaxInMoney: 150 }, { TaxInMoney: 180 }],
    [
      'selector',
      { keepsFixedSums: true },
      { ...chosen, RecvMoneyType: 1, TaxInMoney: 150 },
      { TaxInMoney: 150, Agio: 0.75 },
    ],
    ['serviceChargeback', SERVICE, chosen, { TaxInMoney: 180, optBillType: 'serviceChargeback' }],
    ['serviceChargeback', SERVICE, { ...chosen, RecvMoneyType: 1 }, { TaxInMoney: 180 }],
    [
      'cardMeal',
      SERVICE,
      { ...chosen, PackageID: 'm', CardPackgeID: 'k', TaxInMoney: 50 },
      { TaxInPrice: 25, FlagCard: 1, CardItemID: 'k' },
    ],
    [
      'card',
      SERVICE,
      { ID: 'row', ItemCode: 'i1', TaxInPrice: 30 },
      { ManHour: 2, OldMoney: 200, TaxInMoney: 30, CardItemID: 'row' },
    ],
  ])('%#: from %s onto %o, for a customer who pays 120 an hour', async (kind, into, source, expected) => {
    // Set before the call, because the hourly price is read while the line is being made.
    shopStored.currentClientInfo.set({ master: { ItemPrice: 120 } })
    expect(await addItem(bill, [], [source], kind, card, into)).toMatchObject([expected])
  })

  // Where items may not repeat, the old line stays, unless a package brings the item: then the new
  // one takes its place. A line ordered through WeChat holds out even against a package.
  test.each<[ItemOrigin, BillTerms, Partial<Item>, string[], number]>([
    ['selector', SERVICE, {}, ['old', 'new'], 1],
    ['selector', { keepsFixedSums: true }, {}, ['old'], 1],
    ['meal', {}, {}, ['new'], 0],
    ['meal', {}, { OpBillType: 90200 }, ['old'], 1],
  ])('the same item again from %s on %o, %o', async (kind, into, fields, names, technicians) => {
    const list = [{ ...blankItem(), ID: 'l1', ItemID: 'i1', ItemName: 'old', ...fields }]
    // The technician is tied to the line by its id and must go when the line is replaced, but stay
    // when it is kept.
    const Repairer = [{ ItemDetailID: 'l1' } as Repairer]
    await addItem({ ...bill, Repairer }, list, [{ ...chosen, ItemName: 'new' }], kind, undefined, into)
    expect([list.map((line) => line.ItemName), Repairer.length]).toEqual([names, technicians])
  })

  test("a price that was agreed is not discounted again, except by a card or by the customer's own hourly price", async () => {
    // Goes the whole way, from reading the chosen records again to the finished lines, since a
    // second discount could slip in at either stage.
    async function taken(customer: object, cardInfo?: typeof card) {
      shopStored.currentClientInfo.set({ master: customer })
      const terms = { cardInfo, keepPrices: true }
      const items = await getItemsList(bill, [chosen], terms)
      const parts = await getPartsList([{ PartID: 'p1', TaxInPrice: 50, Amount: 1 }], terms)
      const Item = await addItem(bill, [], items, 'selector', cardInfo, SERVICE)
      const Part = await addPart(bill, [], parts, 'selector', 30101, { cardInfo })
      return [...Item, ...Part].map(({ TaxInMoney }) => TaxInMoney)
    }
    // The customer's own factor of 0.8 must not touch the agreed 180 and 50. The card halves both,
    // and the hourly price changes the item alone: 2 × 120 = 240.
    expect(await taken({ ClientItemAgio: 0.8, ClientPartAgio: 0.8 })).toEqual([180, 50])
    expect(await taken({ ClientItemAgio: 0.8, ClientPartAgio: 0.8 }, card)).toEqual([90, 25])
    expect(await taken({ ItemPrice: 120 })).toEqual([240, 50])
  })

  test('however many items are named, all are priced, and one that is gone is told', async () => {
    // With the lost one these are 22, more than a page of 20 would bring.
    const named = [...Array.from({ length: 21 }, (_, n) => ({ ItemID: `i${n}` })), { ItemID: 'gone', ItemName: '打蜡' }]
    const priced = await getItemsList(bill, named, { cardInfo: card })
    // Each lists at 200, and the card halves it.
    expect(priced.map((item) => item.TaxInMoney)).toEqual(Array(21).fill(100))
    expect(toasts).toEqual([expect.stringContaining('项目【打蜡】未找到！')])
    // Here the agreed price becomes the list price: 90 instead of 100, and 180 × 0.5 = 90 to pay.
    expect(await getItemsList(bill, [chosen], { cardInfo: card, keepPrices: true })).toMatchObject([
      { OldPrice: 90, TaxInMoney: 90 },
    ])
  })
})
