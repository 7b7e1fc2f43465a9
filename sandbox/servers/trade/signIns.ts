/*
 * Records where and when users sign in, and lists it by day. Inserts append to one collection, and
 * the reading paths go through signInsOn, which narrows it to the caller's organisation, one
 * person and one day. Because the order of insertion is kept, the last match stands for the latest
 * sign-in.
 */
import type { NewSignIn } from '../../../plugins/master/signIn/signIn'
import { refuse } from '../../core/http'
import { daysAgo, now } from '../../core/time'
import { collection } from '../../core/world'
import { DEALER, REPAIR_SHOP, users } from './people'
import { type Caller, requireOrganisation, tradeActions } from './server'

/**
 * Only these four fields are needed for a seed; the server adds clientId itself.
 */
type Kept = Pick<NewSignIn, 'clockBy' | 'clockDate' | 'address' | 'clockRemark'> &
  Partial<NewSignIn> & { clientId: string }

const SAMPLES = [
  [REPAIR_SHOP, 'user-2', 1, '10:12:40', '银泰广场,杭州市滨江区江南大道228号', '回访车队客户，下周安排三台车保养'],
  [REPAIR_SHOP, 'user-2', 1, '15:47:05', '望江科技园,杭州市滨江区滨和路598号', ''],
  [REPAIR_SHOP, 'user-3', 0, '08:05:18', '锦绣花园,杭州市滨江区闻涛路71号', '上门搭电，建议更换电瓶'],
  [DEALER, 'user-4', 0, '08:20:33', '万通汽配城,杭州市上城区秋涛路312号', '送刹车片样品'],
] as const

/** Oldest first. */
const signIns = collection<Kept>(() =>
  SAMPLES.map(([clientId, clockBy, days, time, address, clockRemark]) => ({
    clientId,
    clockBy,
    clockDate: daysAgo(days, time),
    address,
    clockRemark,
  })),
)

function signInsOn(date: unknown, caller: Caller, person: unknown) {
  const { id } = requireOrganisation(caller)
  // Ten characters are the day, so a plain date and a full time stamp both work.
  const day = String(date).slice(0, 10)
  return signIns
    .filter(({ clientId, clockBy, clockDate }) => clientId === id && clockBy === person && clockDate.startsWith(day))
    .map(({ cClockDetailList = [], ...signIn }) => ({ ...signIn, detailList: cClockDetailList }))
}

tradeActions({
  'v1/client/clock/getInfo': (_data, caller) => ({
    date: now(),
    count: signInsOn(now(), caller, caller.user.id).length,
  }),
  'v1/client/clock/insert'(record, caller) {
    if (record.clockBy !== caller.user.id) refuse('只能为本人签到')
    // The fixed widths matter, because signInsOn compares the day as text. Only the form is
    // checked, not whether the date exists.
    if (!/^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d$/.test(record.clockDate)) refuse('签到时间有误')
    signIns.push({ ...(record as NewSignIn), clientId: requireOrganisation(caller).id })
  },
  'v1/client/clock/lookHistory': ({ date }, caller) =>
    users.flatMap(({ id, name, headPic }) => {
      // Returning an empty array makes flatMap drop people without sign-ins that day; the others
      // show their last one with the count.
      const own = signInsOn(date, caller, id)
      return own.length ? { ...own.at(-1), clockByName: name, clockByPic: headPic, count: own.length } : []
    }),
  'v1/client/clock/lookHistoryDetail': ({ date, clockBy }, caller) => signInsOn(date, caller, clockBy),
})
