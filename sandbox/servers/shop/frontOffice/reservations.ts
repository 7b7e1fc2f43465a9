// Reservations, and the WeChat bookings that they may begin as. Confirming is this kind's settlement; it posts nothing.
import dayjs from 'dayjs'
import { type Fields, refuse } from '../../../core/http'
import { listPage } from '../../../core/listQuery'
import { daysAgo } from '../../../core/time'
import { collection } from '../../../core/world'
import {
  type Bill,
  billKind,
  billList,
  type Clerk,
  goodsLine,
  handledBy,
  isSettled,
  itemLine,
  numbered,
  ofCar,
  personOf,
  sampleBill,
  sampleDraft,
  sumService,
} from '../books'
import { HEAD_OFFICE } from '../people'
import { requireRight, Right, shopActions } from '../server'
import { visits } from '../service/serviceLists'

const RESERVATIONS = 1605
const InState = { open: 0, kept: 1, terminated: 2 }

/** So many cars are taken in each window of so many hours. */
const PEAK = { cars: 2, hours: 2 }

/** A reservation is kept for as long as a service bill names it. */
function standing({ master }: Bill) {
  // The link on the service bill outweighs the stored InState, which is left as it was. If no bill
  // names the reservation any more, the stored state shows again.
  const visit = visits().find((bill) => bill.master.OpBillID === master.ID)
  return visit ? { InState: InState.kept, opBillNo: visit.master.BillNo } : { InState: master.InState, opBillNo: '' }
}

const reservations = billKind({
  type: 30102,
  prefix: 'YY',
  right: RESERVATIONS,
  actions: { load: 'FW01001', save: 'FW01002', void: 'FW01003' },
  owns: { InState: InState.open },
  figures: standing,
  // One WeChat booking can lead to one reservation. Saving that same reservation again finds
  // itself and passes; a reservation without a WeChat number is not checked.
  complete({ master }) {
    const twin = master.WeiXinOrderNo && madeFrom(master.WeiXinOrderNo)
    if (twin && twin.master.ID !== master.ID) refuse('该微信预约已被受理')
  },
})

function madeFrom(orderNo: string): Bill | undefined {
  return reservations.all().find(({ master }) => master.WeiXinOrderNo === orderNo)
}

/**
 * Confirmed, named by no service bill and not terminated. The peak count, the changes and the
 * terminations all rest on this test.
 */
const isAwaited = (bill: Bill) => isSettled(bill) && standing(bill).InState === InState.open
const awaited = () => reservations.all().filter(isAwaited)

function awaitedOne(key: Fields) {
  const bill = reservations.get(key)
  return isAwaited(bill) ? bill : refuse('该预约单未确认、已完成或已终止')
}

const bookings = collection(() =>
  [
    ['WX0101', '浙A2W518', '保养', '做一次小保养，顺便检查刹车', ''],
    ['WX0102', '浙A7M302', '机修', '过减速带时底盘异响', ''],
    ['WX0103', '浙A9P043', '美容', '精洗加打蜡', '1'],
  ].map(([BillNo = '', plate = '', BusinessCategory, OrderDetail, hasmainwx], index) => ({
    ID: `booking-${index + 1}`,
    BillNo,
    plate,
    BusinessCategory,
    OrderDetail,
    hasmainwx,
    BillDate: daysAgo(0, '00:00:00'),
    OrderDate: daysAgo(-2 - index, '14:00:00'),
  })),
)

/**
 * State is derived, not stored: 2 as soon as a reservation carries the booking's number, otherwise
 * 1. The car is spread after the head office, so its columns win where both have one.
 */
function bookingRow({ plate, ...booking }: (typeof bookings)[number]) {
  const car = ofCar(plate)
  return { ...booking, ...HEAD_OFFICE, ...car, ClientTel: car.ClientMobile, State: madeFrom(booking.BillNo) ? 2 : 1 }
}

const bookingOf = ({ BillNo }: Fields) => bookings.find((one) => one.BillNo === BillNo) ?? refuse('该微信预约不存在')

