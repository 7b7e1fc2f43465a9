import { currDate } from '@shared/helpers/date'
import { forceToNumber } from '@shared/helpers/numbers'
import { isOn } from '@shared/helpers/records'
import { shopOption } from '@shared/session/options'
import { getUserRight, Right } from '@shared/session/rights'
import { stored } from '@shared/session/stored'
import { taxRateOf } from '@shop/bills/defaults'
import { describeBill } from '@shop/bills/describeBill'
import { appConfig } from '@shop/core/appConfig'
import { asMoney, figure, sumOf } from '@shop/pricing/rounding'
import { newSale, SALE, type SaleBill } from '../records'
import { saleBillApi } from '../saleApi'

const ISSUE_ON_SETTLING = 1475
const UPLOAD_TRACE_CODES = 400082

/** This edition knows no sale whose goods leave later. */
export const alwaysIssuesGoods = () => stored.ProductVersion.get() === 'garvioqs'

function blank() {
  const sale = newSale()
  sale.master.FlagSettleStorageOut = Number(alwaysIssuesGoods() || getUserRight(ISSUE_ON_SETTLING, Right.open))
  return sale
}

/** The server leaves empty lists out, or sends null for them. */
export function incoming(sent: Partial<SaleBill>): SaleBill {
  const sale = { ...blank(), ...Object.fromEntries(Object.entries(sent).filter(([, value]) => value != null)) }
  for (const line of sale.details) line.selected = true
  sale.master.TaxRate = taxRateOf(sale.master.InvoiceType)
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
  Object.assign(master, sums)
  for (const share of Perf) Object.assign(share, ofBill, { EntInnerCode, EntCode, EntName }, sums)
}

export function outgoing(sale: SaleBill) {
  const { master, details } = sale
  master.BillCreateTime = currDate()
  master.FlagSettleStorageOut = Number(isOn(master.FlagSettleStorageOut))
  master.OtherFee = figure(master.OtherFee)
  master.BillMoneySum = asMoney(figure(master.TaxInMoneySum) + master.OtherFee)
  master.ShouldMoney = asMoney(master.BillMoneySum - figure(master.BillCheapMoney))
  for (const line of details) line.BaseUnitAmount = line.Amount * line.UnitMultiple
  // A row without its line would write the order off without goods.
  const delivered = sale.WXWriteOff.filter(({ DetailID }) => details.some(({ ID }) => ID === DetailID))
  sale.WXWriteOff = delivered.map((row) => ({ ...row, BillID: master.ID }))
  stampCommission(sale)
  return sale
}

const uploadsTraceCodes = () => shopOption(UPLOAD_TRACE_CODES) === '1' && appConfig.platformMould === 'vuzevud'

export const saleBill = describeBill<SaleBill>({
  type: SALE,
  right: 1415,
  blank,
  load: async (key) => incoming(await saleBillApi.getBillInfo(key)),
  save: (sale) => saleBillApi.saveSaleInfo(outgoing(sale)),
  void: saleBillApi.delSaleInfo,
  settle: (key) => saleBillApi.saveBillInfo({ ...key, uploadVuzevUd: Number(uploadsTraceCodes()) }),
  reverse: saleBillApi.fanSettle,
})
