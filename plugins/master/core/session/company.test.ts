/*
 * Checks which company becomes current from the server's list and the remembered id, and what a
 * change of company clears from the store.
 */
import { expect, test } from 'vitest'
import { serverAnswers } from '../../../../tests/support/wire'
import { tradeStored } from '../stored'
import { chooseLastCompany, makeCurrent } from './company'

const company = (clientId: number) => ({ clientId, clientName: `企业${clientId}`, pentid: `p${clientId}`, flagType: 0 })

// The expected values are clientid, pentid, clienttype and the remembered id. With 3 remembered
// and [1, 2] listed, the first three are emptied, while 3 stays remembered because `leaveCompany`
// does not touch it.
test.each([
  ['the first, when none is remembered', [1, 2], '', ['1', 'p1', '0', '1']],
  ['the remembered one', [1, 2], '2', ['2', 'p2', '0', '2']],
  ['none, when the remembered one is gone', [1, 2], '3', [undefined, undefined, undefined, '3']],
  ['none of an empty list', [], '', [undefined, undefined, undefined, undefined]],
])('the company choice takes %s', async (_name, ids, remembered, expected) => {
  const { userid, clientid, pentid, clienttype, clientlist } = tradeStored
  const last = tradeStored.lastClientOf('u')
  userid.set('u')
  last.set(remembered)
  // Old values make the cases without a choice prove that the former company was really cleared.
  clientid.set('former')
  pentid.set('former')
  serverAnswers({ code: 200, data: ids.map(company) })

  await chooseLastCompany()
  expect([clientid, pentid, clienttype, last].map((slot) => slot.get())).toEqual(expected)
  expect(clientlist.get()).toHaveLength(ids.length)
})

test('a change of company leaves nothing of what the user had and could do in the former one', () => {
  const { userMenus, productList } = tradeStored
  makeCurrent(company(1))
  userMenus.set([{ permission: 'xbj:xunjia:publish' }])
  productList.set([])
  // The same id again must skip `forgetOffers`.
  makeCurrent(company(1))
  expect([userMenus.get(), productList.get()]).toEqual([[{ permission: 'xbj:xunjia:publish' }], []])
  makeCurrent(company(2))
  expect([userMenus.get(), productList.get()]).toEqual([undefined, undefined])
})
