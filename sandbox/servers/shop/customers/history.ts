// What the service, member-card and field-work trades know about a car and its owner.
import dayjs from 'dayjs'
import { listPage, matching } from '../../../core/listQuery'
import { daysAgo } from '../../../core/time'
import { collection } from '../../../core/world'
import { HEAD_OFFICE } from '../people'
import { shopActions } from '../server'
import { carByPlate, carRow } from './cars'
import { partners } from './partners'

function ofCar(CarCode: string) {
  const { ID, ClientID, ClientName, ClientLinkMan } = carRow(carByPlate(CarCode)!)
  return { CarID: ID, CarCode, ClientID, ClientName, ClientLinkMan, EntInnerCode: HEAD_OFFICE.EntInnerCode }
}

const settledBills = collection(() =>
  (
    [
      ['浙A8K21F', 42, '保养', 686, 47_100],
      ['浙A8K21F', 75, '美容', 120, 0],
      ['浙A8K21F', 160, '钣喷', 1850, 43_900],
      ['浙A8K21F', 290, '保养', 948.5, 40_300],
      ['浙A8K21F', 480, '机修', 1320, 31_200],
      ['浙A2W518', 20, '保养', 798, 20_100],
      ['浙A5T668', 0, '机修', 3260, 78_520],
      ['浙A0Q935', 9, '保养', 1080, 79_000],
    ] as const
  ).map(([plate, days, BusinessCategory, ShouldMoney, ThisMileage], index) => ({
    ID: `bill-${index + 1}`,
    ...ofCar(plate),
    ...{ BillType: 30101, BillDate: daysAgo(days, '09:30:00'), BusinessCategory, ShouldMoney, ThisMileage },
  })),
)

const openBills = collection(() => [{ ID: 'open-bill-1', ...ofCar('浙A8K21F'), BillState: 0, Process: 1 }])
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

const total = (bills: typeof settledBills) => bills.reduce((sum, bill) => sum + bill.ShouldMoney, 0)

function consumption(bills: typeof settledBills) {
  const dates = bills.map(({ BillDate }) => BillDate).sort()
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
  FW02002: (query) => listPage(settledBills, query),
  FW02010: (query) => listPage(reservations, query),
  FW02043: (query) => matching(openBills, query),
  FW04005: ({ CarCode }) =>
    CarCode === '浙A8K21F'
      ? { VisitSuggestion: '对上次保养满意', ServiceSuggestion: '前刹车片剩余 4 毫米，建议下次更换' }
      : { VisitSuggestion: '', ServiceSuggestion: '' },
  HY02001: (query) => listPage(cards, query),
  JC06045: (query) => listPage(visits, query),
  JC16012: (query) => consumption(matching(settledBills, query)),

  JC22010({ CarCode }) {
    const ClientID = carByPlate(String(CarCode))?.master.ClientID
    const spent = total(settledBills.filter((bill) => bill.ClientID === ClientID))
    return { CustomLevel: spent >= 5000 ? 'A' : spent >= 1000 ? 'B' : '' }
  },
})
