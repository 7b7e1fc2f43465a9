import { type DateLike, getDataDiff } from '@shared/helpers/date'
import { openScreen } from '@shared/screens'
import { type ListQuery, where } from '@shared/server/listQuery'
import { stored } from '@shared/session/stored'
import { keyOf } from '@shop/bills/records'
import { fullRepairScreens } from '@shop/fullRepair/routes'
import { takePartScreens } from '@shop/takeParts/routes'
import { BillKind, type BoardHead, Process } from '../records'
import { serviceScreens } from '../routes'
import { serviceBillApi, type WorkshopCounts } from '../serviceBillApi'

export const TABS: { value: string; label: string; counts: (keyof WorkshopCounts)[] }[] = [
  { value: 'my', label: '我的', counts: ['MyWork'] },
  {
    value: 'all',
    label: '全部',
    counts: ['Request', 'NotWork', 'HasWork', 'Repairing', 'Pause', 'Complete', 'UnSettled'],
  },
  { value: '-1', label: '待进厂', counts: ['Request'] },
  { value: '0', label: '待派工', counts: ['NotWork'] },
  { value: '1', label: '已派工', counts: ['HasWork'] },
  { value: '2', label: '维修中', counts: ['Repairing', 'Pause'] },
  { value: '5', label: '待结算', counts: ['UnSettled', 'Complete'] },
]

const TWO_STATES: Record<string, string> = { 2: '2,3', 5: '5,4' }

export function conditionsOfTab(tab: string) {
  if (tab === 'all') return []
  if (tab === 'my') return [where('PersonID', '=', stored.loginUserinfo.get()?.EmpID ?? '')]
  return [TWO_STATES[tab] ? where('Process', '()', TWO_STATES[tab]) : where('Process', '=', tab)]
}

/** One's own bills need none. */
export const rightOfTab = (tab: string) => (tab === 'my' ? undefined : tab === '5' ? 4001 : 4000)

/** The action spells its paging in small letters. */
export const boardPage = ({ pageIndex, pageSize, orderby, param }: ListQuery) =>
  serviceBillApi.workShopList({ pagesize: pageSize, pageindex: pageIndex, orderby, param })

export function timeInShop(since: DateLike, now: DateLike = new Date()) {
  const [days, hours, minutes] = (['day', 'hour', 'min'] as const).map((unit) =>
    Math.max(0, getDataDiff(since, now, unit)),
  )
  return `${days ? `${days} 天 ` : ''}${days || hours ? `${hours} 小时 ` : ''}${minutes} 分钟 `
}

/** The screens in which a bill goes on from where it stands. */
export function stagesOf(head: BoardHead) {
  const item = keyOf(head)
  const asDraft = { temp: { paramName: 'linshi' as const, item } }
  const byKey = { id: head.ID, billno: head.BillNo }
  const forParts = { type: 0, temp: { paramName: 'workShop' as const, item: { ...item, carCode: head.CarCode } } }
  const stage = (text: string, right: number, open: () => unknown) => ({ text, right, open })

  if (Number(head.BillKind) === BillKind.service)
    return [stage('服务单', 1615, () => openScreen(serviceScreens.serviceEditor, asDraft))]
  if (Number(head.BillKind) !== BillKind.fullRepair) return []
  if (Number(head.Process) === Process.expected)
    return [stage('接待单', 1580, () => openScreen(fullRepairScreens.receptionBill, asDraft))]
  if (Number(head.Process) === Process.toSettle)
    return [stage('结算', 1595, () => openScreen(fullRepairScreens.settlementBill, byKey))]
  return [
    stage('领料', 1592, () => openScreen(takePartScreens.takeEditor, forParts)),
    stage('调度', 1590, () => openScreen(fullRepairScreens.dispatchBill, byKey)),
  ]
}
