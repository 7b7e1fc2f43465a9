import type { Edition } from '@shared/session/records'
import { stored } from '@shared/session/stored'
import { expect, test } from 'vitest'
import { billTypeChoices } from './billTypes'

test.each<[Edition, 'recv' | 'pay', string]>([
  ['garviolt', 'recv', '20105 30101 30103'],
  ['garviolt', 'pay', '30101 10102 10103 20106'],
  ['delmora', 'pay', '20101 10102 10103 10403 20106 20103'],
  ['garviomr', 'pay', '30101 20101 10102 10103 30106 10403 20106 20103 50402 30107'],
])('%s offers its own bill types on the %s side', (edition, side, codes) => {
  stored.ProductVersion.set(edition)
  expect(billTypeChoices(side).map(({ value }) => value)).toEqual(codes.split(' '))
})
