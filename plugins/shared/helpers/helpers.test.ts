/*
 * Pins exact results of the number, date, id and Base64 helpers, mostly as tables of input and
 * expected output. The shop's options are shared state in `stored`, so the test that needs them
 * absent checks that case first and only then sets them.
 */
import { describe, expect, it, vi } from 'vitest'
import { stored } from '../session/stored'
import { base64 } from './base64'
import { addMonth, formatDate, formatTime, getDataDiff, getDateObj, judgeDate } from './date'
import { newGuid } from './ids'
import { forceToNumber, NumberFixed, precisionNum } from './numbers'

describe('rounding', () => {
  // 1.005 gives 1 because 1.005 * 100 is 100.49999999999999 in floating point, and -2.5 gives -2
  // because `Math.round` takes ties upwards. `toBe` tells -0 from 0, so the fourth row also
  // demands a plain 0.
  it.each([
    [1.005, 2, 1],
    [2.345, 2, 2.35],
    [-2.5, 0, -2],
    [-0.0001, 2, 0],
    ['12.57元', 1, 12.6],
    [null, 2, 0],
    [1.23456, undefined, 1.23456],
  ])('%s at %s digits is %s', (value, digits, rounded) => expect(forceToNumber(value, digits)).toBe(rounded))

  it("follows the shop's options, and keeps three decimals until they are there", () => {
    const byKind = () => [0, 1, 2, 3, 4, 5].map((kind) => NumberFixed(3.1415926, kind))
    expect(byKind()).toEqual(Array(6).fill(3.142))
    stored.operatorData.set({
      pub: [
        { OptionNo: 102001, OptionValue1: '1' },
        { OptionNo: 102002, OptionValue1: '' },
      ],
    })
    // Kind 0 has neither an option nor a fixed count, kind 2 is blank and kind 3 is absent, so all
    // three keep three decimals. Kind 1 reads '1'; kinds 4 and 5 have six and two, which count
    // only once the options are there.
    expect(byKind()).toEqual([3.142, 3.1, 3.142, 3.142, 3.141593, 3.14])
  })

  it('writes amounts', () => {
    expect([precisionNum(2, 2), precisionNum('x', '2')]).toEqual(['2.00', 'x'])
  })
})

describe('dates', () => {
  it.each([
    ['yyyy-MM-dd HH:mm:ss', '2024-05-07 14:05:03'],
    ['yy/MM/d h:m Q', '24/05/7 14:5 2'],
    ['month', '05-07\n2024'],
  ])('formats as %j', (format, text) => expect(formatTime(format, '2024/05/07 14:05:03')).toBe(text))

  it('counts within the calendar', () => {
    expect([formatDate(addMonth('2024-01-31', 1)), formatDate(addMonth('2024-01', 1))]).toEqual([
      '2024-02-29',
      '2024-02-01',
    ])
    expect([
      judgeDate('2024-01-01', '2024-02-01'),
      judgeDate('2024-02-01', '2024-02-01'),
      judgeDate('2024-01-01', ''),
    ]).toEqual([true, false, false])
  })

  it('splits durations', () => {
    const units = ['day', 'hour', 'min', 'afterHour', 'hourf'] as const
    // The span is 25.5 hours or 91800 s: one day leaves 5400 s, and one hour of that leaves 1800
    // s.
    expect(units.map((unit) => getDataDiff('2024-05-06 08:00:00', '2024-05-07 09:30:00', unit))).toEqual([
      1, 1, 30, 1800, 25.5,
    ])
    // 90060.001 s are rounded up to 90061 = 86400 + 3600 + 60 + 1, so both calls show one of each
    // unit.
    expect([getDateObj(90_060_001), getDateObj(90_061_000, 'time')]).toEqual(['1天01小时01分01秒', '1天 01:01:01'])
  })
})

it('begins a record id with the local time', () => {
  vi.setSystemTime(new Date(2024, 4, 7, 14, 5, 3))
  expect(newGuid()).toMatch(/^20240507-1405-03[\da-f]{2}(-[\da-f]{4}){2}-[\da-f]{8}$/)
  vi.useRealTimers()
})

it('carries Chinese text through Base64', () => {
  expect(base64.encode('密码1')).toBe(Buffer.from('密码1').toString('base64'))
  expect(base64.decode(base64.encode('密码1'))).toBe('密码1')
})
