import type { PrintRecord } from '../../../plugins/shared/server/shopApi'
import { refuse } from '../../core/http'
import { listPage, matching } from '../../core/listQuery'
import { collection, upsert } from '../../core/world'
import { accountOf } from '../im/accounts'
import { people } from './people'
import { shopActions } from './server'

const printRecords = collection<PrintRecord>()

/** The kinds of notice that each role has subscribed to. */
const SUBSCRIPTIONS: Record<string, string[]> = {
  技师: ['paigong_fw', 'paigong_dd'],
  服务顾问: ['repaired'],
  库管: ['entrequest', 'entMoveOut'],
  店长: ['repaired', 'entrequest', 'entMoveOut'],
}

const subscriptions = () =>
  people.flatMap(({ EmpID, EmpName, EntInnerCode, role }) =>
    (SUBSCRIPTIONS[role] ?? []).map((MsgType) => ({ EmpID, EmpName, EntInnerCode, MsgType })),
  )

const photoOf = (piccode?: string) => piccode || refuse('图片不能为空')

shopActions({
  TY03025: (record) => void upsert(printRecords, record as PrintRecord, ({ ID }) => ID),
  TY03026: (query) => listPage(printRecords, query),

  JC19010: (query) => matching(subscriptions(), query),
  JC19013({ EmpID, MsgType }) {
    const subscribers = subscriptions().filter((entry) => entry.MsgType === MsgType)
    const ids = EmpID ? String(EmpID).split(',') : subscribers.map((entry) => entry.EmpID)
    return people
      .filter(({ ID }) => ids.includes(ID))
      .map((person) => ({ YunXinID: accountOf(person), EmpName: person.EmpName }))
  },

  // Every photo shows the car that the host's own scanners offer.
  TY04055: ({ piccode }) => photoOf(piccode) && 'LSVNV2182E2100001',
  TY04056: ({ piccode }) => photoOf(piccode) && '浙A8K21F',
})
