/*
 * Exercises the rules on records from newClient and newContact: rates going to the form and back,
 * the default salesman, demands on contacts, and who may change sharing. The rules alter records
 * in place, so each test builds its own. The sharing cases first store a login, because the answer
 * depends on the operator's company.
 */
import type { LoginMess } from '@shared/session/records'
import { stored } from '@shared/session/stored'
import type { Flag } from '@shop/ui/customers/records'
import { expect, test } from 'vitest'
import { newClient, newContact } from '../client'
import { addSalesman, contactFault, mayChangeSharing, removeSalesman, salesmanFault, toForm, toServer } from './rules'

const employee = (EmpID: string) => ({ EmpID, EmpName: `name of ${EmpID}` })

test('rates of 0 are shown empty, and what is left empty is saved as 0', () => {
  const client = newClient()
  // Number(null) is 0, so null takes the same path as a rate of 0.
  Object.assign(client.master, { ClientItemAgio: 0, ClientPartAgio: 0.85, ClientPartManageRate: null })
  toForm(client)
  expect(client.master).toMatchObject({ ClientItemAgio: '', ClientPartAgio: 0.85, ClientPartManageRate: '' })

  client.clientd.Credit = ''
  toServer(client)
  expect(client).toMatchObject({
    master: { ClientItemAgio: 0, ClientPartAgio: 0.85, ClientPartManageRate: 0 },
    clientd: { Credit: 0 },
  })
})

test('the first salesman is the default, and those who remain need a new one', () => {
  const client = newClient()
  // The second 'a' is ignored as a duplicate: two salesmen remain and the first keeps the default.
  for (const id of ['a', 'b', 'a']) addSalesman(client, employee(id))
  expect(client.emps!.map(({ IsDefaultEmp }) => IsDefaultEmp)).toEqual([1, 0])
  expect([client.clientd.EmpID, salesmanFault(client)]).toEqual(['a', undefined])

  // Nobody is promoted: 'b' stays with flag 0, which is what the message is about.
  removeSalesman(client, client.emps![0]!)
  expect([client.clientd.EmpID, salesmanFault(client)]).toEqual(['', '请指定默认业务员'])
})

test.each([
  [['QQ'], undefined],
  [['Tel'], '联系人甲的电话不能为空'],
  [['Tel', 'Mobile'], '联系人乙的手机不能为空'],
])('a company that demands %s of every contact', (fields, fault) => {
  // Neither contact has a phone number, yet when Tel and Mobile are both demanded the fault names
  // 乙's mobile, because contactFault checks Mobile before Tel.
  const links = [newContact({ LinkMan: '甲', Mobile: '13800000000' }), newContact({ LinkMan: '乙' })]
  const rules = [...fields.map((field) => ({ field, required: true })), { field: 'Birthday', required: false }]
  expect(contactFault({ ...newClient(), links }, rules)).toBe(fault)
})

test.each<[Flag, string, boolean]>([
  [0, '001', true],
  [1, '001', false],
  [1, '001002', false],
  [1, '001001003', true],
])('a branch and the sharing of a record with master-data flag %i, owned by %s', (FlagMainData, EntInnerCode, may) => {
  stored.loginMess.set({ EntInnerCode: '001001' } as LoginMess)
  expect(mayChangeSharing({ ...newClient().master, FlagMainData, EntInnerCode })).toBe(may)
})
