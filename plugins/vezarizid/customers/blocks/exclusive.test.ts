import type { PartSelectorLine } from '@shop/parts/records'
import { expect, test } from 'vitest'
import type { ExclusivePart } from '../records'
import { additions, PARTS } from './exclusive'

const part = (PartCode: string) => ({ PartID: `id-${PartCode}`, PartCode, PartName: '机油', Spec: '4L' })

test('no code is listed twice, and a picked part is kept as a car keeps it', () => {
  const chosen = ['A', 'B', 'B'].map(
    (code) => ({ ...part(code), PartBrand: '美孚', Price: 80 }) as unknown as PartSelectorLine,
  )
  const listed = [{ ...part('A'), Brand: '美孚', CarID: 'car' } as ExclusivePart]
  expect(additions(PARTS, listed, chosen, 'car')).toEqual([
    { ...part('B'), Brand: '美孚', selected: true, CarID: 'car' },
  ])
})
