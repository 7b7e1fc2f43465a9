import { where } from '@shared/server/listQuery'
import type { Option } from '@shared/ui/choosers/option'
import OtChooser from '@shared/ui/choosers/OtChooser.vue'
import type { Condition, ConditionRecord, ConditionTable } from '@shared/ui/conditions/conditions'
import { showPopup } from '@shared/ui/frame/showPopup'
import { companyOrAll, contains, department, equals, periodRows, personById } from '@shop/ui/conditions/rows'
import { isBack } from '../records'
import { takePartScreens } from '../routes'

export const INNER_KINDS = [
  { value: 0, text: '内部领料' },
  { value: 1, text: '内部退料' },
]

/** The rows that are named after the kind. Both kinds use the same keys, so only the rows of the chosen kind are sent. */
function rowsOf(deed: string, when: (con: ConditionRecord) => boolean): Condition[] {
  const rows = [
    contains('BillNo', `${deed}单号`),
    personById(`${deed}人`),
    companyOrAll((code) => ['PersonID', 'PersonName', ...(code ? ['DeptInnerCode', 'DeptName'] : [])], {
      label: `${deed}公司`,
      placeholder: '请选择门店',
    }),
  ]
  return rows.map((row) => ({ ...row, when, where: (con) => (when(con) ? row.where!(con) : []) }))
}

export const innerConditions: ConditionTable = {
  screen: takePartScreens.innerTakePartCondition,
  title: '内部领料高级查询',
  rows: {
    单据日期: periodRows,
    其他条件: [
      equals('OutType', '单据类型', {
        text: (con) => (isBack(con) ? '内部退料单' : '内部领料单'),
        props: { clear: false },
        pick: (con) =>
          showPopup(OtChooser, {
            title: '单据类型',
            options: INNER_KINDS,
            current: Number(con.OutType),
            onChoose: ({ value }: Option<number>) => (con.OutType = String(value)),
          }),
        where: ({ OutType }) => (OutType ? [where('OutType', '=', Number(OutType), 'int')] : []),
      }),
      ...rowsOf('领料', (con) => !isBack(con)),
      ...rowsOf('退料', isBack),
      department(),
      contains('BillRemark', '备注'),
    ],
  },
  opening: { OutType: '0' },
  reset: () => ({ EntInnerCode: '', EntName: '全部公司', OutType: '0' }),
}
