import { currDate } from '@shared/helpers/date'
import { forceToNumber } from '@shared/helpers/numbers'
import { isOn } from '@shared/helpers/records'
import { describeBill } from '@shop/bills/describeBill'
import { SALE } from '@shop/core/billTypes'
import { isTraceabilityOn } from '@shop/core/traceability'
import { delivered } from '@shop/lines/writeOffs'
import { stampCommission } from '@shop/pricing/commission'
import { asMoney, figure, sumOf } from '@shop/pricing/rounding'
import { salePrice } from '@shop/pricing/sums'
import { incoming, movesGoodsAtFirst, withBaseAmounts } from '../counter/counterBill'
import { newSale, type SaleBill } from '../records'
import { saleBillApi } from '../saleApi'

function blank() {
  const sale = newSale()
  sale.master.FlagSettleStorageOut = movesGoodsAtFirst()
  return sale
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
  const earned = sumOf(details, (line) => line.SellerNormPerf)
  stampCommission(master, sale.Perf, forceToNumber(earned, 2))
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
  save: (sale, loading) => saleBillApi.saveSaleInfo(outgoing(sale), loading),
  void: saleBillApi.delSaleInfo,
  settle: (key) => saleBillApi.saveBillInfo({ ...key, uploadVuzevUd: Number(isTraceabilityOn()) }),
  reverse: saleBillApi.fanSettle,
})
