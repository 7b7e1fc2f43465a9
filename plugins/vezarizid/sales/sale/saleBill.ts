import { currDate } from '@shared/helpers/date'
import { forceToNumber } from '@shared/helpers/numbers'
import { isOn, put } from '@shared/helpers/records'
import { stored } from '@shared/session/stored'
import { describeBill } from '@shop/bills/describeBill'
import { isTraceabilityOn } from '@shop/core/traceability'
import { delivered } from '@shop/lines/writeOffs'
import { asMoney, figure, sumOf } from '@shop/pricing/rounding'
import { salePrice } from '@shop/pricing/sums'
import { incoming, movesGoodsAtFirst, withBaseAmounts } from '../counter/counterBill'
import { SALE } from '@shop/core/billTypes'
import { newSale, type SaleBill } from '../records'
import { saleBillApi } from '../saleApi'

function blank() {
  const sale = newSale()
  sale.master.FlagSettleStorageOut = movesGoodsAtFirst()
  return sale
}

/** An audited commission stays as it is. */
function stampCommission({ master, details, Perf }: SaleBill) {
  if (isOn(master.FlagUnSettle) && master.AuditID) return
  const earned = forceToNumber(
    sumOf(details, (line) => line.SellerNormPerf),
    2,
  )
  const sums = { NormPerfSum: earned, ActualPerfSum: earned }
  const { ID: BillID, BillNo, CarCode = '', ClientName, BillMoneySum, CostMoneySum = 0, FlagUnSettle = 0 } = master
  const { EntInnerCode, EntCode, EntName } = stored.loginMess.get() ?? {}
  const ofBill = { BillID, BillNo, CarCode, ClientName, BillMoneySum, CostMoneySum, FlagUnSettle }
  put(master, sums)
  for (const share of Perf) put(share, ofBill, { EntInnerCode, EntCode, EntName }, sums)
}

function setTotals({ master }: Omit<SaleBill, 'flag'>) {
  master.BillMoneySum = asMoney(figure(master.TaxInMoneySum) + figure(master.OtherFee))
  master.ShouldMoney = asMoney(master.BillMoneySum - figure(master.BillCheapMoney))
}

export function outgoing(sale: SaleBill) {
  const { master, details } = sale
  master.BillCreateTime = currDate()
  master.FlagSettleStorageOut = Number(isOn(master.FlagSettleStorageOut))
  master.OtherFee = figure(master.OtherFee)
  setTotals(sale)
  sale.WXWriteOff = delivered(sale.WXWriteOff, details, master.ID)
  stampCommission(sale)
  return withBaseAmounts(sale)
}

export const saleBill = describeBill<SaleBill>({
  type: SALE,
  right: 1415,
  blank,
  load: saleBillApi.getBillInfo,
  incoming,
  sum(sale) {
    salePrice(sale)
    setTotals(sale)
  },
  save: (sale) => saleBillApi.saveSaleInfo(outgoing(sale)),
  void: saleBillApi.delSaleInfo,
  settle: (key) => saleBillApi.saveBillInfo({ ...key, uploadVuzevUd: Number(isTraceabilityOn()) }),
  reverse: saleBillApi.fanSettle,
})
