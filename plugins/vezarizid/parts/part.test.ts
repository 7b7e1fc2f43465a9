import { expect, test } from 'vitest'
import { openTestShop } from '../../../tests/support/shopOptions'
import { blankItem, blankPart } from './blanks'
import { followKind, itemFromServer, itemToServer } from './items/item'
import { leavePrice, partFromServer, partToServer, takeStandard } from './part'

test('what the server left empty is neither shown nor saved as "null", and shares nothing', () => {
  const master = { ID: 'id', PartTypeName: null, FlagShare: null }
  const part = partFromServer({ master, PartUnits: { Unit1: null } } as never)
  expect(part).toMatchObject({ master: { PartTypeName: '', FlagShare: '0' }, PartUnits: { Unit1: '' } })
  const item = itemFromServer({ ID: 'id', FlagShare: null, RecvMoneyType: null, itemEnt: { Remark: null } } as never)
  expect(item).toMatchObject({ FlagShare: '0', RecvMoneyType: '0', itemEnt: { Remark: '' } })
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
    PartUnits: {
      Unit1InPrice1: 0,
      Unit2SalePrice1: 0,
      Unit2LastInPrice: 0,
      BuyDefault: 0,
      SaleDefault: 1,
      Unit1SaleDefault: true,
    },
    StorageWarn: [{ PartID: 'id' }],
  })
})

test.each([
  ['a purchase price brings a sale price', '', '10', '', { Unit2InPrice1: 10, Unit2SalePrice1: 12.5 }],
  ['one that is changed changes it', 8, '10', '10.00', { Unit2InPrice1: 10, Unit2SalePrice1: 12.5 }],
  ['one that is cleared becomes 0 and leaves it', 8, '', 10, { Unit2InPrice1: 0, Unit2SalePrice1: 10 }],
  ['one that is only looked at leaves it', 10, '10', 7, { Unit2InPrice1: '10', Unit2SalePrice1: 7 }],
  ['one that stays empty stays so', '', '', 7, { Unit2InPrice1: '', Unit2SalePrice1: 7 }],
])('with a markup of 0.25, %s', (_rule, before, typed, sale, after) => {
  const record = blankPart('id')
  record.master.MarkupRate = 0.25
  Object.assign(record.PartUnits, { Unit2InPrice1: typed, Unit2SalePrice1: sale })
  leavePrice(record, 'Unit2InPrice1', before)
  expect(record.PartUnits).toMatchObject({ ...after, Unit1SalePrice1: '' })
})

test('a price keeps its decimals where sums are whole yuan', () => {
  openTestShop({ 102002: '0' })
  const record = blankPart('id')
  record.PartUnits.Unit1InPrice1 = 0.35
  leavePrice(record, 'Unit1InPrice1', '')
  expect(record.PartUnits.Unit1InPrice1).toBe(0.35)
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
