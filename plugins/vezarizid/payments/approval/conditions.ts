/*
 * Declares the conditions by which bills awaiting approval are searched: a span of bill dates,
 * companies, salesman, number, remark and the other party. It is pure data for the condition
 * screen, apart from small functions that build a condition or a picker's query.
 */
import { where } from '@shared/server/listQuery'
import type { ConditionTable } from '@shared/ui/conditions/conditions'
import { customerScreens } from '@shop/customers/routes'
import { companies, contains, dateRow, person, pickedOn } from '@shop/ui/conditions/rows'
import { paymentScreens } from '../routes'

export const approvalConditions: ConditionTable = {
  screen: paymentScreens.checkCondition,
  title: '查询条件',
  rows: [
    dateRow('BeginTime', '开始时间', (day) => where('BillDate', '>=', `${day} 00:00:00`, 'datetime')),
    dateRow('EndTime', '结束时间', (day) => where('BillDate', '<', `${day} 23:59:59`, 'datetime')),
    companies(['PersonName', 'ClientName']),
    person('PersonName', '业务员', { placeholder: '请输入或选择业务员', props: { typable: true } }),
    contains('BillNo', '单据编号'),
    contains('BillRemark', '单据备注'),
    pickedOn(
      'ClientName',
      '往来单位',
      {
        screen: customerScreens.clientQuery,
        // Reads the company at the time of opening, so that the picker is asked about the one
        // chosen in this form.
        query: ({ EntInnerCode }) => ({ paramName: 'selClientAll', CrossEntInnerCode: EntInnerCode }),
        typable: true,
        // Only the name is kept, so a picked party and a typed one leave the same kind of value.
        take: ({ ClientName }) => ({ ClientName }),
      },
      { placeholder: '请输入或选择往来单位' },
    ),
  ],
}
