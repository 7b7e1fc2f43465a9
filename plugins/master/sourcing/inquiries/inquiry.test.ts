import { expect, test } from 'vitest'
import type { Prices } from '../qualities'
import type { InquiryLine, OrderLine, SheetPart } from '../records'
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

/** Reads "制动盘#d×2左": a name, the catalogue's number, a quantity and a remark, which also names the picture. */
function lineOf(text: string): InquiryLine {
  const [, name, key = '', num = 1, partRemark = ''] = /^([^#×]*)(?:#(\w+))?(?:×(\d+))?(.*)$/.exec(text)!
  const urls = partRemark ? [{ src: partRemark }] : []
  return { ...blankLine(name), partCode: key, partCodeTmp: key, num: Number(num), partRemark, urls }
}

test.each([
  ['a line typed by hand', '*制动盘×2左', '制动片#p 制动盘#d', '制动盘#d×2左 制动片#p×1'],
  ['a line typed under another name', '*刹车盘×2左', '制动片#p 制动盘#d', '制动盘#d×2左 制动片#p×1'],
  ['a line that means something else', '水泵×1 *火花塞×4铱金 机油×1', '中网#z', '水泵×1 中网#z×1 机油×1'],
  ['a typed line, and counted in the catalogue', '*火花塞×2左', '火花塞#s×4', '火花塞#s×4左'],
  ['a line with a wrong number', '*制动盘#x×2左', '制动片#p 制动盘#d', '制动盘#d×2左 制动片#p×1'],
  ['a line with a wrong part', '*前制动盘#f×2急', '后制动盘#r', '后制动盘#r×2急'],
  [
    'a line beside another',
    '制动片×2左 *刹车盘×3 减震器×1右',
    '制动片#p 制动盘#d',
    '制动片#p×2左 制动盘#d×3 减震器×1右',
  ],
  ['a new line beside a typed one', '制动片×2左 *', '制动盘#d 制动片#p', '制动片#p×2左 制动盘#d×1'],
  ['the second of two namesakes', '减震器×1左 *减震器×1右', '减震器#a', '减震器×1左 减震器#a×1右'],
  ['a line and its namesake', '*减震器×1左 减震器×1右', '减震器#a 减震器#b', '减震器#a×1左 减震器#b×1右'],
  ['a line that means a left part and a right one', '*减震器×2急', '减震器#a 减震器#b', '减震器#a×1急 减震器#b×1'],
  ['a right part whose number the left one has', '减震器#a×1左 *减震×1右', '减震器#a', '减震器#a×2左，右'],
  ['a line with this number, and others', 'a#a×1 *b#b×1 typed×1', 'b#b c#c a#a', 'a#a×2 b#b×2 c#c×1 typed×1'],
  ['no line, as a batch of names', '减震器×1左', '减震器 减震器', '减震器×1左 减震器×1 减震器×1'],
])('parts come for %s', (_case, before, picked, after) => {
  const lines = before.split(' ').map((text) => lineOf(text.replace('*', '')))
  const opened = lines[before.split(' ').findIndex((text) => text.startsWith('*'))]
  insertLines(lines, picked.split(' ').map(lineOf), opened)
  const texts = lines.map(({ partName, partCode, num, partRemark }) => {
    return `${partName}${partCode && '#'}${partCode}×${num}${partRemark}`
  })
  expect(texts.join(' ')).toBe(after)
  for (const { partRemark, urls } of lines) expect(urls.map(({ src }) => src).join('，')).toBe(partRemark)
})

test('quantities that came as texts add up', () => {
  const lines = [{ ...blankLine('a'), partCodeTmp: 'a', num: '2' as unknown as number }]
  insertLines(lines, [{ ...blankLine('a'), partCodeTmp: 'a' }])
  expect(lines).toMatchObject([{ num: 3 }])
})

test('a batch text is split at commas and line breaks', () => {
  const names = linesFromText(`机油，火花塞\r\n雨刮,, \n${'长'.repeat(250)}`).map(({ partName }) => partName)
  expect(names).toEqual(['机油', '火花塞', '雨刮', ' ', '长'.repeat(200)])
})
