import { expect, test } from 'vitest'
import { openTestShop } from '../../../tests/support/shopOptions'
import { blankItem, blankPart, HOUR_FIELDS } from './blanks'
import { followKind, itemFromServer, itemToServer, ratesThatFollow } from './items/item'
import { leavePrice, partFromServer, partToServer, takeStandard } from './part'

test('what the server left empty is neither shown nor saved as "null", and shares nothing', () => {
  const master = { ID: 'id', PartTypeName: null, FlagShare: null }
  const part = partFromServer({ master, PartUnits: { Unit1: null } } as never)
  expect(part).toMatchObject({ master: { PartTypeName: '', FlagShare: '0' }, PartUnits: { Unit1: '' } })
  const item = itemFromServer({ ID: 'id', FlagShare: null, RecvMoneyType: null, itemEnt: { Remark: null } } as never)
  expect(item).toMatchObject({ FlagShare: '0', RecvMoneyType: '0', itemEnt: { Remark: '' } })
})

test('a bar code that is copied in groups of figures is found by a scan; any other keeps its blanks', () => {
  const record = blankPart('id')
  Object.assign(record.master, { Unit1BarCode: ' 6 901234 500012', Unit2BarCode: 'OC 90' })
  expect(partToServer(record).master).toMatchObject({ Unit1BarCode: '6901234500012', Unit2BarCode: 'OC 90' })
  // Some servers send it as a number.
  Object.assign(record.master, { Unit1BarCode: 6901234500012 })
  expect(partToServer(record).master).toMatchObject({ Unit1BarCode: '6901234500012' })
})

test('a part without a second unit is sent without its prices, and never with it as the default', () => {
  const record = blankPart('id')
  Object.assign(record.PartUnits, {
    Unit1: '个',
    Unit1InPrice1: 'abc',
    Unit2SalePrice1: 9,
    BuyDefault: 2,
    SaleDefault: 1,
  })
  record.StorageWarn.push({ StorageID: 's' } as never)
  expect(partToServer(record)).toMatchObject({
    changeBill: '0',
    master: { Unit1: '个', Unit2: '' },
    PartUnits: { Unit1InPrice1: 0, Unit2SalePrice1: 0, Unit2LastInPrice: 0, BuyDefault: 0, SaleDefault: 1 },
    StorageWarn: [{ PartID: 'id' }],
  })
})

test.each([
  ['a purchase price brings a sale price', '', '10', '', 12.5],
  ['one that is changed changes it', 8, '10', '10.00', 12.5],
  ['one that is cleared leaves it', 8, '', 10, 10],
  ['one that is only looked at leaves it', 10, '10', 7, 7],
  ['one that is corrected leaves what was set by hand', 8, '10', 14, 14],
  ['one that was forgotten at first leaves what is on file', 0, '10', 14, 14],
])('with a markup of 0.25, %s', (_rule, before, typed, sale, after) => {
  const record = blankPart('id')
  record.master.MarkupRate = 0.25
  Object.assign(record.PartUnits, { Unit2InPrice1: typed, Unit2SalePrice1: sale })
  leavePrice(record, 'Unit2InPrice1', before)
  expect(record.PartUnits).toMatchObject({ Unit2SalePrice1: after, Unit1SalePrice1: '' })
})

test('a price that is only looked at keeps its decimals where sums are whole yuan', () => {
  openTestShop({ 102002: '0' })
  const record = blankPart('id')
  record.PartUnits.Unit1InPrice1 = 2.5
  leavePrice(record, 'Unit1InPrice1', 2.5)
  expect(record.PartUnits.Unit1InPrice1).toBe(2.5)
})

test.each([
  ['3', '2', 12.49],
  ['2', '0', 12],
])('with %s decimals for prices and %s for sums, a sale price that was marked up to %d still follows', (...shop) => {
  const [prices, sums, sale] = shop
  openTestShop({ 102001: prices, 102002: sums })
  const record = blankPart('id')
  record.master.MarkupRate = 0.25
  Object.assign(record.PartUnits, { Unit1InPrice1: 15, Unit1SalePrice1: sale })
  leavePrice(record, 'Unit1InPrice1', 9.99)
  expect(record.PartUnits.Unit1SalePrice1).toBe(18.75)
})

test.each([
  ['原厂', { OriginalCode: 'K', BrandCode: '' }],
  ['品牌', { OriginalCode: '', BrandCode: 'K' }],
  ['副厂', { OriginalCode: '', BrandCode: '' }],
])('the number of a standard entry of the kind %s', (type, codes) => {
  const record = blankPart('id')
  takeStandard(record, { name: '滤芯', type, brand: '曼牌', kps_code: 'K', car_oem: '', price: 0 })
  expect(record.master).toMatchObject({ ...codes, Quality: type })
})

test('an item that was a wash stays charged by money, but is the default wash no more', () => {
  const item = { ...blankItem('id'), ItemKind: '洗车', FlagWashDefault: '1', ManHour1: 'x' }
  followKind(item)
  followKind(Object.assign(item, { ItemKind: '底盘' }))
  expect(itemToServer(item)).toMatchObject({ RecvMoneyType: '1', FlagWashDefault: 0, FlagKey: '0', ManHour1: 0 })
})

test('hours that are typed for one class of cars hold for those that have none', () => {
  const item = { ...blankItem('i'), ManHour5: 3 }
  const { change } = ratesThatFollow(item)
  const type = (field: 'ManHour1' | 'ManHour3', hours: number) => change(Object.assign(item, { [field]: hours }), field)
  type('ManHour1', 1.5)
  type('ManHour3', 2)
  type('ManHour1', 1)
  expect(HOUR_FIELDS.map((field) => item[field])).toEqual([1, 1, 2, 1, 3, 1])
})
