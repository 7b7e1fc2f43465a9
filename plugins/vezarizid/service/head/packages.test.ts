/*
 * Puts a package on a bill made in memory and takes it off again, with a confirm dialog that
 * agrees at once. The first removal is refused, because a part of the package is out and the bill
 * is no adjustment. The second goes through once FlagFalseBill is set.
 */
import { dialog } from '@shared/ui/dialog'
import type { ServicePackage } from '@shop/cards/packages/records'
import { blankItem, blankPart } from '@shop/pricing/records'
import { expect, test, vi } from 'vitest'
import { openTestShop } from '../../../../tests/support/shopOptions'
import { newServiceBill } from '../records'
import type { ServiceWork } from '../useServiceWork'
import { applyPackage, delMeal } from './packages'

test("an adjustment's package takes the place of its items, and goes even when its parts have left", async () => {
  openTestShop()
  vi.spyOn(dialog, 'confirm').mockResolvedValue(true)
  const record = newServiceBill()
  record.Item.push({ ...blankItem(), ItemID: 'oil' })
  record.Part.push({ ...blankPart(), PackageID: 'meal', FlagOut: 1 })
  const terms = { itemsAs: {}, partsAs: 30104 }
  // Holds just the members that applyPackage and delMeal reach, hence the cast.
  const work = { bill: { record }, beside: { cardInfo: {} }, terms, sum: vi.fn() } as unknown as ServiceWork

  await applyPackage(work, { ID: 'meal', Items: [{ ItemID: 'oil' }] } as ServicePackage, 'cardMeal')
  expect(record.Item).toMatchObject([{ ItemID: 'oil', PackageID: 'meal' }])
  await delMeal(work)
  expect(record.Part).toHaveLength(1)
  record.master.FlagFalseBill = 1
  await delMeal(work)
  expect([record.master.PackageID, record.Item, record.Part]).toEqual(['', [], []])
})
