import { blanks, put } from '@shared/helpers/records'
import { textOptions } from '@shared/ui/choosers/option'
import { type ConditionRecord, type ConditionTable, sends } from '@shared/ui/conditions/conditions'
import { COMPLETION, SERVICE } from '@shop/core/billTypes'
import { ENGINE_LISTS } from '@shop/ui/choosers/selectorOptions'
import { clientType, contains, equals } from '@shop/ui/conditions/rows'
import { serviceScreens } from '../routes'
import CategoriesRow from './CategoriesRow.vue'
import { adviserRow, periodRows, plateRow, settleNameRow, shopRow } from './repairConditions'

const BILL_TYPES: Record<string, string> = { 已结算: String(SERVICE), 未结算: String(COMPLETION) }

/** Settled and open bills are found by different dates, so the dates of the other state are emptied. */
function followState(con: ConditionRecord) {
  con.BillType = BILL_TYPES[con.StateName ?? ''] ?? ''
  const idle = con.StateName === '未结算' ? 'ServiceSettleDate' : 'BillDate'
  if (con.BillType) put(con, blanks(`${idle}BeginDate`, `${idle}EndDate`))
}

export const serviceConditions: ConditionTable = {
  screen: serviceScreens.serviceInquiryCondition,
  title: '服务单高级查询',
  reset: () => ({ EntName: '全部公司' }),
  rows: {
    结算日期: periodRows('ServiceSettleDate', { when: ({ StateName }) => StateName !== '未结算' }),
    进厂日期: periodRows('BillDate'),
    其他条件: [
      contains('BillNo', '服务单号'),
      contains('ClientName', '客户姓名'),
      // Only an opener sets it.
      contains('ClientCode', '客户编码', { when: () => false }),
      plateRow,
      equals('CarEnergyType', '车辆类型', { options: textOptions(ENGINE_LISTS.EnergyType.texts) }),
      clientType('ClientTypeInnerCode', { field: 'ClientTypeName', where: sends('ClientTypeInnerCode', '_%') }),
      equals('BusinessCategory', '业务类别', {
        control: CategoriesRow,
        where: sends('BusinessCategory', '()', 'orOption'),
      }),
      adviserRow({ where: sends('PersonID', '=') }),
      contains('RecommendNo', '推荐号', { where: sends('RecommendNo', '%_%', 'string', 'a.RecommendNo') }),
      contains('MainRepairer', '主修人'),
      equals('StateName', '结算状态', {
        options: textOptions(Object.keys(BILL_TYPES)),
        props: { clear: false, popupTitle: '单据状态', describe: '请选择结算状态' },
        onChange: followState,
        where: sends('BillType', '='),
      }),
      settleNameRow,
      shopRow(['PersonID', 'PersonName']),
    ],
  },
}
