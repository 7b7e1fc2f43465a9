import { expect, test } from 'vitest'
import { inOrder, where } from './listQuery'

test('conditions go out in the order of their names, and what has none comes last', () => {
  const others = ['Brand', 'PartName,PartCode', 'BillNo', 'BillNo'].map((field) => where(field, '=', 'x'))
  const sent = inOrder('BillNo search PartName', { search: [where('Any', '%_%', 'x')] }, others)
  expect(sent.map(({ f }) => f)).toEqual(['BillNo', 'BillNo', 'Any', 'PartName,PartCode', 'Brand'])
})
