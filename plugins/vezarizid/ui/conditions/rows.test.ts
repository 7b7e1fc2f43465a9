import { conditionsOf, type ConditionRecord } from '@shared/ui/conditions/conditions'
import { resolve } from '@shared/ui/form/fields'
import { expect, test } from 'vitest'
import { partner } from './rows'

const code = partner('ClientCode', '客户编码')
const name = partner('ClientName', '客户名称')

test.each([
  ['typed over the pick, asks alone', { ClientCode: 'K7', ClientName: '杨磊' }, 'ClientName 朱'],
  ['typed beside a typed code, narrows it', undefined, 'ClientCode 12 ClientName 朱'],
])('a name that is %s', (_what, pick, asked) => {
  let con: ConditionRecord = { ClientCode: '12' }
  if (pick) (resolve(name.props, con) as { onChoose(customer: object): void }).onChoose(pick)
  // The query is opened again.
  con = { ...con, ClientName: '朱' }
  name.onChange!(con)
  expect(
    conditionsOf({ rows: [code, name] }, con)
      .map(({ f, v }) => `${f} ${v}`)
      .join(' '),
  ).toBe(asked)
})
