/*
 * Checks the mall's pure helpers against worked values: money, links, countdowns, distances,
 * business lines, reviews and cities. The cases sit on the edges where rounding, missing values or
 * odd readings would show. None of them needs a server or a mounted screen.
 */
import { expect, test } from 'vitest'
import { payable, totalOf } from './cart/order'
import { CITY_GROUPS, provinceOf } from './city/cities'
import { businessLines, distanceText } from './companies/company'
import { adAddress } from './home/ads'
import { countdownOf } from './packets/countdown'
import type { GoodsLine } from './records'
import { goodRate, maskedName } from './reviews/reviews'

// Lines are cut before they are added: 0.00249 and 0.00259 count as 24 and 25 ten-thousandths, and
// 49 round to 0.00, where the uncut sum would give 0.01. The price 1.005 becomes exactly 10050
// units, so it rounds up to 1.01.
test.each([
  [[[3, 19.99]], '59.97'],
  [[[1, 1.005]], '1.01'],
  [
    [
      [1, '0.00249'],
      [1, '0.00259'],
    ],
    '0.00',
  ],
  [[], '0.00'],
] as const)('the lines %j add up to %s', (lines, total) => {
  expect(totalOf(lines.map(([goodsAmount, goodsQuotePrice]) => ({ goodsAmount, goodsQuotePrice })))).toBe(total)
})

test('a red packet pays for its own supplier’s goods at most', () => {
  const group = (supplierCompanyId: string, goodsQuotePrice: number) => ({
    supplierCompanyId,
    lines: [{ goodsAmount: 1, goodsQuotePrice } as GoodsLine],
  })
  // Packet a is held to its goods' 8, packet b gives its full 0.2, so 108.10 - 8 - 0.2 leaves
  // 99.9.
  expect(payable('108.10', [group('a', 8), group('b', 100.1)], { a: { money: 20 }, b: { money: '0.2' } })).toBe(99.9)
})

// The third link contains "http" and so gets no prefix; `webAddress` has to refuse it by its
// scheme.
test.each([
  ['https://a.cn/x', 'https://a.cn/x'],
  ['a.cn:8080/x', 'http://a.cn:8080/x'],
  [' javascript:alert("http")', undefined],
  ['', undefined],
])('the link %j leads to %s', (link, address) => expect(adAddress(link)).toBe(address))

// At the very second of the beginning the sale still counts down to it, with zeros. Past the end
// date it is over even while its status says "1".
test.each([
  ['0', '2030-01-01T07:56:56', '距开始', '1天 02:03:04'],
  ['1', '2030-01-02T10:00:00', '距开始', '0天 00:00:00'],
  ['1', '2030-01-02T11:59:00', '距结束', '0天 00:01:00'],
  ['1', '2030-01-02T12:00:01', '秒杀结束', ''],
  ['3', '2030-01-01T00:00:00', '秒杀结束', ''],
])('a flash sale of status %s at %s', (status, now, label, text) => {
  const sale = { status, beginDate: '2030-01-02 10:00:00', endDate: '2030-01-02 12:00:00' }
  expect(countdownOf(sale, +new Date(now))).toEqual({ label, text })
})

test('distances are cut, and unknown ones say so', () => {
  // "290" guards the order of the arithmetic: 290 / 10 gives a whole 29, whereas 0.29 * 100 falls
  // just below 29 and would be cut to 28.
  expect(['1999', 1500, '290', '0', '999999', ''].map(distanceText)).toEqual([
    '1.99 km',
    '1.5 km',
    '0.29 km',
    '0 km',
    '-- km',
    '-- km',
  ])
})

test('construction machinery lists classes, other vehicles their business types', () => {
  const businessType = [
    { carKind: '乘用车', businessKind: '易损件', businessType: '刹车片' },
    { carKind: '工程类', businessKind: '柴油动力', businessType: '' },
    { carKind: '乘用车', businessKind: '易损件', businessType: '雨刮' },
    { businessType: '保养' },
  ]
  expect(businessLines({ businessType })).toEqual(['乘用车 易损件 > 刹车片,雨刮', '工程类 > 柴油动力', '保养'])
})

test('reviews hide names and rate the goods', () => {
  expect(['', '李敏', '赵一鸣'].map(maskedName)).toEqual(['', '**敏', '赵**鸣'])
  expect([0, 3, 2].map((allNum) => goodRate({ allNum, goodNum: 2 }))).toEqual(['100%', '66.67%', '100.00%'])
})

// 重庆, 长沙 and 厦门 depend on the table of readings; the others are placed by collation alone.
test('cities stand under the letter that they are read with, in the province that the mall stores', () => {
  const letterOf = (city: string) => CITY_GROUPS.find(({ rows }) => rows.includes(city))?.letter
  expect(['杭州市', '重庆市', '长沙市', '厦门市', '南京市', '资阳市'].map(letterOf).join('')).toBe('HCCXNZ')
  expect(['北京市', '杭州市', '某市'].map(provinceOf)).toEqual(['北京', '浙江省', ''])
})
