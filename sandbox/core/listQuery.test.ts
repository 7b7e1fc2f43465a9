import { expect, test } from 'vitest'
import { where } from '../../plugins/shared/server/listQuery'
import { listPage } from './listQuery'

const rows = [
  { ClientID: 'a', EntInnerCode: '001', Type: '01' },
  { ClientID: 'b', EntInnerCode: '002', Type: '0101' },
  { ClientID: 'c', EntInnerCode: '002', Type: '02' },
]

test.each([
  ['an operator with its blank', { param: [where('ClientID', ': ', 'b')] }, 'b'],
  ['a field in another letter case', { param: [where('A.clientID', '=', 'c')] }, 'c'],
  ['an empty company', { Param: [where('EntInnerCode', '=', '')] }, 'abc'],
  ['a category with those below it', { param: [where('Type', '=', '01', 'stringA')] }, 'ab'],
  ['a page size of 0', { pageSize: 0 }, 'abc'],
])('a list answers %s', (_what, query, found) => {
  expect(listPage(rows, query).rows.map((row) => row.ClientID)).toEqual([...found])
})
