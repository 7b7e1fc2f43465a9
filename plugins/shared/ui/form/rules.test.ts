/*
 * Holds `firstError` to its order: a missing value is judged by `required` alone, and the first
 * broken rule words the message.
 */
import { expect, it } from 'vitest'
import { firstError, type Rules } from './rules'

// '1' breaks both `min` and `regex` but is told its length; 'abc' becomes NaN, which fails `>= 0`.
it.each<[unknown, Rules, string]>([
  ['  ', { required: true }, '里程不能为空'],
  [[], { required: true }, '里程不能为空'],
  ['请选择', { required: true }, '里程不能为空'],
  [0, { required: true, min_value: 0 }, ''],
  ['', { digits: 3, min: 2, check: () => '不对' }, ''],
  ['12a', { digits: 3 }, '里程必须是3位数字'],
  ['1', { min: 2, regex: /x/ }, '里程不能少于2个字符'],
  ['123', { max: 2 }, '里程不能超过2个字符'],
  ['abc', { min_value: 0 }, '里程不能小于0'],
  ['10', { max_value: 9 }, '里程不能大于9'],
  ['1', { regex: /x/ }, '里程格式不正确'],
  [5, { check: (text) => text === '5' && '小于上次里程' }, '小于上次里程'],
])('judges %j by %o', (value, rules, message) => expect(firstError(value, rules, '里程')).toBe(message))
