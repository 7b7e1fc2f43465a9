import type { WriteOff } from '@shop/bills/records'
import { blankPart } from '@shop/pricing/records'
import type { AccountRow } from '@shop/settle/records'
import type { BillParty } from '@shop/ui/bills/billParty'
import { expect, test, vi } from 'vitest'
import { serverAnswers, shopSession } from '../../../../tests/support/wire'
import { afterSaleSettled } from '../finishSale'
import { newSale, type SaleBill, type SaleHead } from '../records'
import { outgoing } from './saleBill'
import { setCardInfo, setCustomer } from './saleHead'

function saleWith(head: Partial<Record<keyof SaleHead, unknown>>): SaleBill {
  const sale = newSale()
  Object.assign(sale.master, head)
  sale.details = [
    { ...blankPart(), ID: 'line', Amount: 2, UnitMultiple: 12, SellerNormPerf: 3.5, FlagCard: 1, CardID: 'c' },
  ]
  return sale
}

test('a sale is sent with typed sums as numbers, and without write-offs whose line is gone', () => {
  const sale = saleWith({ TaxInMoneySum: 100, OtherFee: '12.5', BillCheapMoney: '2', FlagSettleStorageOut: false })
  sale.WXWriteOff = [{ DetailID: 'line' }, { DetailID: 'deleted' }] as WriteOff[]
  expect(outgoing(sale)).toMatchObject({
    master: { BillMoneySum: 112.5, ShouldMoney: 110.5, FlagSettleStorageOut: 0 },
    details: [{ BaseUnitAmount: 24 }],
    WXWriteOff: [{ DetailID: 'line', BillID: sale.master.ID }],
  })
})

const SHARE = { ID: 's', EmpID: 'e', EmpName: '王芳', PerfRate: 100 }

test.each([
  [{ FlagUnSettle: 1, AuditID: '' }, 3.5],
  [{ FlagUnSettle: 1, AuditID: 'audit' }, 9],
])('the commission of %j is sent as %d', (head, NormPerfSum) => {
  const sale = { ...saleWith({ ...head, NormPerfSum: 9 }), Perf: [{ ...SHARE, NormPerfSum: 9 }] }
  expect(outgoing(sale)).toMatchObject({ master: { NormPerfSum }, Perf: [{ NormPerfSum }] })
})

test('a card that is taken off takes its payments along, and another customer the advances and accounts too', () => {
  const sale = saleWith({ ClientID: 'a', MCardID: 'c', SCardID: 'c', UseSCardMoney: 50, PreRecvMoney: 20 })
  setCardInfo(sale, {})
  expect(sale).toMatchObject({
    master: { SCardID: '', UseSCardMoney: 0, PreRecvMoney: 20 },
    details: [{ FlagCard: 0, CardID: '' }],
  })
  sale.Accounts = [{ CashBankCode: '钱箱', TaxInMoney: 60 }] as AccountRow[]
  setCustomer(sale, { ClientID: 'b' } as BillParty)
  expect(sale).toMatchObject({ master: { PreRecvMoney: 0 }, Accounts: [] })
})

test('the first customer of a sale leaves its point rates', () => {
  const sale = saleWith({ ClientID: '', MCardID: '', MCardIntegralRate: 1, MCardIntegralExchgRate: 1 })
  setCustomer(sale, { ClientID: 'a' } as BillParty)
  expect(sale.master).toMatchObject({ MCardIntegralRate: 1, MCardIntegralExchgRate: 1 })
})

test("the notices of a settled sale lead to the bill's public page, though nobody has shared it", async () => {
  shopSession()
  const sent = serverAnswers({ code: 0, data: { url: 'http://shop/sale' } })
  afterSaleSettled(saleWith({ WClientName: '顺丰', WuLiuBillNo: 'SF1' }), { ClientOpenID: 'wx' } as BillParty)
  const linked = () => sent.filter(({ body }) => JSON.parse(body).data?.strwhere1 === 'http://shop/sale')
  await vi.waitFor(() => expect(linked()).toHaveLength(2))
})
