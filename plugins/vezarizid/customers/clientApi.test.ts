/*
 * Checks, against a faked server reply, that a partner row carrying one of the two ids comes back
 * from `getEntityList` with both.
 */
import { expect, test } from 'vitest'
import { serverAnswers, shopSession } from '../../../tests/support/wire'
import { clientApi } from './clientApi'

test.each([{ ID: 'a' }, { ClientID: 'a' }])(
  'a partner that the server lists as %j can be chosen by either id',
  async (row) => {
    shopSession()
    serverAnswers({ code: 0, data: { rows: [row] } })
    expect((await clientApi.getEntityList({})).rows).toEqual([{ ID: 'a', ClientID: 'a' }])
  },
)
