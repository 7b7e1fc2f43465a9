import { expect, test } from 'vitest'
import { stagesOf, timeInShop } from './board/boardRules'
import { marksOf, rowOf } from './pads/faultMarks'
import { newServiceBill } from './records'

test.each([
  ['2026-03-01 08:00:59', '0 分钟 '],
  ['2026-03-02 08:05:00', '1 天 0 小时 5 分钟 '],
  ['2026-03-01 10:05:00', '2 小时 5 分钟 '],
  ['2026-03-01 07:50:00', '0 分钟 '],
])('at %s a car that came at eight has stayed %s', (now, text) =>
  expect(timeInShop('2026-03-01 08:00:00', now)).toBe(text),
)

test.each([
  [0, 5, ['服务单']],
  [1, -1, ['接待单']],
  [1, 4, ['领料', '调度']],
  [1, 5, ['结算']],
])('a bill of kind %i in state %i leads to %j', (BillKind, Process, texts) => {
  const head = { ...newServiceBill().master, BillKind, Process, Gain: 0 }
  expect(stagesOf(head).map(({ text }) => text)).toEqual(texts)
})

test('fault marks are stored with crossed axes, and a ninth of a kind is kept aside', () => {
  const mark = { kind: 0, left: 88, top: 65 }
  expect(rowOf(mark)).toMatchObject({ ImageX: 30, ImageY: 200 })
  const rows = Array.from({ length: 9 }, () => rowOf(mark))
  expect(marksOf(rows)).toEqual({ marks: Array(8).fill(mark), surplus: [rows[8]] })
})
