/*
 * Seeds six sample leads and answers the actions that list, check, look up and save them. The two
 * list actions join each lead to the car with its plate at reading time, so the link is not stored
 * on the lead. A save goes into the same collection that the lists and the plate check read, and
 * therefore shows at once.
 */
import dayjs from 'dayjs'
import { type Lead, MATCHED, PICTURE_PLACES } from '../../../../plugins/vezarizid/customers/leads/records'
import { refuse } from '../../../core/http'
import { listPage, matching } from '../../../core/listQuery'
import { now } from '../../../core/time'
import { collection, upsert } from '../../../core/world'
import { HEAD_OFFICE, people } from '../people'
import { requireRight, Right, shopActions } from '../server'
import { carByPlate, carRow, cars } from './cars'
import { spell } from './spelling'

/**
 * The function number whose add or modify right a caller needs to save a lead.
 */
const LEADS = 2656
/**
 * A lead in this state no longer holds its plate: KH06017 passes over it, so the car can be
 * entered again.
 */
const INVALID = -1

/** Operator, plate, name, state, and where it was entered. */
const SAMPLES = [
  ['emp-1', '浙A6H208', '冯磊', 0, '江南大道 228 号星光广场地下车库'],
  ['emp-1', '浙AF20731', '蒋欣', 3, '滨盛路 1777 号宝龙城停车场'],
  ['emp-1', '浙A2W518', '张伟', 5, '春晓路 128 号'],
  ['emp-1', '苏B5K390', '', INVALID, '江陵路 2028 号'],
  ['emp-2', '浙A1D472', '韩雪', 3, '闻涛路 1501 号'],
  ['emp-2', '浙A8C056', '曹阳', 0, '长河路 475 号'],
] as const

/** Within this month, on whichever day the sandbox runs. */
const earlier = (step: number) =>
  dayjs()
    .date(Math.max(1, dayjs().date() - step))
    .format(`YYYY-MM-DD 0${8 - step}:20:00`)

/**
 * The blank columns are spread first, so that the named fields after them win. A lead whose
 * Process is above 0 gets a follower; at 0 or INVALID the follower stays empty.
 */
export const leads = collection(() =>
  SAMPLES.map(
    ([OperatorID, CarCode, ClientName, Process, street], index) =>
      ({
        ...Object.fromEntries([...MATCHED, ...PICTURE_PLACES].map((column) => [column, ''])),
        ...HEAD_OFFICE,
        ID: `lead-${index + 1}`,
        CarID: '',
        CarCode,
        ClientName,
        ClientNameSpell: spell(ClientName),
        Process,
        ClientMobile: String(13757120100 + index),
        ChannelCap: '地推',
        Channel: 0,
        Remark: '',
        MapAddr: `杭州市滨江区${street}`,
        MapLng: 120.219 + index / 400,
        MapLat: 30.2105 + index / 900,
        OperatorID,
        OperatorName: people.find(({ ID }) => ID === OperatorID)!.EmpName,
        ...(Process > 0 ? { FollowerID: 'emp-2', FollowerName: '林晓雯' } : { FollowerID: '', FollowerName: '' }),
        CreateDate: earlier(index),
      }) as Lead,
  ),
)

/**
 * ClientOpenID is "" when no car has the lead's plate.
 */
function withLink(lead: Lead) {
  const car = carByPlate(lead.CarCode)
  return { ...lead, ClientOpenID: car ? carRow(car).ClientOpenID : '' }
}

shopActions({
  KH06007: (query) => listPage(leads.map(withLink), query),
  KH06006: (query) => listPage(leads.map(withLink), query),

  KH06017({ CarCode }) {
    const known = leads.find((lead) => lead.CarCode === CarCode && lead.Process !== INVALID)
    if (known) refuse(`该车已由${known.OperatorName}录入商机`)
  },

  // Takes the first match and repeats some of its columns under second names; "" means that no car
  // matched.
  KH06001(query) {
    const [car] = matching(cars.map(carRow), query)
    return car
      ? { ...car, CarColor: car.Color, CarVIN: car.VIN, CarType: car.Type, ClientTypeInnerCode: car.TypeInnerCode }
      : ''
  },

  // Whether the lead is known goes by its ID, and flag 2 merely insists on that. Process and
  // CreateDate are spread last, so a new lead starts at 0 and now, whatever was sent.
  KH06002({ flag, ...sent }, caller) {
    const isKnown = leads.some(({ ID }) => ID === sent.ID)
    if (flag === 2 && !isKnown) refuse('该商机不存在或已被删除')
    requireRight(caller, LEADS, isKnown ? Right.modify : Right.add)
    upsert(leads, { ...sent, ...(!isKnown && { Process: 0, CreateDate: now() }) } as Lead, ({ ID }) => ID)
  },

  // EntInnerCode may list several codes. Splitting at the commas compares whole codes, so "001001"
  // does not bring in the people of "001".
  TY03003: ({ EntInnerCode }) =>
    people
      .filter((person) => person.loginCode && String(EntInnerCode).split(',').includes(person.EntInnerCode))
      .map(({ ID, EmpName }) => ({ OperatorID: ID, OperatorName: EmpName })),
})
