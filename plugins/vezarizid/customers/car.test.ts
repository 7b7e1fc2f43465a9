import { stored } from '@shared/session/stored'
import { expect, test } from 'vitest'
import { carToServer, fromCatalogue, fromDecodedModel, insuranceEnd, optionFault } from './car'
import { licenceOf } from './carEditor/licence'
import { factorOf, percentOf } from './carEditor/owner'
import type { CarRecord, DecodedModel } from './records'

const setOptions = (options: Record<number, string>) =>
  stored.operatorData.set({
    pub: Object.entries(options).map(([number, OptionValue1]) => ({ OptionNo: Number(number), OptionValue1 })),
  })

test.each([
  ['2024-02-29', '2025-02-27'],
  ['2024-03-15', '2025-03-14'],
])('an insurance from %s ends on %s', (start, end) => expect(insuranceEnd(start)).toBe(end))

test.each([
  [11.6, { FactoryPrice: 12, CarLevel: '经济型', ManHourKindName: '一类工时' }],
  [12, { FactoryPrice: 12 }],
  [12.4, { FactoryPrice: 12, CarLevel: '中档', ManHourKindName: '二类工时' }],
])('the grade goes by the unrounded price %s', (price, expected) => {
  const grade = (SimpleName: string, NumValue: number, NumValue2: number, Remark: string) => ({
    ID: Remark,
    Kind: 14,
    SimpleName,
    NumValue,
    NumValue2,
    Remark,
  })
  stored.otherInfo.set({ CarLevel: [grade('经济型', 0, 12, '1'), grade('中档', 12, 28, '2')] })
  const { FactoryPrice, CarLevel, ManHourKindName } = fromDecodedModel({ FactoryPrice: price } as DecodedModel)
  expect({ FactoryPrice, CarLevel, ManHourKindName }).toEqual(expected)
})

test('a model without ids leaves the ids of the car alone', () => {
  expect(fromCatalogue({ CarType: '大众 朗逸', CarBrand: '大众' })).toStrictEqual({ Type: '大众 朗逸', Brand: '大众' })
})

test.each([
  [{ 400069: '0' }, '浙A1234', '', true, '车牌号不能少于7位'],
  [{ 400069: '0' }, '浙A1234', '', false, undefined],
  [{}, '浙A1234', '', true, undefined],
  [{ 400001: '1' }, '浙A12345', '', false, 'VIN码必须为17位'],
  [{ 400001: '1' }, '浙A12345', 'LSVNV2182 E2100001', true, 'VIN码必须为17位'],
  [{ 400001: '1' }, '浙A12345', 'LSVNV2182E2100001', true, undefined],
])(
  'with the options %j, the plate %s and VIN "%s" (new: %s) are refused as %j',
  (options, CarCode, VIN, isNew, fault) => {
    setOptions(options)
    expect(optionFault({ CarCode, VIN }, isNew)).toBe(fault)
  },
)

test('a car goes out with bare dates and codes, without empty fields, and tells whether its bills follow', () => {
  const master = {
    RegDate: '',
    ManHourKind: 0,
    CheckDate: '2025-03-01 09:30:00',
    FactoryPrice: '',
    BatteryPackNo: 'A，,B',
  }
  expect(carToServer({ master } as CarRecord)).toEqual({
    changeBill: 1,
    master: { CheckDate: '2025-03-01', FactoryPrice: 0, BatteryPackNo: 'A,B', BatteryBarCode: '' },
  })
  setOptions({ 400068: '' })
  expect(carToServer({ master: { ManHourKind: '0' } } as CarRecord)).toMatchObject({
    changeBill: 0,
    master: { ManHourKind: '0' },
  })
})

test.each([
  [1, 100, '1.00'],
  [0.57, 57, '0.57'],
  [0.875, 87.5, '0.875'],
])('the discount %s is shown as %s and sent as %s', (factor, percent, sent) => {
  expect([percentOf(factor), factorOf(percent)]).toEqual([percent, sent])
})

test.each([
  ['空', ''],
  ['0000-00-00', ''],
  ['2019-13-45', ''],
  [undefined, ''],
  ['2019-5-6', '2019-05-06'],
])('a licence registered on %j shows "%s"', (registerdate, shown) =>
  expect(licenceOf({ registerdate }).RegisterDate).toBe(shown),
)
