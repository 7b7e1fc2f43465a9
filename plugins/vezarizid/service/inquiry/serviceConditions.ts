/*
 * Describes the advanced search of service bills as rows in three groups: settlement date, entry
 * date and other conditions. The rows work on one condition record, and some show a name while
 * they send an ID or a code. The settlement state reaches beyond its own row, as it hides the
 * settlement dates for open bills and empties the dates that do not fit.
 */
import { blanks, put } from '@shared/helpers/records'
import { type Option, textOptions } from '@shared/ui/choosers/option'
import OtChooser from '@shared/ui/choosers/OtChooser.vue'
import { type ConditionRecord, type ConditionTable, sends } from '@shared/ui/conditions/conditions'
import { showPopup } from '@shared/ui/frame/showPopup'
import { COMPLETION, SERVICE } from '@shop/core/billTypes'
import { ENGINE_LISTS } from '@shop/ui/choosers/selectorOptions'
import { clientType, contains, equals } from '@shop/ui/conditions/rows'
import { serviceScreens } from '../routes'
import CategoriesRow from './CategoriesRow.vue'
import { adviserRow, periodRows, plateRow, settleNameRow, shopRow } from './repairConditions'

/**
 * The bill type stands for the state. The texts are compared too, in setState and in the `when` of
 * the settlement dates, so a new wording has to be made in all three places.
 */
const STATES = [
  { text: '已结算', value: String(SERVICE) },
  { text: '未结算', value: String(COMPLETION) },
]

/** Settled and open bills are found by different dates, so the dates of the other state are emptied. */
function setState(con: ConditionRecord, { text, value }: Option<string>) {
  // Choosing 未结算 empties the two ServiceSettleDate fields, choosing 已结算 the two BillDate fields.
  const idle = text === '未结算' ? 'ServiceSettleDate' : 'BillDate'
  put(con, { StateName: text, BillType: value, ...blanks(`${idle}BeginDate`, `${idle}EndDate`) })
}

export const serviceConditions: ConditionTable = {
  screen: serviceScreens.serviceInquiryCondition,
  title: '服务单高级查询',
  // Unlike firstConditions, this sets no period and no shop code.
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
        props: { clear: false },
        pick: (con) =>
          showPopup(OtChooser, {
            title: '单据状态',
            options: STATES,
            // Storing the text alone would leave BillType, which is what the query sends, at the
            // former state.
            onChoose: (state: Option<string>) => setState(con, state),
          }),
        where: sends('BillType', '='),
      }),
      settleNameRow,
      shopRow(['PersonID', 'PersonName']),
    ],
  },
}
