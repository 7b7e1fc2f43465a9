/*
 * Checks that an operator's order and switches are matched to entries by text, so they survive a
 * change in the list.
 */
import { expect, test } from 'vitest'
import { arrange, offeredIn, type PopMenuEntry, rearranged } from './arrangement'

const entry = (text: string, more?: Partial<PopMenuEntry>) => ({ text, onClick() {}, ...more })
const listed = (...args: Parameters<typeof arrange>) => offeredIn('garviomr', arrange(...args))

test('an arrangement outlives entries that come, go and do not apply for a while', () => {
  const before = [
    entry('进厂', { display: false }),
    entry('打印'),
    entry('作废'),
    entry('试车', { version: ['garvioqs'] }),
    entry('旧'),
  ]
  const [print, discard, old] = listed(before)
  const saved = rearranged(arrange(before), [old!, discard!, { ...print!, show: false }])

  const after = [entry('新'), entry('进厂'), entry('打印'), entry('作废'), before[3]!]
  // 进厂 kept order 0 while hidden, 作废 has 1 and 打印 2; 试车 holds 3 unseen, so 新 gets 4.
  expect(listed(after, saved).map(({ text, show }) => (show ? text : `(${text})`))).toEqual([
    '进厂',
    '作废',
    '(打印)',
    '新',
  ])
})
