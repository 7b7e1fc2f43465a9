import { beforeEach, expect, test } from 'vitest'
import { openTestShop } from '../../../tests/support/shopOptions'
import { getItemPerf, getPartPerf, sellerEarns } from './commission'
import * as items from './itemMoney'
import { priceItem } from './itemPrice'
import * as parts from './partMoney'
import { blankItem, blankPart, type Item, type LineState, type Part } from './records'

// Prices have a decimal more than money, so that a step with the wrong rounding shows.
beforeEach(() => openTestShop({ 102001: '3' }))

const listed = { OldPrice: 100, OldMoney: 300, TaxInPrice: 100, TaxInMoney: 300, TaxRate: 0.13, TaxOutPrice: 88.496 }
const part = (fields: Partial<Part>): Part => ({ ...blankPart(), ...listed, Amount: 3, ...fields })
const item = (fields: Partial<Item>): Item => ({ ...blankItem(), ...listed, ManHour: 3, ...fields })

/** The list has no price for it, so one was typed. */
const typed = { OldPrice: 0, OldMoney: 0 }
const byTheBox = (line: Part) => parts.changeUnit(line, { Unit: '箱', UnitMultiple: 10 }, 0, 30101)

type Case<Line> = [operation: (line: Line) => void, edited: Partial<Line>, expected: Partial<Line>]

const PART_CASES: Case<Part>[] = [
  [parts.partAmount, { Amount: 7, UnitMultiple: 10 }, { BaseUnitAmount: 70, TaxInMoney: 700, TaxOutPrice: 88.5 }],
  [parts.partAmount, { Amount: 7, PackageID: 'p' }, { TaxInMoney: 300, OldMoney: 300, TaxOutPrice: 37.93 }],
  [parts.partAmount, { Amount: 0 }, { TaxInMoney: 0, TaxOutPrice: 88.496 }],
  [parts.partAgio, { Agio: 0.9 }, { TaxInMoney: 270, TaxOutPrice: 79.647, TaxMoney: 31.06, AgioMoney: 30 }],
  [parts.partAgio, { Agio: 0.3333349, Amount: 30, OldMoney: 3000 }, { Agio: 0.333335, TaxInMoney: 1000.01 }],
  [parts.partAgio, { ...typed, Agio: 0.9 }, { OldPrice: 100, TaxInPrice: 90, TaxInMoney: 270 }],
  [byTheBox, typed, { TaxInPrice: 1000, TaxInMoney: 3000 }],
  [parts.partTaxInPrice, { ...typed, TaxInPrice: 50, Agio: 0.8 }, { TaxInMoney: 150, Agio: 0.8 }],
  [parts.partTaxInMoney, { ...typed, TaxInMoney: 150, Agio: 0.8 }, { TaxInPrice: 50, Agio: 0.8 }],
  [parts.partTaxInPrice, { TaxInPrice: 33.33 }, { Agio: 0.33, TaxInMoney: 99.99, TaxOutPrice: 29.497 }],
  [parts.partTaxInPrice, { TaxInPrice: 120 }, { Agio: 1.2, AgioMoney: -60 }],
  [parts.partTaxInPrice, { TaxInPrice: 120, OldPrice: 0 }, { Agio: 1, AgioMoney: 0 }],
  [parts.partTaxInPrice, { TaxInPrice: '' as never }, { TaxInPrice: 0, TaxInMoney: 0, Agio: 0 }],
  [parts.partTaxInMoney, { TaxInMoney: 200 }, { Agio: 0.67, TaxInPrice: 66.667, TaxOutMoney: 176.99 }],
  [parts.partOldPrice, { OldPrice: 50, Agio: 0.9 }, { OldMoney: 150, TaxInMoney: 135, TaxOutPrice: '39.82' }],
  [parts.partOldPrice, { OldPrice: 50, Agio: 0 }, { TaxInPrice: 100, TaxInMoney: 300 }],
  [parts.partOldMoney, { OldMoney: 100, Agio: 0.9 }, { OldPrice: 33.333, TaxInPrice: 30, TaxInMoney: 90 }],
  [parts.partTaxOutPrice, { TaxOutPrice: 50 }, { TaxInMoney: 169.5, TaxInPrice: 56.5, Agio: 0.56 }],
  [parts.partTaxOutMoney, { TaxOutMoney: 100 }, { TaxInMoney: 113, TaxOutPrice: 33.333, Agio: 0.38 }],
  [parts.partTaxTate, { Amount: 30, TaxInMoney: 3000 }, { TaxOutMoney: 2654.88, TaxMoney: 345.12 }],
  [parts.partAmount, { FlagFalse: 1, SellerNormPerf: 5 }, { SellerNormPerf: 5 }],
]

