import { type ConditionTable, sends } from '@shared/ui/conditions/conditions'
import OperatorRow from '@shop/bills/pickers/OperatorRow.vue'
import { clientType, contains, equals, partner, periodRows } from '@shop/ui/conditions/rows'
import { frontOfficeScreens } from '../routes'
import { DISPATCHED, SET_OFF } from './records'
import StatesRow from './StatesRow.vue'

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
