import type { BillParty } from '@shop/ui/bills/billParty'
import { expect, test } from 'vitest'
import { replacesParty } from './party'

test('another party inherits nothing of the former, and the user keeps what he chose himself', () => {
  const former = { EmpID: 'adviser', EmpName: '赵敏', SettleType: '挂账', InvoiceType: '收据' } as BillParty
  const chosen = { ID: 'bill', PersonID: 'seller', PersonName: '林晓雯', InvoiceType: '普通发票', CardCode: 'VIP1' }
  const head = { ...chosen, ClientID: 'a', ClientOpenID: 'wx', CarCode: '浙A', SettleName: '挂账' }
  const asItWas = { ...head }
  expect(replacesParty(head, 'a', former)).toBe(false)
  expect(head).toEqual(asItWas)
  expect(replacesParty(head, 'b', former)).toBe(true)
  expect(head).toEqual({ ...chosen, ClientID: '', ClientOpenID: '', CarCode: '', SettleName: '' })
})
