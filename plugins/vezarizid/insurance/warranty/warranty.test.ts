import { expect, test } from 'vitest'
import type { Warranty, WarrantyPackage } from '../records'
import { offered } from './warranty'

test("a warranty's package is chosen, whichever way the cloud writes its id", () => {
  const packages = [{ id: 6 }, { id: 7 }] as unknown as WarrantyPackage[]
  const bill = { bxBillPackageList: [{ packageId: '6', number: 2 }] } as unknown as Warranty
  expect(offered(packages, bill)).toMatchObject([
    { checked: true, number: 2 },
    { checked: false, number: 1 },
  ])
})
