import { forceToNumber } from '@shared/helpers/numbers'
import { sameId } from '@shared/helpers/records'
import { reportUnexpected } from '@shared/server/failure'
import { where } from '@shared/server/listQuery'
import { asMoney, figure, sumOf } from '@shop/pricing/rounding'
import { purchaseApi } from '@shop/purchase/purchaseApi'
import { payBillApi } from '../moneyBillApi'
import type { MoneyBill, MoneyHead, MoneyLine, SourceBill } from '../records'

/** As the lines take over what is open. */
const cents = (money: number) => forceToNumber(money, 2)

/** The bills of which the lines write off more than is open. For a return, all amounts are negative. */
export function overdrawn(details: MoneyLine[], open: SourceBill[]) {
  const bills = new Map(details.map(({ OpBillID, OpBillNo }) => [OpBillID, OpBillNo]))
  return [...bills].flatMap(([id, OpBillNo]) => {
    const isOf = ({ OpBillID }: { OpBillID: string }) => sameId(OpBillID, id)
    const left = cents(sumOf(open.filter(isOf), ({ RemainMoney }) => RemainMoney))
    const paid = cents(sumOf(details.filter(isOf), (line) => figure(line.PayMoney) + figure(line.CheapMoney)))
    return Math.abs(paid) > Math.abs(left) ? [{ OpBillNo, left }] : []
  })
}

async function ofDebts({ master, details }: MoneyBill) {
  const param = [where('ClientID', '=', master.ClientID), where('OpBillDate', '>=', '1900-01-01', 'datetime')]
  const found = details.length ? overdrawn(details, (await payBillApi.sourceBill({ param })).rows) : []
  return found.map(({ OpBillNo, left }) => `单据${OpBillNo}的未付金额现为${left}元，`).join('')
}

/** Who may not see purchase orders goes on without this. */
async function ofOrder({ BuyOrderID: ID, BuyOrderNo: BillNo = '' }: MoneyHead) {
  const order = ID && (await purchaseApi.getOrderBillInfo({ ID, BillNo }).catch(reportUnexpected))
  const paid = order && asMoney(order.master?.PayedMoney)
  return paid ? `采购订单${BillNo}已付款${paid}元，` : ''
}

/**
 * What others have paid of the same, to be read before the last question: while a payment waits for its approval, another
 * one may pay its bills, and everybody who handles deposits is asked for the same one.
 */
export const paidMeanwhile = async (bill: MoneyBill) => (await ofDebts(bill)) + (await ofOrder(bill.master))