test.each(PART_CASES)('goods: %o of %o', (operation, edited, expected) => {
  const line = part(edited)
  operation(line)
  expect(line).toMatchObject(expected)
})

test.each<[from: number, to: number, price: number, billType: number, expected: Partial<Part>]>([
  [10, 1, 0, 30101, { OldPrice: 10, TaxInPrice: 9, BaseUnitAmount: 3, CostMoney: 15 }],
  [10, 50, 0, 30101, { OldPrice: 500, TaxInPrice: 450, BaseUnitAmount: 150 }],
  [1, 10, 800, 30101, { TaxInPrice: 720, Agio: 0.9, OldMoney: 2400 }],
  [1, 10, 800, 10102, { TaxInPrice: 800, Agio: 1, TaxInMoney: 2400, OldMoney: 2400, AgioMoney: 0 }],
])('from a unit of %d to one of %d, priced %d, on a bill %d', (from, to, price, billType, expected) => {
  const line = part({ UnitMultiple: from, Agio: 0.9, TaxInPrice: 90, CostPrice: 5 })
  parts.changeUnit(line, { Unit: '箱', UnitMultiple: to }, price, billType)
  expect(line).toMatchObject({ ...expected, Unit: '箱', UnitMultiple: to })
})

const agreed = (line: Item) => items.itemManHour(line, 120)
const washed = (line: Item) => items.itemTaxInMoney(line, 'wash')
const added = (line: Item) => items.itemOldMoney(line, 'add')

const ITEM_CASES: Case<Item>[] = [
  [items.itemManHour, { ManHour: 2, Agio: 0.9 }, { OldMoney: 200, TaxInMoney: 180, TaxInPrice: 90 }],
  [items.itemManHour, { ManHour: 4, FlagCard: 1 }, { TaxInMoney: 300, TaxInPrice: 75, Agio: 0.75 }],
  [items.itemManHour, { ...typed, ManHour: 2 }, { TaxInMoney: 200, TaxInPrice: 100 }],
  [items.itemManHour, { OldPrice: 0, TaxInPrice: 0, ManHour: 2 }, { TaxInMoney: 300, OldMoney: 300, TaxInPrice: 150 }],
  [
    items.itemManHour,
    { ...typed, TaxInPrice: 0, ManHour: 2 },
    { TaxInMoney: 300, TaxInPrice: 150, TaxOutMoney: 265.49 },
  ],
  [items.itemAgio, { ...typed, Agio: 0.9 }, { OldMoney: 300, TaxInMoney: 270 }],
  [items.itemTaxInMoney, { ...typed, ManHour: 0, Agio: 0.8 }, { TaxInMoney: 300, Agio: 0.8 }],
  [agreed, {}, { TaxInMoney: 360, OldMoney: 300, Agio: 1.2, AgioMoney: 0 }],
  [agreed, { optBillType: 'serviceChargeback' }, { TaxInMoney: 300 }],
  [items.itemAgio, { Agio: 0.3333 }, { TaxInMoney: 99.99, TaxInPrice: 33.33, AgioMoney: 200.01 }],
  [items.itemTaxInMoney, { TaxInMoney: 450 }, { ManHour: 3, TaxInPrice: 150, Agio: 1.5 }],
  [items.itemTaxInMoney, { ManHour: 0 }, { TaxInPrice: 0, OldPrice: 0, TaxInMoney: 300 }],
  [washed, { ManHour: 0 }, { TaxInPrice: 0, OldPrice: 100 }],
  [items.itemTaxInMoney2, { TaxInMoney: 100, OldMoney: 200 }, { TaxInPrice: 33.333, OldPrice: 66.667, Agio: 0.5 }],
  [items.itemOldPrice, { OldPrice: 50 }, { TaxInMoney: 150, TaxInPrice: '50.00', TaxOutPrice: '44.25' }],
  [items.itemOldMoney, { OldMoney: 200, Agio: 0.5 }, { OldPrice: 66.667, TaxInPrice: 33.333 }],
  [items.itemTaxOutPrice, { TaxOutPrice: 50 }, { TaxInMoney: 169.5, TaxInPrice: 56.5, Agio: 0.56 }],
  [items.itemTaxOutMoney, { TaxOutMoney: 100 }, { TaxInMoney: '113.00', TaxInPrice: '37.67', TaxMoney: 13 }],
  [items.itemTaxTate, { TaxRate: 0.06 }, { TaxOutMoney: 283.02, TaxOutPrice: '94.34' }],
]

