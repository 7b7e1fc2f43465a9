/*
 * Answers the back office's requests about car owners, their labels, contact statistics, archived
 * chats and abuse reports. Paths in `signedActions` check a checksum before their handler runs,
 * while `tradeActions` offers some of the same handlers to the parts-trading app. Owners and
 * stewards come from `carOwners`, messages from the chat hub; labels and abuse reports are kept
 * here.
 */
import { randomUUID } from 'node:crypto'
import type { Message } from '../../../plugins/shared/chat/records'
import type { OwnerLabel } from '../../../plugins/shared/steward/records'
import { type Fields, refuse as refuseWith, type Request } from '../../core/http'
import { settings, uploadChecksum } from '../../core/settings'
import { daysAgo } from '../../core/time'
import { collection, removeWhere, upsert } from '../../core/world'
import { chatOf } from '../im/hub'
import { openTradeActions, paged, pageOf, TopLevel, tradeActions } from '../trade/server'
import { carOwners, ownersOf, ownerWith, STEWARDS, stewardWith } from './carOwners'

/** The back office gives its reason under another name than the rest of the server. */
const refuse = (message: string, details?: Fields) => refuseWith(message, { message, ...details })

/** Adds paths that are signed with the common key, in place of a token. */
export function signedActions(folder: string, table: Record<string, (data: Fields, request: Request) => unknown>) {
  for (const [name, action] of Object.entries(table))
    openTradeActions({
      // The signature's fields are taken off, so handlers that store or spread `data` don't keep
      // them.
      [folder + name]({ appKey, currTime, checkSum, ...data }, request) {
        if (checkSum !== uploadChecksum(currTime)) refuse('签名错误', { code: 403 })
        return action(data, request)
      },
    })
}

type Owner = (typeof carOwners)[number]

function rowOf({ steward, daysSilent, lastWords, ...owner }: Owner) {
  // Infinity marks an owner who never talked; words and date are then empty, as no date could be
  // worked out.
  const [words, date] = daysSilent < Infinity ? [lastWords, daysAgo(daysSilent, '10:30:00')] : ['', '']
  return { ...owner, msgType: 'TEXT', msgInfo: words, msg: words, lastChatDate: date, createDate: date }
}

function getMyCarOwnersPage({ operatorId, searchKey = '', ...paging }: Fields) {
  return pageOf(
    ownersOf(operatorId).filter(({ realName }) => realName.includes(searchKey)),
    paging,
    rowOf,
  )
}

/**
 * Remarks (type '1') and pins (type '2') share this collection with ordinary labels. The first two
 * are replaced through `setSingle`, while each new label is pushed with a fresh ID.
 */
const labels = collection<OwnerLabel & { operatorId?: string }>()

/** A steward has one remark and one pin for each car owner. */
const setSingle = (type: string) => (sent: Fields) =>
  void upsert(labels, { ...(sent as OwnerLabel), type }, (label) =>
    [label.operatorId, label.carOwnerId, label.type].join(),
  )

/**
 * The `id &&` keeps a request without an ID from matching a stored remark or pin that has none
 * either.
 */
const labelWith = (id: unknown) => labels.find((label) => id && label.id === id) ?? refuse('标签不存在')

/** Each car owner stands in one of the shop app's periods, by the days since the last talk. */
const BANDS = { week1: 7, week2: 14, month1: 30, month2: 60, month2more: Infinity }
/**
 * Takes the first band whose limit isn't exceeded, so BANDS must stay in ascending order: 10 days
 * fail week1 and land in week2. The last limit, Infinity, catches even owners who never talked, so
 * `find` always succeeds.
 */
const inBand = ({ operatorId }: Fields, band: string) =>
  ownersOf(operatorId).filter(
    ({ daysSilent }) => Object.entries(BANDS).find(([, days]) => daysSilent <= days)![0] === band,
  )

/** The parts-trading app's periods all begin today. */
const SPANS: Record<string, number> = {
  week1: 7,
  week2: 14,
  month1: 30,
  month2: 60,
  month3: 90,
  month6: 180,
  year1: 365,
  yesr1more: 1e9,
}
/**
 * With analysisType 1 these are the owners who talked within the span, otherwise those who didn't.
 * After 20 silent days an owner is in month1 for type 1 and in week2 for the other.
 */
