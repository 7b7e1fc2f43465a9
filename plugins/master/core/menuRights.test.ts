import { expect, test } from 'vitest'
import { isHaveMenu } from './menuRights'
import { tradeStored } from './stored'

test('a group is granted only with something in it', () => {
  expect(isHaveMenu('quote')).toBe(false)
  tradeStored.userMenus.set([
    { permission: 'sourcing', code: '0001' },
    { permission: 'quote', code: '00010001' },
    { permission: 'mall', code: '0002' },
  ])
  expect(['sourcing', 'quote', 'mall', 'other'].map(isHaveMenu)).toEqual([true, true, false, false])
})