test.each(ITEM_CASES)('items: %o of %o', (operation, edited, expected) => {
  const line = item(edited)
  operation(line)
  expect(line).toMatchObject(expected)
})

test.each([
  ['by the hour', 100, '2'],
  ['that the list has not', 0, ''],
])('an hourly price that was typed for a job %s holds for all hours that follow', (_, OldPrice, hours) => {
  /** Each key counts, as in the box: 1.2 has been 1 before. */
  function typeHours(line: Item, hours: string) {
    for (const end of hours.split('').keys()) {
      line.ManHour = Number(hours.slice(0, end + 1))
      items.itemManHour(line)
    }
  }
  for (const TaxInPrice of [90, 400])
    for (const corrected of ['3', '0.5', '12', '1.2']) {
      const line: Item = { ...blankItem(), OldPrice }
      typeHours(line, hours)
      items.itemTaxInPrice(Object.assign(line, { TaxInPrice }))
      typeHours(line, corrected)
      expect(line).toMatchObject({ TaxInPrice, TaxInMoney: TaxInPrice * Number(corrected) })
    }
})

test('an hourly price that was typed before a job has hours gives way to the list price', () => {
  const line: Item = { ...blankItem(), OldPrice: 100, TaxInPrice: 90 }
  items.itemTaxInPrice(line)
  items.itemManHour(Object.assign(line, { ManHour: 2 }))
  expect(line).toMatchObject({ TaxInPrice: 100, TaxInMoney: 200 })
})

test.each<Case<Item>>([
  [items.itemTaxInMoney, { TaxInMoney: 450 }, { ManHour: 4.5, TaxInPrice: 100, OldMoney: 450, Agio: 1 }],
  [washed, { TaxInMoney: 450 }, { ManHour: 4.5, OldMoney: 300, Agio: 1.5 }],
  [items.itemOldMoney, { OldMoney: 200, Agio: 0.5 }, { ManHour: 2, TaxInMoney: 100, TaxInPrice: 100 }],
  [added, { OldMoney: 200, Agio: 0.5 }, { ManHour: 2, TaxInPrice: 50 }],
  [items.itemTaxOutMoney, { TaxOutMoney: 100, TaxOutPrice: 50 }, { ManHour: 2, OldMoney: 200, TaxInPrice: '56.50' }],
])('where hours follow money: %o of %o', (operation, edited, expected) => {
  openTestShop({ 400110: '1' })
  const line = item(edited)
  operation(line)
  expect(line).toMatchObject(expected)
})

test.each([
  [0, 3, { ManHour: 3, OldMoney: 240, TaxInPrice: 72, TaxInMoney: 216 }],
  [0, 7, { ManHour: 2, OldMoney: 160 }],
  [1, 1, { OldMoney: 50, OldPrice: 25, TaxInPrice: 22.5, TaxInMoney: 45 }],
  [1, 2, { ManHour: 0, OldPrice: 0, TaxInPrice: 80, TaxInMoney: 45 }],
])('an item charged in way %d, for a car of class %d', (RecvMoneyType, kind, expected) => {
  const tariff = { RecvMoneyType, ManHour1: 2, ManHour3: 3, TaxInPrice: 80, TaxInMoney: 50 }
  expect(priceItem(tariff, kind, 0.9)).toMatchObject(expected)
})

