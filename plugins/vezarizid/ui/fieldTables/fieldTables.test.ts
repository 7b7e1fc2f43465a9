import { expect, test } from 'vitest'
import { fieldConfigIndex, staffFieldConfigIndex } from './'

const tables = await Promise.all(
  fieldConfigIndex.keys().map(async (key) => ({ key, table: await fieldConfigIndex.find(key) })),
)

test('both indexes find their tables with and without the ending', async () => {
  expect([fieldConfigIndex.keys().length, staffFieldConfigIndex.keys().length]).toEqual([114, 108])
  expect(await staffFieldConfigIndex.find('client-edit.json')).toBe(await fieldConfigIndex.find('client-edit'))
  await expect(staffFieldConfigIndex.find('sale-order')).rejects.toThrow()
})

test('no table names a field twice, or demands one that cannot be seen', () => {
  for (const { key, table } of tables) {
    const entries = table.filter(({ field }) => field)
    expect(new Set(entries.map(({ field }) => field)).size, key).toBe(entries.length)
    expect(
      entries.filter(({ require, show, display }) => require && !(show && display)),
      key,
    ).toEqual([])
  }
})
