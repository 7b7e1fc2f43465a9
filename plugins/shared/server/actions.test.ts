import { expect, it } from 'vitest'
import { serverAnswers, shopSession } from '../../../tests/support/wire'
import { action, actions } from './actions'
import { shopServer } from './shopServer'

interface Store {
  name: string
  people: string[]
}

const api = actions(shopServer, {
  stores: action.list<void, Store>('A'),
  pageOfStores: action.page<void, Store>('B'),
  store: action<void, Store>('C', { lists: ['people'] }),
})

it.each([
  ['stores', null, []],
  ['stores', undefined, []],
  ['pageOfStores', null, { rows: [] }],
  ['pageOfStores', { rows: null, total: 0 }, { rows: [], total: 0 }],
  ['store', { name: '城西店' }, { name: '城西店', people: [] }],
  ['store', { name: '城西店', people: ['陈'] }, { name: '城西店', people: ['陈'] }],
  ['store', null, null],
  // Figures are numbers; codes, telephones and what only looks like a figure stay texts.
  [
    'store',
    { TaxInPrice: '12.50', OrderNo: '12', AuditOperate: '1', money: '007' },
    { TaxInPrice: 12.5, OrderNo: '12', AuditOperate: '1', money: '007', people: [] },
  ],
] as const)('%s: of %j the caller gets %j', async (name, data, reply) => {
  shopSession()
  serverAnswers({ code: 0, data })
  expect(await api[name]()).toEqual(reply)
})
