// What the service, money and field-work trades know about a car and its owner.
import dayjs from 'dayjs'
import { refuse } from '../../../core/http'
import { listPage, matching } from '../../../core/listQuery'
import { daysAgo } from '../../../core/time'
import { collection } from '../../../core/world'
import { balanceOf, sum, type Head } from '../books'
import { shopActions } from '../server'
import { serviceBills } from '../service/serviceBills'
import { carByPlate } from './cars'
import { partners } from './partners'

const visits = collection(() =>
  ['client-1', 'client-3'].map((ClientID, index) => ({
    ID: `visit-${index + 1}`,
    ClientID,
    ClientName: partners.get(ClientID)!.master.ClientName,
    AccessedName: partners.get(ClientID)!.links[0]!.LinkMan,
    ...{ PersonName: '林晓雯', ClockDate: daysAgo(15 + index, '14:20:00'), ClockReason: '回访用车情况，约好下次保养' },
  })),
)

const settledServiceBills = () => serviceBills.settled().map(({ master }) => master)
const total = (bills: Head[]) => sum(bills, (bill) => bill.ShouldMoney)

function consumption(bills: Head[]) {
  const dates = bills.map(({ BillDate }) => BillDate.slice(0, 10)).sort()
  return {
    ConsumeCnt: bills.length,
    ShouldMoneySum: total(bills),
    AverageMoney: Number((total(bills) / (bills.length || 1)).toFixed(2)),
    AverageIntervaldays:
      bills.length > 1 ? Math.round(dayjs(dates.at(-1)).diff(dates[0], 'day') / (bills.length - 1)) : 0,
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
  JC06045: (query) => listPage(visits, query),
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
    const spent = total(settledServiceBills().filter((bill) => bill.ClientID === ClientID))
    return { CustomLevel: spent >= 5000 ? 'A' : spent >= 1000 ? 'B' : '' }
  },
})
