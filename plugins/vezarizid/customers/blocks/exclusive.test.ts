import { expect, test } from 'vitest'
import type { ExclusiveItem } from '../records'
import { additions, ITEMS } from './exclusive'

const item = (ItemCode: string) => ({ ItemID: `id-${ItemCode}`, ItemCode, ItemName: '保养' }) as ExclusiveItem

test('no code is listed twice, and only the columns that a car keeps are taken', () => {
  const chosen = ['A', 'B', 'B'].map((code) => ({ ...item(code), Price: 80 }))
  expect(additions(ITEMS, [item('A')], chosen, 'car')).toEqual([{ ...item('B'), selected: true, CarID: 'car' }])
})
