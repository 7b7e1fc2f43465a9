import { expect, test } from 'vitest'
import type { Prices } from '../qualities'
import type { OrderLine, SheetPart } from '../records'
import { automaticChoice, notOrderedSince, orderNote, toggled, totalOf } from './choices'
import { blankLine, insertLines, linesFromText } from './inquiry'

const part = (expectType: string, quotes: Prices[], id = 'part') =>
  ({ id, num: 3, expectType, bjPartList: quotes.map((prices, place) => ({ id: 'AB'[place], ...prices })) }) as SheetPart

test.each<[string, string, Prices[], string | undefined]>([
  ['the preferred quality beats a cheaper one', '品牌|原厂', [{ ybMoney: 10 }, { ppMoney: '90' }], 'B 品牌'],
  ['prices compare as numbers', '原厂', [{ ybMoney: '100' }, { ybMoney: '99' }], 'B 原厂'],
  ['the first of equal quotes', '原厂', [{ ybMoney: 50 }, { ybMoney: 50 }], 'A 原厂'],
  ['else the cheapest of any, by the tie order', '原厂', [{ ppMoney: 120 }, { ccMoney: 80, fcMoney: 80 }], 'B 副厂'],
  ['zero is no offer', '原厂', [{ ybMoney: 0, ppMoney: '' }], undefined],
  ['an unknown wish chooses nothing', '进口', [{ ybMoney: 5 }], undefined],
])('automatic choice: %s', (_case, wished, quotes, expected) => {
  const choice = automaticChoice(part(wished, quotes))
  expect(choice && `${choice.quote.id} ${choice.quality}`).toBe(expected)
})

test('a part has at most one choice, and a moved one goes last', () => {
  const first = automaticChoice(part('原厂', [{ ybMoney: 25.5, ppMoney: 10 }], 'first'))!
  const second = automaticChoice(part('原厂', [{ ybMoney: 0.1 }], 'second'))!
  const cheaper = { ...first, quality: '品牌' as const, money: 10 }
  expect(totalOf([first, second])).toBe(76.8)
  expect(toggled([first, second], cheaper)).toEqual([second, cheaper])
  expect(toggled([first, second], { ...first })).toEqual([second])
})

test.each([
  ['one of two namesakes', ['大灯'], ['同名配件已下单', '同名配件已下单', undefined]],
  ['both', ['大灯', '大灯'], ['已下单', '已下单', undefined]],
  ['what its dealer calls otherwise', ['玻璃水 2L'], [undefined, undefined, '已下单']],
])('a part says whether it was ordered: %s', (_case, ordered, expected) => {
  const parts = ['大灯', '大灯', '玻璃水'].map((partName) => ({ partName, bjPartList: [] }) as unknown as SheetPart)
  parts[2]!.bjPartList = [{ bjPartName: '玻璃水 2L' }] as SheetPart['bjPartList']
  const lines = ordered.map((partName) => ({ partName }) as OrderLine)
  expect(parts.map((part) => orderNote(part, parts, lines))).toEqual(expected)
})

test.each([
  ['an open part was ordered', undefined, '已下单', 0],
  ['the other of two namesakes was ordered', '同名配件已下单', '已下单', 0],
  ['what was ordered before was chosen again', '已下单', '已下单', 1],
  ['its order was cancelled', '已下单', undefined, 1],
])('a choice does not outlast an order for its part: %s', (_case, before, now, left) => {
  const choice = automaticChoice(part('原厂', [{ ybMoney: 5 }]))!
  expect(notOrderedSince([choice], new Map([['part', before]]), new Map([['part', now]]))).toHaveLength(left)
})

