import { expect, test } from 'vitest'
import { arrangeProducts, distinctProducts, shopProduct } from './products'
import type { Product } from './records'

const product = (identification: string, rest?: Partial<Product>) => ({
  identification,
  appName: identification,
  ...rest,
})
const names = (products: Product[]) => products.map(({ appName }) => appName).join()

test('a repeated edition shows once', () => {
  const products = ['1', '2', '1'].map((versionNo, index) => product(`p${index}`, { versionNo }))
  expect(names(distinctProducts(products))).toBe('p0,p1')
})

const OFFERED = [
  product('winapp'),
  product('Fenquor'),
  product('vexadoc'),
  product('sms', { flagService: 1 }),
  product('x'),
]

test.each([
  ['most users', OFFERED, false, false, '客户管家,Partavo', 'winapp,Fenquor,x'],
  ['a user without the trade', OFFERED, false, true, '客户管家', 'winapp,Fenquor,x'],
  ['the trial account', OFFERED, true, true, '客户管家', 'x'],
  ['who has the steward as a product', [product('x'), product('weixinPlugIn')], true, true, 'weixinPlugIn', 'x'],
])('the bench of %s', (_user, products, appAccount, flagClosePtv, top, listed) => {
  const { topItems, rows } = arrangeProducts(products, { appAccount, flagClosePtv })
  expect([names(topItems), names(rows)]).toEqual([top, listed])
})

test.each([
  [['delmora', 'garvioqs'], undefined, 'garvioqs'],
  [['garviomr', 'delmora'], 'delmora', 'delmora'],
  [['garvioqs', 'garviomr'], 'garviolt', 'garviomr'],
  [['garviolt'], undefined, undefined],
])('of %j with the choice %s, cards open %s', (editions, chosen, expected) => {
  const products = editions.map((versionNo) => product('vezarizid', { versionNo }))
  expect(shopProduct(products, chosen)?.versionNo).toBe(expected)
})
