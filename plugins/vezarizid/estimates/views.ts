// The three views of the estimate list, each with what it asks, searches and may be narrowed by.
import { where } from '@shared/server/listQuery'
import { type Condition, type ConditionTable, sends } from '@shared/ui/conditions/conditions'
import OtPlateNumberKeyboard from '@shared/ui/keyboards/OtPlateNumberKeyboard.vue'
import { thisMonthHere, trimmedIn } from '@shop/bills/lists'
import OperatorRow from '@shop/bills/pickers/OperatorRow.vue'
import { partRow } from '@shop/parts/conditionRows'
import { partScreens } from '@shop/parts/routes'
import {
  companyOrAll,
  contains,
  dateRow,
  department,
  equals,
  partner,
  person,
  pickedOn,
  trimmed,
} from '@shop/ui/conditions/rows'
import { assessApi } from './assessApi'
import { estimateScreens } from './routes'

const itemRow = (field: 'ItemCode' | 'ItemName', label: string) =>
  pickedOn(
    field,
    label,
    {
      screen: partScreens.itemSelectorRadio,
      query: { paramName: 'selectItem' },
      typable: true,
      take: ({ ItemCode, ItemName }) => ({ ItemCode, ItemName }),
    },
    { placeholder: `请选择${label}` },
  )

const DATES = [
  dateRow('BeginTime', '开始日期', (day) => where('BillDate', '>', `${day} 00:00:00`, 'datetime')),
  dateRow('EndTime', '结束日期', (day) => where('BillDate', '<=', `${day} 23:59:59`, 'datetime')),
]

const CONFIRMED = [
  { value: '0', text: '否' },
  { value: '1', text: '是' },
]

const conditions = (own: Condition[], ofClient: Condition[] = []): ConditionTable => ({
  screen: estimateScreens.assessCondition,
  reset: ({ BeginTime, EndTime }) => ({ ...thisMonthHere(), BeginTime, EndTime }),
  rows: {
    单据日期: DATES,
    其他条件: [
      companyOrAll((code) => (code ? ['PersonName', 'OperatorName', 'DeptInnerCode', 'DeptName'] : [])),
      contains('BillNo', '单号'),
      contains('CarCode', '车牌号', { control: OtPlateNumberKeyboard }),
      partner('ClientCode', '客户编码'),
      partner('ClientName', '客户名称', undefined, { placeholder: '请选择客户' }),
      ...ofClient,
      contains('ClientLinkMan', '联系人'),
      department('部门', { where: sends('DeptName', '=') }),
      person('PersonName', '服务顾问', { placeholder: '请选择业务员' }),
      contains('OperatorName', '制单人', {
        placeholder: '请选择制单人',
        control: OperatorRow,
        props: ({ EntInnerCode }) => ({ EntInnerCode, by: 'OperatorName', typable: true, popupTitle: '选择制单人' }),
      }),
      ...own,
      // Blanks around a typed text are left out, save in an item's name.
    ].map((row) => (row.field === 'ItemName' ? row : trimmed(row))),
  },
})

const SEARCHED = ['CarCode', 'ClientName', 'ClientNameSpell', 'ClientCode', 'BillNo']
const PLACEHOLDER = '单号/车牌号/客户名称/客户编码'

export const VIEWS = {
  按项目: {
    load: assessApi.getAssessListByItem,
    search: trimmedIn([...SEARCHED, 'ItemName', 'ItemCode', 'ItemNameSpell']),
    placeholder: `${PLACEHOLDER}/项目名称/项目编码`,
    conditions: conditions([
      contains('DetailRemark', '备注'),
      itemRow('ItemCode', '项目编码'),
      itemRow('ItemName', '项目名称'),
    ]),
  },
  按商品: {
    load: assessApi.getAssessListByPart,
    search: trimmedIn([...SEARCHED, 'PartName', 'PartCode', 'PartNameSpell']),
    placeholder: `${PLACEHOLDER}/商品名称/商品编码`,
    conditions: conditions([
      contains('DetailRemark', '备注'),
      partRow('PartCode', '商品编码'),
      partRow('PartName', '商品名称'),
      contains('PartBrand', '商品品牌'),
    ]),
  },
  按单据: {
    load: assessApi.getAssessList,
    search: trimmedIn(SEARCHED),
    placeholder: PLACEHOLDER,
    conditions: conditions(
      [contains('SelfNo', '手工单号'), contains('ServiceBillNo', '服务单号'), contains('BillRemark', '单据备注')],
      [equals('FlagConfirm', '客户是否确认', { options: CONFIRMED, placeholder: '请选择' })],
    ),
  },
}
