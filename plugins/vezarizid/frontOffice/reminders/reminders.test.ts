import { getDates } from '@shared/helpers/date'
import { stored } from '@shared/session/stored'
import { expect, test } from 'vitest'
import { openTestShop } from '../../../../tests/support/shopOptions'
import { freshConditions, listQuery, lookAhead } from './conditions'
import { countQuery, overviewMask } from './counts'
import { newHandling, weChatNotice } from './handling'
import { kindOf } from './kinds'

function asked(type: number, con = {}) {
  const kind = kindOf(type)!
  return listQuery(kind, lookAhead(kind, { ...freshConditions(kind), ...con }), { pageNo: 2, pageCount: 10 }, 0)
}

test.each([
  ['maintenance, by default', 1, {}, { f: 'NextMaintainDate', o: '<', v: getDates(31) }],
  ['birthdays, which take in one day more', 4, { 400043: '0' }, { f: 'BirthDay', o: '<=', v: getDates(1) }],
  ['follow-ups, which never have no days', 99, { 400045: '0' }, { f: 'CreateDate', o: '<', v: getDates(31) }],
  ['key items, by the option of the items', 15, { 400039: '7' }, { f: 'ItemWarnDate', o: '<', v: getDates(8) }],
])('the window of %s', (_name, type, options, end) => {
  openTestShop(options)
  expect(asked(type).param![1]).toMatchObject(end)
})

test('a count of follow-ups takes "0" as today alone', () => {
  openTestShop({ 400045: '0' })
  expect(countQuery(kindOf(99)!).param![1]).toMatchObject({ o: '<=', v: getDates(0) })
})

test('a given quantity replaces the lower limits of the stock', () => {
  openTestShop()
  expect(asked(7)).toMatchObject({ flag: 1, pageIndex: 2, param: [] })
  expect(asked(7, { Amount: '5' })).toMatchObject({ flag: 2, amount: '5', param: [] })
})

test('an edition without cars counts none of their reminders but the key items', () => {
  openTestShop()
  localStorage.functionData = '[]'
  stored.ProductVersion.set('garviomr')
  const all = overviewMask()
  stored.ProductVersion.set('delmora')
  expect(all - overviewMask()).toBe(2 + 4 + 8 + 128 + 8192)
})

test.each([
  [3, { InsuranceType: '交强险', InsuranceEnd: '2030-01-02' }, { WarnType: 21, EndDate: '2030-01-02', RelationID: '' }],
  [14, { ID: 'line', RelationID: 'other' }, { WarnType: 9, RelationID: 'line' }],
  [
    15,
    { ID: 'line', RelationID: 'other', LastMaintainTime: '2030-01-02' },
    { RelationID: 'other', EndDate: '2030-01-02' },
  ],
])('the handling of kind %i names its reminder', (type, row, named) =>
  expect(newHandling(kindOf(type)!.handling!, row)).toMatchObject(named),
)

test('a notice says nothing where the server has nothing', () => {
  const lacking = { CarCode: null, ClientName: null, ItemName: '更换机油' } as object
  const { template } = weChatNotice(kindOf(14)!.handling!, lacking)
  expect(template).toMatchObject({ keyword1: { value: undefined }, keyword2: { value: '(项目:更换机油)' } })
})
