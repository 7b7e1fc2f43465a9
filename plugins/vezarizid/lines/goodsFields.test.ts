import { blankPart, type Part } from '@shop/pricing/records'
import { beforeEach, expect, test } from 'vitest'
import { openTestShop } from '../../../tests/support/shopOptions'
import { giftRow } from './goodsFields'

beforeEach(() => openTestShop())

test.each<[string, Partial<Part>, Partial<Part>, number]>([
  ['what was agreed', { TaxInPrice: 1000 }, {}, 2000],
  ['the list price of another unit', { TaxInPrice: 1000 }, { Unit: '瓶', OldPrice: 98 }, 196],
  ['the list price, if it came as a gift', { FlagSend: 1 }, {}, 2352],
])('who takes a gift back charges %s', (_name, found, meanwhile, charged) => {
  const line = { ...blankPart(), Unit: '箱', Amount: 2, OldPrice: 1176, ...found }
  const row = giftRow(line, {})
  const change = (FlagSend: number) => row.onChange!(Object.assign(line, { FlagSend }))
  change(1)
  expect(line.TaxInMoney).toBe(0)
  Object.assign(line, meanwhile)
  change(0)
  expect(line.TaxInMoney).toBe(charged)
})
