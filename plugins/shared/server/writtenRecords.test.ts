import { expect, it, test } from 'vitest'
import { serverAnswers, shopSession } from '../../../tests/support/wire'
import { clone } from '../helpers/records'
import { stored } from '../session/stored'
import { fetchPost } from './shopServer'

type Fields = Record<string, unknown>

const DAY = +new Date(2026, 0, 5)
const OTHER_DAY = +new Date(2026, 1, 13)

/** Gets a record from the server, and gives what that gets for another one. */
async function sentBack(written: unknown, send: (read: Fields) => unknown) {
  shopSession()
  const requests = serverAnswers({ code: 0, data: written })
  await fetchPost('B', send(clone(await fetchPost<Fields>('A', {}))))
  return JSON.parse(requests[1]!.body).data
}

test.each([
  { id: 41, companyId: 7, companyName: null, mobile: 13905710001 },
  { ID: 'a', FlagOver: true, FlagNew: 'False', Disabled: '0', TaxInPrice: '12.50', Amount: 3 },
  { ID: 'a', createDate: '2026-01-01 00:00:00', endDate: '0001-01-01T00:00:00', beginDate: '2026/1/5', payTime: DAY },
  {
    master: { ID: 'a' },
    lines: [{ ID: 'b', RegDate: '2026-01-05T09:30:00.000+0000' }, { Date: `/Date(${DAY}+0800)/` }],
  },
])('%j goes back as it came', async (written) => {
  expect(await sentBack({ ID: 'whole', ...written }, (read) => read)).toEqual({ ID: 'whole', ...written })
})

it.each<[field: string, written: unknown, changed: unknown, sent: unknown]>([
  ['companyId', 7, '8', 8],
  ['companyId', 7, '', ''],
  ['mobile', 13905710001, '0571-8801', '0571-8801'],
  ['FlagOver', true, 0, false],
  ['FlagOver', 'true', 0, 'false'],
  ['FlagOver', '1', 0, '0'],
  ['Money', '12.50', 13, '13'],
  ['Money', 12.5, 13, 13],
  ['endDate', '2026-01-05 00:00:00', '2026-02-13', '2026-02-13 00:00:00'],
  ['endDate', '0001-01-01T00:00:00', '2026-02-13', '2026-02-13T00:00:00'],
  ['endDate', '2026/01/05T09:30:00.0', '2026-02-13 10:45:07', '2026/02/13T10:45:07.0'],
  ['endDate', '2026-01-05', '2026-02-13 10:45:07', '2026-02-13 10:45:07'],
  ['endDate', DAY, '2026-02-13', OTHER_DAY],
  ['endDate', `/Date(${DAY}+0800)/`, '2026-02-13', `/Date(${OTHER_DAY}+0800)/`],
  ['endDate', new Date(DAY).toISOString(), '2026-02-13', new Date(OTHER_DAY).toISOString()],
  ['DailyDate', '2026-01-05 00:00:00', '2026-01-05', '2026-01-05'],
  ['Memo', '2026/01/05 09:30', '2026-02-13 10:45', '2026-02-13 10:45'],
  ['Mileage', 0, '52000', 52000],
  ['PartCode', 'P1   ', 'P1', 'P1'],
])('%s, written as %j and changed to %j, is sent as %j', async (field, written, changed, sent) => {
  expect(await sentBack({ id: 1, [field]: written }, (read) => ({ ...read, [field]: changed }))).toMatchObject({
    [field]: sent,
  })
})

test('a query, a new record and what goes to another server have the forms of the apps', async () => {
  const written = { id: 42, endDate: '2026-01-05 00:00:00' }
  const query = { companyId: '42', endDate: '2026-01-05' }
  expect(await sentBack(written, () => query)).toEqual(query)
  expect(await sentBack(written, () => ({ ...query, id: 'new' }))).toEqual({ ...query, id: 'new' })

  function turnToOther(read: Fields) {
    stored.garvioIP.set('http://other/api/')
    return read
  }
  expect(await sentBack(written, turnToOther)).toEqual({ id: '42', endDate: '2026-01-05' })
})