test.each([
  ['with prices, equal parts add up', [{ kps_code_tmp: 'c', price: 9 }], 'a×2 b×2 c×1@9 typed×1'],
  ['without, they stand as they came', undefined, 'a×1 b×1 c×1 a×1 typed×1'],
])('picked lines take the place of a line: %s', (_case, prices, expected) => {
  const keyed = (key: string) => ({ ...blankLine(key), partCodeTmp: key })
  const lines = [keyed('a'), keyed('b'), blankLine('typed')]
  const price = insertLines(lines, ['b', 'c', 'a'].map(keyed), lines[1])
  if (prices) price(prices)
  expect(
    lines.map(({ partName, num, oemPrice }) => `${partName}×${num}${oemPrice ? `@${oemPrice}` : ''}`).join(' '),
  ).toBe(expected)
})

test.each([
  ['typed by hand', { partName: '制动盘', num: 2 }, 1, ['制动片×1', '制动盘×2 左 photo']],
  ['typed under another name', { partName: '碟', num: 2 }, 1, ['制动片×2 左 photo', '制动盘×1']],
  ['typed, and counted in the catalogue', { partName: '制动盘', num: 2 }, 4, ['制动片×4', '制动盘×4 左 photo']],
  ['under another number', { partName: '制动盘', partCodeTmp: 'other', num: 2 }, 1, ['制动片×1', '制动盘×2 左 photo']],
  ['for another part of the catalogue', { partCodeTmp: 'other', num: 2 }, 1, ['制动片×1', '制动盘×1']],
])('picked parts keep what the user has said of the line %s', (_case, said, num, expected) => {
  const lines = [{ ...blankLine(), partRemark: '左', urls: [{ src: 'photo' }], ...said }]
  const picked = ['制动片', '制动盘'].map((name) => ({ ...blankLine(name), partCodeTmp: name, num }))
  insertLines(lines, picked, lines[0])([])
  const texts = lines.map((line) => [
    `${line.partName}×${line.num}`,
    line.partRemark,
    ...line.urls.map(({ src }) => src),
  ])
  expect(texts.map((text) => text.join(' ').trim())).toEqual(expected)
})

test.each([
  ['beside another one', 1, '制动盘×1 制动片×2带感应线 减震器×1右'],
  ['for a new line', 3, '减震器×1右 制动盘×1 制动片×2带感应线'],
])('a typed part that is found %s is not asked for twice', (_case, place, expected) => {
  const typed = { ...blankLine('制动片'), num: 2, partRemark: '带感应线' }
  const lines = [typed, blankLine('制动盘'), { ...blankLine('减震器'), partRemark: '右' }, blankLine()]
  const picked = ['制动盘', '制动片'].map((name) => ({ ...blankLine(name), partCodeTmp: name }))
  insertLines(lines, picked, lines[place])([])
  const texts = lines.filter(({ partName }) => partName)
  expect(texts.map(({ partName, num, partRemark }) => `${partName}×${num}${partRemark}`).join(' ')).toBe(expected)
})

test('a left one and a right one that turn out to share a number are asked for in one line, as both', () => {
  const typed = ['左', '右'].map((partRemark) => ({ ...blankLine('减震器'), partRemark, urls: [{ src: partRemark }] }))
  const lines = [...typed]
  for (const line of typed) insertLines(lines, [{ ...blankLine('减震器'), partCodeTmp: 'a' }], line)([])
  expect(lines).toMatchObject([{ num: 2, partRemark: '左，右', urls: [{ src: '左' }, { src: '右' }] }])
})

test('quantities that came as texts add up', () => {
  const lines = [{ ...blankLine('a'), partCodeTmp: 'a', num: '2' as unknown as number }]
  insertLines(lines, [{ ...blankLine('a'), partCodeTmp: 'a' }])([])
  expect(lines).toMatchObject([{ num: 3 }])
})

test('a batch text is split at commas and line breaks', () => {
  const names = linesFromText(`机油，火花塞\r\n雨刮,, \n${'长'.repeat(250)}`).map(({ partName }) => partName)
  expect(names).toEqual(['机油', '火花塞', '雨刮', ' ', '长'.repeat(200)])
})
