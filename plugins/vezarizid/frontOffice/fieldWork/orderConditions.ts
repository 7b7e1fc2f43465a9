import { sends, type ConditionTable } from '@shared/ui/conditions/conditions'
import { contains, equals, periodRows, clientType, partner } from '@shop/ui/conditions/rows'
import OperatorRow from '@shop/bills/pickers/OperatorRow.vue'
import { DISPATCHED, SET_OFF } from './records'
import StatesRow from './StatesRow.vue'
import { frontOfficeScreens } from '../routes'

export const UNDER_WAY = { BillPercess: `${DISPATCHED},${SET_OFF}` }

export const orderConditions: ConditionTable = {
  screen: frontOfficeScreens.waipaiCondition,
  rows: {
    单据日期: periodRows,
    其他条件: [
      contains('BillNo', '外派单号'),
      partner('ClientCode', '客户编码'),
      partner('ClientName', '客户名称'),
      clientType('ClientTypeInnerCode'),
      contains('OperatorName', '制单人', {
        placeholder: '请选择制单人',
        control: OperatorRow,
        props: { by: 'OperatorName', typable: true, popupTitle: '选择制单人' },
      }),
      equals('BillPercess', '状态', { control: StatesRow, where: sends('BillPercess', '()') }),
    ],
  },
  reset: ({ BeginTime, EndTime }) => ({ BeginTime, EndTime, ...UNDER_WAY }),
}
