// Finding service bills, and counting those in the shop.
import dayjs from 'dayjs'
import type { Fields } from '../../../core/http'
import { matching } from '../../../core/listQuery'
import { now } from '../../../core/time'
import { type Bill, billList, figure, isSettled, listDrafts } from '../books'
import { shopActions } from '../server'
import { BillKind, isReturn, Process, serviceBills } from './serviceBills'

/** A state's name and its counter on the workshop board, from "expected" on. */
const STATES = [
  ['待进厂', 'Request'],
  ['待派工', 'NotWork'],
  ['已派工', 'HasWork'],
  ['正在维修', 'Repairing'],
  ['暂停维修', 'Pause'],
  ['维修完毕', 'Complete'],
  ['待结算', 'UnSettled'],
] as const

/**
 * Stages index STATES by their distance from `Process.expected`, so the rows must keep the numeric
 * order of the stages. The `!` only quiets the type checker: a stage outside the table gives
 * undefined.
 */
const stateOf = ({ Process: stage }: Fields) => STATES[stage - Process.expected]!

/** The cars' visits: returns are none. */
export const visits = () => serviceBills.all().filter((bill) => !isReturn(bill))
export const openVisits = () => visits().filter((bill) => !isSettled(bill))

/**
 * An open bill's stay runs until now, a settled one's until its `ServiceSettleDate`. A stay of
 * 1565 minutes gives 1 day, 26 % 24 = 2 hours and 5 minutes, so 1天2小时5分.
 */
export function inquiryColumns(head: Fields) {
  const leftAt = head.BillState ? head.ServiceSettleDate : now()
  // A bill dated after its leaving time counts as a stay of zero instead of a negative one.
  const minutes = Math.max(0, dayjs(leftAt).diff(head.BillDate, 'minute'))
  const days = Math.floor(minutes / 1440)
  return {
    Process: head.BillState ? '已结算' : stateOf(head)[0],
    AtFactoryTime: `${days ? `${days}天` : ''}${Math.floor(minutes / 60) % 24}小时${minutes % 60}分`,
    ChaoQi: head.ExceptCompletionDate && head.ExceptCompletionDate < (head.CompletionDate || leftAt) ? '是' : '否',
  }
}

const inquiry = (source: () => Bill[]) =>
  billList(source, {
    sums: [
      'BillMoneySum',
      'BillCheapMoney',
      'ShouldMoney',
      'RecvMoneySum',
      'ZFItemMoneySum',
      'ZFPartMoneySum',
      'OtherItemMoneySum',
    ],
    special: {
      // The value '3010102' asks for bills still open; any other value sent here asks for settled
      // ones.
      BillType: ({ BillState }, type) => (type === '3010102' ? !BillState : BillState),
      zhuancai: ({ BillState }) => !BillState,
    },
  })

// `serviceBills.isDraft` admits only `BillKind.service`, so full repairs get this list of their
// own, and leave it once their stage moves on from `Process.expected`.
listDrafts(3010101, () =>
  openVisits().filter(
    ({ master }) => figure(master.BillKind) === BillKind.fullRepair && master.Process === Process.expected,
  ),
)

shopActions({
  FW02002(query, { request }) {
    // The history of a car asks with `hasRights`, and wants settled bills only.
    const page = inquiry(request.body.extra === 'hasRights' ? serviceBills.settled : serviceBills.all)(query)
    // The columns are added after the query has run, so it works on the numeric `Process`, and the
    // text replaces the number only in the answer.
    return { ...page, rows: page.rows.map((head) => ({ ...head, ...inquiryColumns(head) })) }
  },

  FW02043: (query) => matching(openVisits().map(serviceBills.head), query),

  FW07006(_data, { person }) {
    const heads = openVisits().flatMap(({ master }) => (master.EntInnerCode === person.EntInnerCode ? [master] : []))
    // `stateOf` returns the very row of STATES, so comparing by identity is enough. A state
    // without bills is still reported, as 0.
    const counts = STATES.map((state) => [state[1], heads.filter((head) => stateOf(head) === state).length])
    return { ...Object.fromEntries(counts), MyWork: heads.filter(({ PersonID }) => PersonID === person.ID).length }
  },
})
