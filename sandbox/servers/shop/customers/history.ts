// What the service and money trades know about a car and its owner.
import dayjs from 'dayjs'
import { refuse } from '../../../core/http'
import { matching } from '../../../core/listQuery'
import { balanceOf, type Head, sum } from '../books'
import { shopActions } from '../server'
import { isReturn, serviceBills } from '../service/serviceBills'
import { carByPlate } from './cars'
import { partners } from './partners'

const settledServiceBills = () => serviceBills.settled().map(({ master }) => master)
const total = (bills: Head[]) => sum(bills, (bill) => bill.ShouldMoney)

/**
 * Returns do not count as visits, but they stay in the money totals. Visits on 1, 11 and 31
 * January span 30 days with two gaps, so the average interval is 15. Without visits the average
 * divides by 1 and not by zero, and fewer than two visits give an interval of 0.
 */
function consumption(bills: Head[]) {
  const visits = bills.filter((master) => !isReturn({ master }))
  // Sorting as text works because the year comes first in these dates.
  const dates = visits.map(({ BillDate }) => BillDate.slice(0, 10)).sort()
  return {
    ConsumeCnt: visits.length,
    ShouldMoneySum: total(bills),
    AverageMoney: Number((total(bills) / (visits.length || 1)).toFixed(2)),
    AverageIntervaldays:
      visits.length > 1 ? Math.round(dayjs(dates.at(-1)).diff(dates[0], 'day') / (visits.length - 1)) : 0,
    ItemConsume: [...new Set(bills.map((bill) => bill.BusinessCategory))].map((ItemName) => ({
      ItemName,
      ItemValue: total(bills.filter((bill) => bill.BusinessCategory === ItemName)),
    })),
  }
}

shopActions({
  FW04005: ({ CarCode }) =>
    CarCode === '浙A8K21F'
      ? { VisitSuggestion: '对上次保养满意', ServiceSuggestion: '前刹车片剩余 4 毫米，建议下次更换' }
      : { VisitSuggestion: '', ServiceSuggestion: '' },
  // The query narrows the settled bills first, so all the figures describe the same selection.
  JC16012: (query) => consumption(matching(settledServiceBills(), query)),

  ZJ03001({ ClientID }) {
    const { Credit } = (partners.get(ClientID) ?? refuse('该客户不存在或已被删除')).clientd
    return {
      Credit,
      RecvAccLeftMoney: balanceOf('receivable', ClientID),
      PreRecvAccMoney: balanceOf('advance', ClientID),
      PayAccLeftMoney: balanceOf('payable', ClientID),
      PrePayAccMoney: balanceOf('prepayment', ClientID),
      PayInvoiceLeftMoney: balanceOf('invoiceOut', ClientID),
    }
  },

  JC22010({ CarCode }) {
    const ClientID = carByPlate(String(CarCode))?.master.ClientID
    // Counts the owner's bills for all cars, not just the one asked about. Spending 5000 gives A,
    // 4999 gives B, and less than 1000 gives no level.
    const spent = total(settledServiceBills().filter((bill) => bill.ClientID === ClientID))
    return { CustomLevel: spent >= 5000 ? 'A' : spent >= 1000 ? 'B' : '' }
  },
})
