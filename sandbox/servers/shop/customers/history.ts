// What the service, member-card, money and field-work trades know about a car and its owner.
import dayjs from 'dayjs'
import { refuse } from '../../../core/http'
import { listPage, matching } from '../../../core/listQuery'
import { daysAgo } from '../../../core/time'
import { collection } from '../../../core/world'
import { ofCar, settledServiceBills, sum, type Bill } from '../bills'
import { shopActions } from '../server'
import { carByPlate } from './cars'
import { partners } from './partners'

const reservations = collection(() => [
  { ID: 'reservation-1', ...ofCar('浙A8K21F'), BillDate: daysAgo(-1, '10:00:00') },
])

const cards = collection(() =>
  (
    [
      ['浙A8K21F', '洗车次卡', 0, daysAgo(30)],
      ['浙A8K21F', '储值金卡', 2380, ''],
      ['浙A0Q935', '车队储值卡', 12_600, daysAgo(-300)],
    ] as const
  ).map(([plate, CardTypeName, CurrMoney, EndDate], index) => ({
    ID: `card-${index + 1}`,
    ...ofCar(plate),
    ...{ CardCode: `VIP${8801 + index}`, FlagState: 0, CardTypeName, CurrMoney, EndDate },
  })),
)

const visits = collection(() =>
  ['client-1', 'client-3'].map((ClientID, index) => ({
    ID: `visit-${index + 1}`,
    ClientID,
    ClientName: partners.get(ClientID)!.master.ClientName,
    AccessedName: partners.get(ClientID)!.links[0]!.LinkMan,
    ...{ PersonName: '林晓雯', ClockDate: daysAgo(15 + index, '14:20:00'), ClockReason: '回访用车情况，约好下次保养' },
  })),
)

/** The accounts that are not even, by partner. */
const BALANCES: Record<string, object> = {
  'client-3': { RecvAccLeftMoney: 4860, PreRecvAccMoney: 2000 },
  'client-22': { RecvAccLeftMoney: 1320, PayAccLeftMoney: 7450 },
  'client-23': { PayAccLeftMoney: 12_800, PrePayAccMoney: 3000 },
}

const total = (bills: Bill[]) => sum(bills, (bill) => bill.ShouldMoney)

function consumption(bills: Bill[]) {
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
  FW02010: (query) => listPage(reservations, query),
  FW04005: ({ CarCode }) =>
    CarCode === '浙A8K21F'
      ? { VisitSuggestion: '对上次保养满意', ServiceSuggestion: '前刹车片剩余 4 毫米，建议下次更换' }
      : { VisitSuggestion: '', ServiceSuggestion: '' },
  HY02001: (query) => listPage(cards, query),
  JC06045: (query) => listPage(visits, query),
  JC16012: (query) => consumption(matching(settledServiceBills(), query)),

  ZJ03001({ ClientID }) {
    const { Credit } = (partners.get(ClientID) ?? refuse('该客户不存在或已被删除')).clientd
    const even = { RecvAccLeftMoney: 0, PreRecvAccMoney: 0, PayAccLeftMoney: 0, PrePayAccMoney: 0 }
    return { Credit, ...even, ...BALANCES[ClientID] }
  },

  JC22010({ CarCode }) {
    const ClientID = carByPlate(String(CarCode))?.master.ClientID
    const spent = total(settledServiceBills().filter((bill) => bill.ClientID === ClientID))
    return { CustomLevel: spent >= 5000 ? 'A' : spent >= 1000 ? 'B' : '' }
  },
})
