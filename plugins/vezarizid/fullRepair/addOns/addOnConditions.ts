import { where } from '@shared/server/listQuery'
import { type Condition, type ConditionTable, sends } from '@shared/ui/conditions/conditions'
import OperatorRow from '@shop/bills/pickers/OperatorRow.vue'
import { adviserRow, plateRow, shopRow } from '@shop/service/inquiry/repairConditions'
import { contains, dateRow, equals } from '@shop/ui/conditions/rows'
import { fullRepairScreens } from '../routes'

const DATES = [
  dateRow('BeginTime', '开始日期', (day) => where('BillDate', '>', day, 'datetime')),
  dateRow('EndTime', '结束日期', (day) => where('BillDate', '<=', `${day} 23:59`, 'datetime')),
]

const COMPANY: Condition = {
  ...shopRow(['PersonID', 'PersonName', 'OperatorName']),
  label: '公司名称',
  // An empty code asks for all shops.
  where: ({ EntInnerCode = '' }) => [where('EntInnerCode', '=', EntInnerCode)],
}

const OF_THE_ORDER = [
  plateRow,
  contains('ClientName', '客户名称'),
  contains('BillNo', '追加单号'),
  contains('OpBillNo', '服务单号', { where: sends('OpBillNo', '=') }),
  adviserRow({ label: '追加人', placeholder: '请选择追加人', where: sends('PersonID', '=') }),
  equals('OperatorName', '制单人', {
    control: OperatorRow,
    props: ({ EntInnerCode }) => ({ EntInnerCode, by: 'OperatorName', popupTitle: '制单人', height: 500 }),
    where: sends('OperatorName', '%_%'),
  }),
]

/** `ofTheLine` is what the tab at hand asks of its lines. */
export const addOnConditions = (ofTheLine: Condition[]): ConditionTable => ({
  screen: fullRepairScreens.zhuiJiaQuery,
  rows: { 日期: DATES, 其他条件: [COMPANY, ...ofTheLine, ...OF_THE_ORDER] },
})
