/*
 * Keeps the red packets that dealers give to organisations, hands out new ones and lists them by
 * use and age. A packet is free while its newBillNo is blank; an order number there marks it as
 * spent until freePackets clears it. Both the lists and the choice for an order start from the
 * packets of the caller's organisation.
 */
import { daysAgo } from '../../../core/time'
import { collection } from '../../../core/world'
import { newId, REPAIR_SHOP } from '../people'
import { type Caller, pageOf, requireOrganisation, tradeActions } from '../server'
import { companyOf } from './companies'

const VALID_DAYS = 30

function packet(clientId: string, rpCompanyId: string, rpName: string, money: number, minMoney: number, age = 0) {
  const { name: rpCompanyName, companyLogo: rpCompanyLogo } = companyOf(rpCompanyId)
  // A packet of age 1 ends 29 days from now, while one of age 33 ended three days ago.
  const dates = { eventDate: daysAgo(age, '00:00:00'), endDate: daysAgo(age - VALID_DAYS, '23:59:59') }
  return {
    rpNo: newId('HB'),
    clientId,
    rpCompanyId,
    rpCompanyName,
    rpCompanyLogo,
    rpName,
    money,
    minMoney,
    ...dates,
    newBillNo: '',
    givenFor: '',
  }
}

const packets = collection(() => [
  packet(REPAIR_SHOP, 'store-3', '老客户回馈', 20, 100, 1),
  packet(REPAIR_SHOP, 'store-3', '大额采购券', 100, 2000, 10),
  packet(REPAIR_SHOP, 'store-4', '保养季红包', 10, 0, 28),
  packet(REPAIR_SHOP, 'dealer-1', '开业红包', 50, 500, 33),
  { ...packet(REPAIR_SHOP, 'store-4', '新客红包', 15, 100, 20), newBillNo: 'DD0000' },
])

type Packet = (typeof packets)[number]

const packetsOf = (caller: Caller) => packets.filter(({ clientId }) => clientId === requireOrganisation(caller).id)
/**
 * The end date carries the last second of its day, so a packet still counts on its last day.
 */
const isLive = ({ newBillNo, endDate }: Packet) => !newBillNo && endDate >= daysAgo(0)

/** Those that an order of so much money may use, the largest first. */
export const usablePackets = (caller: Caller, companyId: unknown, billMoney: number) =>
  packetsOf(caller)
    .filter((one) => one.rpCompanyId === companyId && isLive(one) && billMoney >= one.minMoney)
    .sort((a, b) => b.money - a.money)

/** Those of an order that was revoked may be used again. */
export function freePackets(billNo: string) {
  for (const one of packets) if (one.newBillNo === billNo) one.newBillNo = ''
}

function shown(one: Packet) {
  // Code 1 marks a packet received in about the last three days, 2 one that ends within about
  // four, and 0 the rest, including spent and expired ones. Of the samples, age 1 gives 1, age 10
  // gives 0 and age 28 gives 2.
  const typeCode = !isLive(one) ? 0 : one.eventDate >= daysAgo(3) ? 1 : one.endDate < daysAgo(-4) ? 2 : 0
  return { ...one, typeCode, staus: Number(isLive(one)) }
}

/** By occasion. Not every dealer gives some. */
const GIFTS: Record<string, [name: string, money: number, minMoney: number]> = {
  '001': ['进店红包', 5, 50],
  '002': ['收藏有礼', 8, 80],
  '003': ['收货返券', 10, 100],
}
const GENEROUS = ['store-3', 'store-4', 'dealer-1']
const USED = 3

tradeActions({
  'v1/client/rpInfo/getRp'({ rpCompanyId, typeCode, billNo = '' }, caller) {
    // One gift per dealer, occasion and order for a whole organisation. Without an order number
    // the occasion counts once.
    const givenFor = `${rpCompanyId} ${typeCode} ${billNo}`
    const gift = GIFTS[typeCode]
    if (!gift || !GENEROUS.includes(rpCompanyId) || packetsOf(caller).some((one) => one.givenFor === givenFor)) return
    // The gift's values fill the name, money and minMoney parameters in that order. The new packet
    // goes to the front, where the next line picks it up.
    packets.unshift({ ...packet(requireOrganisation(caller).id, rpCompanyId, ...gift), givenFor })
    return shown(packets[0]!)
  },
  'v1/client/rpInfo/getMyRp'({ rpCompanyId, billMoney, flagValid }, caller) {
    const usable = usablePackets(caller, rpCompanyId, billMoney)
    // The rest are unspent packets that have expired or need a larger order. Spent ones appear in
    // neither list.
    const others = packetsOf(caller).filter(
      (one) => one.rpCompanyId === rpCompanyId && !one.newBillNo && !usable.includes(one),
    )
    return (flagValid ? usable : others).map(shown)
  },
  'v1/client/rpInfo/getAllMyRp': (query, caller) =>
    pageOf(
      packetsOf(caller)
        .map(shown)
        .filter((one) => !query.type || (query.type === USED ? one.newBillNo : one.typeCode === query.type)),
      query,
    ),
})
