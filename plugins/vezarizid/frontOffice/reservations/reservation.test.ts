import type { BillCar } from '@shop/ui/bills/billCar'
import { expect, test } from 'vitest'
import { openTestShop } from '../../../../tests/support/shopOptions'
import { ofBooking, setCarInfo } from './reservation'

test('another car leaves nothing of the one that was booked', () => {
  openTestShop()
  const { master } = ofBooking({ CarID: 'booked', CarColor: '红色', CarOilType: '汽油' } as object)
  setCarInfo(master, { CarID: 'other', OilType: '电' } as BillCar, {})
  expect(master).toMatchObject({ CarID: 'other', CarColor: '', CarOilType: '电' })
})
