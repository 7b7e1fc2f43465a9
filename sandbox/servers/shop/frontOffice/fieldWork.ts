// Work out of the house: dispatch orders, check-ins and visits to customers.
import { type Fields, refuse } from '../../../core/http'
import { listPage } from '../../../core/listQuery'
import { daysAgo, now } from '../../../core/time'
import { collection, removeWhere, upsert } from '../../../core/world'
import { isSettled, ofCar, ofPartner, personOf } from '../books'
import { faults } from '../inspection/faults'
import { HEAD_OFFICE, type Person } from '../people'
import { requireRight, Right, shopActions } from '../server'
import { Process } from '../service/serviceBills'
import { visits as serviceVisits } from '../service/serviceLists'

const ORDERS = 1680
const STATES = ['派单', '已出发', '已到达', '已开工', '已完工', '结算']
const CANCELLED = '已取消'
const NEAR_THE_SHOP = { MapLng: 120.2318, MapLat: 30.2074 }

const doneBy = ({ ID, EmpName, DeptName, EntInnerCode, EntName }: Person) => ({
  PersonID: ID,
  PersonName: EmpName,
  DeptName,
  EntInnerCode,
  EntName,
})

/**
 * Later spreads win: the person's company replaces one that the car may bring, and whatever stands
 * in trouble replaces any field before it.
 */
const order = (BillNo: string, plate: string, person: number, time: string, trouble: Fields): Fields => ({
  ID: `order-${BillNo}`,
  BillNo,
  BillType: 30108,
  BillDate: daysAgo(0, time),
  OperatorName: personOf(2).EmpName,
  ...ofCar(plate),
  ...doneBy(personOf(person)),
  ...NEAR_THE_SHOP,
  ...trouble,
})

const orders = collection(() => [
  order('WP0031', '浙AD30517', 1, '08:50:00', {
    BillSource: 1,
    TroubleLocation: '江南大道 588 号地下车库 B2',
    FailureTypeName: '电器',
    FailureCode: 'B1000',
    TroubleExplain: '车辆无法启动，仪表不亮',
  }),
  order('WP0030', '浙A0Q935', 3, '07:35:00', {
    BillSource: 0,
    OrderDate: daysAgo(0, '10:00:00'),
    TroubleLocation: '滨安路 1190 号',
    TroubleExplain: '上门更换雨刮和电瓶',
  }),
])

const checkIns = collection<Fields>(() => [
  {
    master: {
      ID: 'check-in-1',
      CheckInType: 1,
      CheckInTime: daysAgo(0, '00:00:00'),
      CheckInAddr: `${HEAD_OFFICE.EntName},浙江省杭州市滨江区`,
      CheckMapLng: NEAR_THE_SHOP.MapLng,
      CheckMapLat: NEAR_THE_SHOP.MapLat,
      TravelType: '驾车',
      Distance: 6.5,
      FeeMoney: 0,
      OpBillID: 'order-WP0030',
      OpBillNo: 'WP0030',
      ...doneBy(personOf(3)),
    },
    details: [],
  },
])

/**
 * Either key is enough, so the lookup works for a caller that sends just the ID and for one that
 * sends just the BillNo. With no match it refuses, so callers can use the result without a check.
 */
const orderOf = ({ ID, BillNo }: Fields) =>
  orders.find((one) => one.ID === ID || one.BillNo === BillNo) ?? refuse('该外派单不存在')

/**
 * The link is kept on the service bill, whose OpBillID holds the order's ID. Nothing is written on
 * the order itself when work begins.
 */
const serviceBillOf = ({ ID }: Fields) => serviceVisits().find(({ master }) => master.OpBillID === ID)

/** What has happened to an order, for each of its states. The check-ins and the service bill tell. */
function history(own: Fields): (string | false | undefined)[] {
  // Gives the time of the order's first check-in of this kind, or undefined. Kind 1 fills the
  // second step and kind 2 the third.
  const checkedIn = (kind: number) =>
    checkIns.find(({ master }) => master.OpBillID === own.ID && master.CheckInType === kind)?.master.CheckInTime
  const bill = serviceBillOf(own)
  // A settled bill counts as past every stage, whatever its Process says. A stage that is reached
  // gives the bill number as its text; one that is not gives false, or undefined without a bill.
  const reached = (stage: number) => bill && (isSettled(bill) || bill.master.Process >= stage) && bill.master.BillNo
  return [
    own.BillDate,
    checkedIn(1),
    checkedIn(2),
    reached(Process.working),
    reached(Process.finished),
    bill?.master.BillSettleTime,
  ]
}

