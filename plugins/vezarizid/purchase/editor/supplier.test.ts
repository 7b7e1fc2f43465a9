import type { ClientRow } from '@shop/ui/customers/records'
import { expect, test } from 'vitest'
import { purchaseBill } from '../bill/purchaseBill'
import { copySupplier } from './supplier'

test('what one supplier was paid ahead does not pay the next', () => {
  const bill = purchaseBill.blank()
  const prepay = [{ ID: 'use', OpBillID: 'paid-ahead', ClientID: 'a', UseMoney: 40 }]
  Object.assign(bill, { prepay })
  Object.assign(bill.master, { ClientID: 'a', UsePreMoney: 40 })
  copySupplier(bill, { ClientID: 'a' } as ClientRow)
  expect(bill.prepay).toEqual(prepay)
  copySupplier(bill, { ClientID: 'b' } as ClientRow)
  expect([bill.prepay, bill.master.UsePreMoney]).toEqual([[], 0])
})