const inSpan = ({ operatorId, analysisType }: Fields, span: string) =>
  ownersOf(operatorId).filter(({ daysSilent }) => daysSilent <= SPANS[span]! === (Number(analysisType) === 1))

/**
 * The total is counted separately, because spans overlap and their counts would add up to too
 * much.
 */
const counts = (periods: object, among: typeof inBand) => (asked: Fields) => ({
  ...Object.fromEntries(Object.keys(periods).map((period) => [period, among(asked, period).length])),
  total: ownersOf(asked.operatorId).length,
})

signedActions('v1/api/kfManager/', {
  'carOwner/getCarOwner': ({ carOwnerId }) => carOwners.filter(({ id }) => id === carOwnerId).map(rowOf)[0],
  'carOwner/getMyCarOwnersPage': getMyCarOwnersPage,
  'carOwner/updateRelation'({ carOwnerId, operatorId }) {
    // The steward must be the very object from STEWARDS, since `ownersOf` compares by identity and
    // a copy would match nobody.
    ownerWith(carOwnerId).steward = stewardWith(operatorId) ?? refuse('顾问不存在')
  },

  'carOwner/getMyCarOwnerLabelList': ({ operatorId, carOwnerId = '' }) =>
    labels.filter((label) => label.operatorId === operatorId && carOwnerId.split(',').includes(label.carOwnerId)),
  'carOwner/setMyCarOwnerRemark': setSingle('1'),
  'carOwner/setMyCarOwnerStick': setSingle('2'),
  'carOwner/setMyCarOwnerLabel': (sent) => void labels.push({ ...(sent as OwnerLabel), id: randomUUID() }),
  'carOwner/updMyCarOwnerLabel': (sent) => void Object.assign(labelWith(sent.id), sent),
  'carOwner/delMyCarOwnerLabel'({ id }) {
    // An unknown ID is refused before anything is removed.
    const gone = labelWith(id)
    removeWhere(labels, (label) => label === gone)
  },

  // Only the parts-trading app names its kind of client.
  'operator/getOperatorList': (_asked, { headers }) =>
    STEWARDS.map(({ shop, trade, ...steward }) => ({
      ...steward,
      ...(headers.clienttype ? trade : shop),
      carOwnerNum: ownersOf(shop.id).length,
      companyName: '远行汽车服务',
      deptName: '前台接待',
    })),
  'report/getMyCarOwnerStats': counts(BANDS, inBand),
  'report/getMyCarOwnerStatsList': (asked) => paged(inBand(asked, asked.type).map(rowOf)),
})

tradeActions({
  'v1/client/kfManager/carOwner/getMyCarOwnersPage': getMyCarOwnersPage,
  'v1/client/kfManager/report/getAllCarOwnerStats': counts(SPANS, inSpan),
  'v1/client/kfManager/report/getAllCarOwnerStatsList': (asked) => pageOf(inSpan(asked, asked.type), asked, rowOf),
})

/**
 * Types not named here are just put in upper case, so text becomes TEXT.
 */
const ARCHIVED_TYPES: Record<string, string> = { image: 'PICTURE', geo: 'LOCATION' }

const archived = ({ from, fromNick, time, type, text, custom, content, file, geo }: Message) => ({
  fromAccount: from,
  fromNick,
  msgTimestamp: String(time),
  msgType: ARCHIVED_TYPES[type] ?? type.toUpperCase(),
  body: text,
  custom,
  attach: type === 'custom' ? content : JSON.stringify(file ?? geo),
})

const reports = collection<Fields>()

signedActions('', {
  'v1/api/yunxin/sysYxMessage/getMessageHistory'({ from, to, ...paging }) {
    // A recipient of digits only is a team; account IDs such as wx1001 contain letters.
    const scene = /^\d+$/.test(to) ? 'team' : 'p2p'
    // `filter` and `map` make new arrays, so `reverse` leaves the order of the chat itself alone.
    const records = chatOf(from, { scene, to })
      .msgs.filter(({ type }) => type !== 'tip')
      .map(archived)
      .reverse()
    // A part-filled last page counts: 45 records at 20 a page make 3.
    return new TopLevel({ ...pageOf(records, paging).fields, totalPage: Math.ceil(records.length / paging.pageSize) })
  },
  [settings.abuseReportPath](report) {
    // A report needs a reason and at least one picture; a missing list is refused like an empty
    // one.
    if (!report.reasonType || !report.imgList?.length) refuse('举报材料不完整')
    reports.push(report)
  },
})
