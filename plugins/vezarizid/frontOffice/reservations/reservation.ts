import { put } from '@shared/helpers/records'
import { reportUncaught } from '@shared/server/failure'
import { dialog } from '@shared/ui/dialog'
import { fieldsFrom, headOfCar } from '@shop/bills/carHead'
import { partyDefaults, shopDefaults } from '@shop/bills/defaults'
import { describeBill } from '@shop/bills/describeBill'
import { RESERVATION } from '@shop/core/billTypes'
import { figure } from '@shop/pricing/rounding'
import { Calculation } from '@shop/pricing/serviceSums'
import type { BillCar } from '@shop/ui/bills/billCar'
import { reservationApi } from '../reservationApi'
import { BY_WECHAT, newHead, type Peak, type Reservation, type ReservationHead } from './records'

export const reservation = describeBill<Reservation>({
  type: RESERVATION,
  right: 1605,
  blank() {
    const master = { ...newHead(), ...shopDefaults('PersonID') } as ReservationHead
    return { flag: 1, master, Item: [], Part: [], Other: [] }
  },
  load: reservationApi.getReserveDetail,
  /** The agreed price of an item already has its discount taken off, so the line starts without one. */
  incoming({ Item, Part, Other }) {
    for (const line of Item)
      put(line, { OldPrice: figure(line.TaxInPrice), OldMoney: figure(line.TaxInMoney), Agio: 1, TaxRate: 0 })
    for (const line of [...Item, ...Part, ...Other]) line.selected = true
  },
  sum: (bill) => Calculation(bill),
  save: reservationApi.saveReserve,
  void: reservationApi.delBill,
})

const fieldsOf = (car: Partial<BillCar>) => ({
  ...headOfCar(car),
  CarColor: car.CarColor || '',
  CarOilType: car.OilType || '',
  ManHourKind: car.ManHourKind || '',
  ...partyDefaults(car, 'PersonID', 'InvoiceType', 'SettleName'),
  ClientSource: car.ClientSource || car.master?.ClientSource || '',
})

export const setCarInfo = (head: ReservationHead, car: BillCar, former: Partial<BillCar>) =>
  put(head, fieldsFrom(car, former, fieldsOf))

// prettier-ignore
const AS_BOOKED = [
  'OrderType', 'OrderDate', 'OrderDetail', 'OrderFlexMinute', 'BillRemark', 'BusinessCategory', 'MainRepairer', 'PersonID',
  'PersonName', 'CarCode', 'CarColor', 'CarEngineerNo', 'CarEngineerType', 'CarGear', 'CarGearBoxType', 'CarID', 'CarOilType',
  'CarSerial', 'CarType', 'CarVIN', 'CarVolume', 'CarYear', 'ClientCode', 'ClientName', 'ClientID', 'ClientLinkMan',
  'ClientMobile', 'ClientTel', 'WeiXinOrderNo',
]

/** A new reservation from what a customer has booked in WeChat. */
export function ofBooking(booked: Partial<ReservationHead>, BillSource = '') {
  const bill = reservation.blank()
  const given = Object.entries(booked).filter(([field]) => AS_BOOKED.includes(field))
  put(bill.master, { OrderType: BY_WECHAT }, Object.fromEntries(given), { BillSource, ClientSource: '微信' })
  return bill
}

function peakWarning(peak: Peak | null) {
  if (!peak || !Number(peak.setNum) || Number(peak.orderCount) < Number(peak.setNum)) return undefined
  const { setBeginTime, setEndTime, setNum, orderCount } = peak
  return `在${setBeginTime} - ${setEndTime}\n设置的预约峰值：${setNum}辆，\n当前已预约：${orderCount}辆，\n请适当调整预约时间！`
}

/** It only warns: the chosen time stays. */
export async function warnOfPeak(curdate: string) {
  const warning = await reservationApi.checkReserveNum({ curdate }).then(peakWarning, reportUncaught)
  if (warning) await dialog.alert(warning)
}