shopActions({
  FW01005: () => undefined,
  FW01012: billList(reservations.settled, {
    sums: ['ZFItemMoneySum', 'ZFPartMoneySum', 'OtherItemMoneySum', 'BillMoneySum'],
  }),
  FW02010: billList(awaited),

  FW01010({ curdate }) {
    const asked = dayjs(curdate)
    // Windows start at midnight and last two hours. For 15:30 the hour begins at 15:00, and 15 % 2
    // = 1 hour is taken off, which gives 14:00 to 16:00.
    const begin = asked.startOf('hour').subtract(asked.hour() % PEAK.hours, 'hour')
    const end = begin.add(PEAK.hours, 'hour')
    // The beginning belongs to the window and the end does not: a car due at 14:00 counts here,
    // one due at 16:00 in the next window.
    const within = awaited().filter(({ master }) => !begin.isAfter(master.OrderDate) && end.isAfter(master.OrderDate))
    return {
      setNum: PEAK.cars,
      orderCount: within.length,
      setBeginTime: begin.format('HH:mm'),
      setEndTime: end.format('HH:mm'),
    }
  },

  FW01014({ BillNo, flag }, caller) {
    // Flag 1 confirms and any other flag terminates, each with a right of its own.
    requireRight(caller, RESERVATIONS, flag === 1 ? Right.open : Right.void)
    // Confirming cannot go through awaitedOne, which refuses what is not confirmed yet.
    // Terminating does, so it works on confirmed reservations that are still open.
    if (flag === 1) reservations.settle(reservations.get({ BillNo }), caller)
    else awaitedOne({ BillNo }).master.InState = InState.terminated
  },

  FW01020({ BillID, OrderDate, OrderDetail, BillRemark }, caller) {
    requireRight(caller, RESERVATIONS, Right.open)
    // Changes the stored reservation directly, and just these three fields. A field that was not
    // sent becomes undefined instead of keeping its value.
    Object.assign(awaitedOne({ BillID }).master, { OrderDate, OrderDetail, BillRemark })
  },

  // The comparison is strict and the values are text, so the query must send an empty string or
  // '1'.
  WGV02001: (query) =>
    listPage(bookings.filter(({ hasmainwx }) => hasmainwx === query.hasmainwx).map(bookingRow), query),
  WGV02002: (key) => bookingRow(bookingOf(key)),

  // Prepares a reservation from the booking but stores nothing. The booking's number travels along
  // as WeiXinOrderNo; once a reservation is saved with it, bookingRow shows State 2 and complete
  // refuses a second one.
  WGV02009(key, { request }) {
    const { plate, BillNo: WeiXinOrderNo, OrderDate, OrderDetail, BusinessCategory } = bookingOf(key)
    const booked = { WeiXinOrderNo, OrderDate, OrderDetail, BusinessCategory, OrderType: 2, OrderFlexMinute: 30 }
    const Img = [
      { Type: 1, Path: `${request.origin}/im/voice.wav` },
      { Type: 2, Path: `${request.origin}/wechat/goods.svg` },
    ]
    return { master: { ...ofCar(plate), ...handledBy(personOf(2)), ...booked }, Img }
  },
})

/**
 * OrderDate is a function so that the day is worked out when the sample is made, not when this
 * module loads.
 */
const sample = (ID: string, plate: string, OrderDate: () => string) => (clerk: Clerk) => {
  const Item = numbered(ID, 'item', [itemLine('item-1')])
  const Part = numbered(ID, 'goods', [goodsLine('part-1', 1), goodsLine('part-16', 1)])
  const booked = {
    OrderType: 1,
    OrderFlexMinute: 30,
    OrderMoney: 100,
    OrderDetail: '换机油机滤',
    BusinessCategory: '保养',
  }
  const master = { ID, ...ofCar(plate), ...handledBy(clerk.person), ...booked, OrderDate: OrderDate() }
  return sumService({ master, Item, Part, Other: [] })
}

sampleBill(
  reservations,
  [1, '16:20', 2],
  sample('reservation-1', '浙A8K21F', () => daysAgo(-1, '10:00:00')),
)
sampleBill(
  reservations,
  [1, '17:05', 2],
  sample('reservation-2', '浙A1R286', () => daysAgo(0, '15:30:00')),
)
// This one is left as a draft, so it still has to be confirmed through FW01014 before it can count
// as awaited.
sampleDraft(
  reservations,
  [1, '17:30', 2],
  sample('reservation-3', '浙A0Q935', () => daysAgo(-3, '09:00:00')),
)
