import { currDate } from '@shared/helpers/date'
import { isOn, uniqueBy } from '@shared/helpers/records'
import { stored } from '@shared/session/stored'
import { describeBill } from '@shop/bills/describeBill'
import type { CardInfo } from '@shop/cards/records'
import { SALE_RETURN } from '@shop/core/billTypes'
import { chooseCard } from '@shop/lines/cards/headCard'
import type { Part } from '@shop/pricing/records'
import { refundPrice } from '@shop/pricing/sums'
import { incoming, movesGoodsAtFirst, withBaseAmounts } from '../counter/counterBill'
import { overReturn } from '../lines/saleLine'
import { newReturn, type ReturnBill, type SoldLine } from '../records'
import { refundApi } from '../saleApi'

function blank() {
  const refund = newReturn()
  refund.master.FlagSettleStorageOut = movesGoodsAtFirst()
  return refund
}

function outgoing(refund: ReturnBill) {
  const { master } = refund
  master.BillCreateTime = currDate()
  master.FlagSettleStorageOut = Number(isOn(master.FlagSettleStorageOut))
  master.SettleName ??= ''
  return withBaseAmounts(refund)
}

/** Without fees and discount, which are entered only at the settlement. */
function sumRefund(refund: Omit<ReturnBill, 'flag'>) {
  refundPrice(refund)
  refund.master.BillMoneySum = refund.master.ShouldMoney = refund.master.TaxInMoneySum
}

export const refundBill = describeBill<ReturnBill>({
  type: SALE_RETURN,
  right: 1460,
  blank,
  load: refundApi.getBillInfo,
  incoming,
  sum: sumRefund,
  save: (refund, loading) => refundApi.saveRefundInfo(outgoing(refund), loading),
  void: refundApi.delRefundInfo,
  settle: refundApi.saveBillInfo,
  reverse: refundApi.fanSettle,
})

/** The lines keep the prices that were paid for them. */
export function setCardInfo({ master }: ReturnBill, { card = {} }: CardInfo) {
  chooseCard(master, card)
  master.UseMCardMoney = 0
}

/**
 * Sorts the sold lines that the return lacks: those that it may take, and those from other warehouses than the
 * operator's.
 */
export function sortSold(sold: SoldLine[], lines: Part[]) {
  const own = stored.storage.get()?.map(({ ID }) => ID) ?? []
  const isOwn = ({ StorageID = '' }: SoldLine) => own.includes(StorageID)
  const lacking = uniqueBy(sold, 'DetailID').filter(
    ({ DetailID }) => !lines.some((line) => line.OpDetailID === DetailID),
  )
  const inBaseUnits = (line: SoldLine) =>
    line.CanSaleInBaseUnitAmount || line.CanSaleInAmount * (line.UnitMultiple || 1)
  return {
    taken: lacking.filter(isOwn).map((line) => ({ ...line, CanSaleInBaseUnitAmount: inBaseUnits(line) })),
    refused: lacking.filter((line) => !isOwn(line)),
  }
}

/** Names the lines of which more would come back than was sold. */
export const excessText = (lines: Part[]) =>
  lines
    .filter((line) => overReturn(line, 'refund'))
    .map((line) => `${line.PartName}的数量${line.Amount}不能大于可退数量${line.CanSaleInAmount! / line.UnitMultiple}`)
    .join(',')
