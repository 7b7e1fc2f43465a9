import { expect, test } from 'vitest'
import { routeTable, screenRoute, standIn } from './routeTable'

const screen = async () => ({})
const carList = screenRoute('/carList', screen)

test.each([
  ['path', screenRoute('/CarList', screen)],
  ['alias', { ...screenRoute('/cars', screen), alias: ['/carlist'] }],
  ['name', { ...screenRoute('/cars', screen), name: 'carList' }],
])('a repeated %s is refused', (_what, twin) => {
  expect(() => routeTable([carList, twin])).toThrow(/carlist/i)
})

test('a stand-in gives way to the real screen, wherever it stands', () => {
  const missing = standIn('/stock')
  expect(routeTable([standIn('/CARLIST'), missing, carList])).toEqual([carList, missing])
})