test.each<[kind: number, value: number, fields: Partial<Part>, norm: number]>([
  [-1, 5, {}, 0],
  [0, 0.5, {}, 10],
  [3, 0.5, {}, 10],
  [1, 0.1, {}, 30],
  [2, 0.1, {}, 6],
  [2, 0.1, { TaxInMoney: 200 }, 0],
  [2, 0.1, { optBillType: 'serviceChargeback' }, -6],
  [2, 0.1, { optBillType: 'serviceChargeback', TaxInMoney: 200 }, -4],
  [1, 0.1, { FlagCard: 1 }, 0],
])('the seller of two boxes of ten, by rule %d at %d, %o', (SellerPerfType, SellerPerfTypeVal, fields, norm) => {
  const boxes = { Amount: 2, UnitMultiple: 10, TaxInPrice: 150, CostPrice: 12, SellerID: 'e1' }
  const line = part({ ...boxes, SellerPerfType, SellerPerfTypeVal, ...fields })
  getPartPerf(line)
  expect(line).toMatchObject({ SellerNormPerf: norm, SellerActualPerf: norm })
})

test.each<[string, Part['optBillType'], number]>([
  ['charged at the cash desk keeps the commission that was set there', undefined, 1.35],
  ['that comes back takes its own share of it along', 'serviceChargeback', -0.45],
])('a part %s', (_case, optBillType, norm) => {
  const rule = { SellerPerfType: 1, SellerPerfTypeVal: 0.03, SellerNormPerf: 1.35 }
  const line = part({ FlagFalse: 1, Amount: 1, TaxInMoney: 15, ...rule, optBillType })
  parts.partTaxInMoney(line)
  expect(line.SellerNormPerf).toBe(norm)
})

test.each([
  [26, 26.004, 1, true],
  [3.3, 1.1, 3, false],
])('a price of %d against %d for each of %d pieces is below cost: %s', (TaxInPrice, CostPrice, UnitMultiple, below) => {
  expect(parts.isBelowCost(part({ TaxInPrice, CostPrice, UnitMultiple }))).toBe(below)
})

// An item charged at 300 that cost 100.
test.each<[kind: number, value: number, fields: Partial<Item>, seller: number, workers: number]>([
  [-1, 5, {}, 0, 0],
  [0, 5, {}, 5, 5],
  [1, 0.1, {}, 30, 30],
  [2, 0.1, {}, 20, 20],
  [2, 0.1, { TaxInMoney: 80 }, 0, 0],
  [2, 0.1, { optBillType: 'serviceChargeback' }, -20, -20],
  [3, 0.1, {}, 0.1, 30],
  [1, 0.1, { FlagCard: 1 }, 0, 30],
])('who works and sells by rule %d at %d, on an item %o', (kind, value, fields, seller, workers) => {
  const rules = { SellerPerfType: kind, SellerPerfTypeVal: value, WorkerPerfType: kind, WorkerPerfTypeVal: value }
  const line = item({ CostMoney: 100, SellerID: 'e1', RepairerS: '王', ...rules, ...fields })
  getItemPerf(line, true)
  expect(line).toMatchObject({ SellerActualPerf: seller, WorkerNormPerf: workers, WorkerActualPerf: workers })
})

test.each<[kind: number, State: LineState | '', earned: number]>([
  [2, '', 30],
  [2, 'zengsong', 0],
  [1, 'zengsong', 30],
])('by rule %d, an item that is "%s" earns its seller %d', (SellerPerfType, State, earned) => {
  expect(sellerEarns(item({ SellerPerfType, State, SellerNormPerf: 30 }))).toBe(earned)
})

test('a changed price moves the commission that is due, not what was agreed with the technicians', () => {
  const line = item({ FlagCard: 1, SellerID: 'e1', RepairerS: '王', WorkerPerfType: 3, WorkerPerfTypeVal: 0.2 })
  items.setItemResultMoney(Object.assign(line, { WorkerActualPerf: 1 }))
  expect(line).toMatchObject({ SellerID: '', WorkerNormPerf: 60, WorkerActualPerf: 1 })
})
