import { resolve } from '@shared/ui/form/fields'
import { expect, test } from 'vitest'
import type { Warranty, WarrantyPackage } from '../records'
import { warrantyFields } from './fields'
import { newWarranty, offered } from './warranty'

test("a warranty's package is chosen, whichever way the cloud writes its id", () => {
  const packages = [{ id: 6 }, { id: 7 }] as unknown as WarrantyPackage[]
  const bill = { bxBillPackageList: [{ packageId: '6', number: 2 }] } as unknown as Warranty
  expect(offered(packages, bill)).toMatchObject([
    { checked: true, number: 2 },
    { checked: false, number: 1 },
  ])
})

test('a plate that is typed over a picked car is not insured under its id', () => {
  const [car] = warrantyFields
  const bill = newWarranty()
  const { onChoose } = resolve(car!.props, bill) as { onChoose(car: object): void }
  onChoose({ CarCode: '浙A7M302', CarID: 'car-6' })
  expect(bill.carId).toBe('car-6')
  bill.carCode = '浙A8K21F'
  car!.onChange?.(bill)
  expect(bill.carId).toBe('')
})