/**
 * Takes the last step that has a text, not the first gap, so a repair that starts without an
 * arrival check-in still moves the order on. WP0030 has its date and a check-in of kind 1, which
 * gives index 1 and the state 已出发; WP0031 has its date alone and stays at index 0, 派单.
 */
const stepOf = (own: Fields) => history(own).findLastIndex(Boolean)
/**
 * A cancellation hides the step that the order had reached. The result indexes STATES, so history
 * must keep its entries in the order of that list.
 */
const stateOf = (own: Fields) => (own.isCancelled ? CANCELLED : STATES[stepOf(own)])
const orderRow = (own: Fields) => ({
  ...own,
  BillPercess: stateOf(own),
  ServiceBillNo: serviceBillOf(own)?.master.BillNo ?? '',
})

const visits = collection<Fields>(() =>
  ['client-1', 'client-3'].map((ClientID, index) => ({
    master: {
      ID: `visit-${index + 1}`,
      ...ofPartner(ClientID),
      ...doneBy(personOf(2)),
      ...NEAR_THE_SHOP,
      MapAddr: '滨江区春晓路',
      AccessedName: ofPartner(ClientID).ClientLinkMan,
      ClockType: index,
      ClockDate: daysAgo(15 + index, '14:20:00'),
      ClockReason: '回访用车情况，约好下次保养',
    },
    pics: [],
  })),
)

/**
 * Check-ins and visits keep their ID inside master, so this key has to be handed to upsert and
 * used for lookups and removals.
 */
const byId = ({ master }: Fields) => master.ID
const headsOf = (records: Fields[]) => records.map(({ master }) => master)
const found = (records: Fields[], { ID }: Fields) => records.find((one) => byId(one) === ID) ?? refuse('该记录不存在')

shopActions({
  FW22001: (query) => listPage(orders.map(orderRow), query),

  FW22002(key, caller) {
    requireRight(caller, ORDERS, Right.open)
    const own = orderOf(key)
    // Pictures and voices go along only with orders whose BillSource is 1; the others get empty
    // lists.
    const sent = (path: string) => (own.BillSource === 1 ? [{ ImagePath: caller.request.origin + path }] : [])
    const solutions = faults
      .filter(({ FailureCode }) => FailureCode === own.FailureCode)
      .map((fault) => ({ ...fault, FailureID: fault.ID }))
    return { master: orderRow(own), pics: sent('/wechat/goods.svg'), voices: sent('/im/voice.wav'), solutions }
  },

  FW22006(key) {
    const own = orderOf(key)
    // Names and texts are paired by position. A step without a text gets an empty string, even
    // when a later one is filled.
    return {
      steps: history(own).map((text, index) => ({ name: STATES[index], text: text || '' })),
      current: stepOf(own),
    }
  },

  FW22007({ CancelReason, ...key }, caller) {
    requireRight(caller, ORDERS, Right.open)
    // A cancelled order has the state 已取消, not 派单, so this also refuses to cancel it twice.
    if (stateOf(orderOf(key)) !== STATES[0]) refuse('只有尚未出发的外派单可以取消')
    Object.assign(orderOf(key), { isCancelled: true, CancelReason })
  },

  JC10020({ master, details }, { person }) {
    // A check-in with a type must belong to a known order: orderOf refuses an unknown one before
    // the cancellation is looked at. Type 0 or none passes without an order.
    if (master.CheckInType && orderOf({ ID: master.OpBillID }).isCancelled) refuse('该外派单已取消')
    // Person and time come after the sent fields and replace them, so a check-in is booked on the
    // caller at this moment. Sending a known ID again also renews its time.
    upsert(checkIns, { master: { ...master, ...doneBy(person), CheckInTime: now() }, details }, byId)
  },
  JC10022: (query) => listPage(headsOf(checkIns), query),
  JC10023: (key) => found(checkIns, key),

  JC06044: (key) => found(visits, key),
  JC06045: (query) => listPage(headsOf(visits), query),
  // Just the company is forced to the caller's; the visitor's name and the clock data stay as
  // sent.
  JC06046: ({ master, pics }, { person }) =>
    void upsert(visits, { master: { ...master, EntInnerCode: person.EntInnerCode }, pics }, byId),
  JC06047: ({ ID }) => void removeWhere(visits, (one) => byId(one) === ID),
})
