/*
 * Pins down the rules for choosing among quotes and for building an inquiry's lines. The choice
 * tests make parts from bare price tables, while the line tests write a list as a short text,
 * which `lineOf` parses and the test prints again for comparison. No server or component is
 * involved.
 */
import { expect, test } from 'vitest'
import type { Prices } from '../qualities'
import type { InquiryLine, SheetPart } from '../records'
import { automaticChoice, toggled, totalOf } from './choices'
import { blankLine, insertLines, linesFromText } from './inquiry'

/**
 * Quotes are named A and B by their position, and the quantity of 3 enters into the totals below.
 */
const part = (expectType: string, quotes: Prices[], id = 'part') =>
  ({ id, num: 3, expectType, bjPartList: quotes.map((prices, place) => ({ id: 'AB'[place], ...prices })) }) as SheetPart

// Two rows need care. As texts, "100" would sort before "99" and A would win. In the tie at 80, 副厂
// wins because it precedes 拆车 in `QUALITIES`, although the showing order has them the other way
// round.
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
  // 3 × 25.5 + 3 × 0.1 = 76.8.
  expect(totalOf([first, second])).toBe(76.8)
  expect(toggled([first, second], cheaper)).toEqual([second, cheaper])
  // A copy with the same content takes the choice back, so it need not be the same object.
  expect(toggled([first, second], { ...first })).toEqual([second])
})

/** Reads "制动盘#d×2左": a name, the catalogue's number, a quantity and a remark, which also names the picture. */
function lineOf(text: string): InquiryLine {
  const [, name, key = '', num = 1, partRemark = ''] = /^([^#×]*)(?:#(\w+))?(?:×(\d+))?(.*)$/.exec(text)!
  const urls = partRemark ? [{ src: partRemark }] : []
  return { ...blankLine(name), partCode: key, partCodeTmp: key, num: Number(num), partRemark, urls }
}

// The star marks the line that the parts were picked for. In the third row b is taken out, c goes
// in its place, b returns behind it with 1 + 2 = 3 and its remark, and a only counts up from 1 to
// 2.
test.each([
  ['a typed line', '水泵×1 *刹车盘×2左', '制动盘#d 制动片#p', '水泵×1 制动盘#d×2左 制动片#p×1'],
  ['a typed line, and counted in the catalogue', '*火花塞×2左', '火花塞#s×4', '火花塞#s×4左'],
  ['a line with this number, and others', 'a#a×1 *b#b×2左 typed×1', 'c#c b#b a#a', 'a#a×2 c#c×1 b#b×3左 typed×1'],
  ['no line, as a batch of names', '减震器×1左', '减震器 减震器', '减震器×1左 减震器×1 减震器×1'],
])('parts come for %s', (_case, before, picked, after) => {
  const lines = before.split(' ').map((text) => lineOf(text.replace('*', '')))
  // `findIndex` gives -1 without a star, which has to become undefined so that the parts go to the
  // end.
  const place = before.split(' ').findIndex((text) => text.startsWith('*'))
  insertLines(lines, picked.split(' ').map(lineOf), place < 0 ? undefined : place)
  const texts = lines.map(({ partName, partCode, num, partRemark }) => {
    return `${partName}${partCode && '#'}${partCode}×${num}${partRemark}`
  })
  expect(texts.join(' ')).toBe(after)
  for (const { partRemark, urls } of lines) expect(urls.map(({ src }) => src).join('，')).toBe(partRemark)
})

test('quantities that came as texts add up', () => {
  // Joined as texts, "2" and 1 would make "21".
  const lines = [{ ...blankLine('a'), partCodeTmp: 'a', num: '2' as unknown as number }]
  insertLines(lines, [{ ...blankLine('a'), partCodeTmp: 'a' }])
  expect(lines).toMatchObject([{ num: 3 }])
})

test('a batch text is split at commas and line breaks', () => {
  // Only empty pieces are dropped, so the lone space stays as a name. The 250 characters are cut
  // to 200.
  const names = linesFromText(`机油，火花塞\r\n雨刮,, \n${'长'.repeat(250)}`).map(({ partName }) => partName)
  expect(names).toEqual(['机油', '火花塞', '雨刮', ' ', '长'.repeat(200)])
})
