import { where } from '@shared/server/listQuery'
import { type ConditionTable, sends } from '@shared/ui/conditions/conditions'
import { thisMonthHere } from '@shop/bills/lists'
import { companyOrAll, contains, equals, partner, periodRows, personById } from '@shop/ui/conditions/rows'
import ClientTypeRow, { type ClientType } from '@shop/ui/customers/ClientTypeRow.vue'
import { TOOL_TYPES } from '../pickers/trees'
import { toolScreens } from '../routes'

export const changeConditions: ConditionTable = {
  screen: toolScreens.toolCondition,
  rows: {
    单据日期: periodRows,
    其他条件: [
      companyOrAll(['PersonID', 'PersonName'], {
        where: (con) => [where('EntInnerCode', '=', con.EntInnerCode ?? '')],
      }),
      contains('ToolCode', '工具编码', { placeholder: '请选择工具编码' }),
      contains('ToolName', '工具名称', { placeholder: '请选择工具名称' }),
      equals('ToolTypeName', '工具类别', {
        control: ClientTypeRow,
        props: (con) => ({ tree: TOOL_TYPES, onChoose: ({ id }: ClientType) => (con.TypeInnerCode = id) }),
        where: sends('TypeInnerCode', '='),
      }),
      personById('经手人', 'guwen'),
      contains('ToolSpec', '工具规格'),
      partner('ClientCode', '供应商编码 ', toolScreens.toolClientList, { placeholder: '请输入供应商编码' }),
      partner('ClientName', '供应商名称', toolScreens.toolClientList),
      contains('OpBillNo', '业务单号'),
    ],
  },
  reset: thisMonthHere,
}
