/*
 * Checks the assembled field tables as data: how both indexes resolve a name, and that the entries
 * of each table agree with one another.
 */
import { expect, test } from 'vitest'
import { fieldConfigIndex, staffFieldConfigIndex } from './'

test('both indexes find their tables with and without the ending', () => {
  // Every table counts twice, so 114 keys are 57 tables, and the three shop-only ones take 6 keys
  // off for staff.
  expect([fieldConfigIndex.keys().length, staffFieldConfigIndex.keys().length]).toEqual([114, 108])
  expect(staffFieldConfigIndex.find('client-edit.json')).toBe(fieldConfigIndex.find('client-edit'))
  expect(() => staffFieldConfigIndex.find('sale-order')).toThrow()
})

test('no table names a field twice, or demands one that cannot be seen', () => {
  for (const key of fieldConfigIndex.keys()) {
    // Captions have no field, so they are left out of both checks.
    const entries = fieldConfigIndex.find(key).filter(({ field }) => field)
    expect(new Set(entries.map(({ field }) => field)).size, key).toBe(entries.length)
    expect(
      entries.filter(({ require, show, display }) => require && !(show && display)),
      key,
    ).toEqual([])
  }
})
