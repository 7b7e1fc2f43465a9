/*
 * Builds the condition table for the wash query: the caller names bills, lines or washers and gets
 * two switched date periods plus the rows that suit that list. The rows share one conditions
 * record. Switches and pickers write their fields there, and a row's `where` turns them into query
 * clauses. Opening the query and resetting it can both draw on the same first conditions.
 */
import { formatDate, MonthFirstDate } from '@shared/helpers/date'
import { isOn } from '@shared/helpers/records'
import { where, wholeDays } from '@shared/server/listQuery'
import { type Condition, type ConditionRecord, type ConditionTable, sends } from '@shared/ui/conditions/conditions'
import OtPlateNumberKeyboard from '@shared/ui/keyboards/OtPlateNumberKeyboard.vue'
import { thisMonthHere } from '@shop/bills/lists'
import { cardScreens } from '@shop/cards/routes'
import { partScreens } from '@shop/parts/routes'
import OtCashbankSelector from '@shop/settle/OtCashbankSelector.vue'
import OtSettleTypeSelector from '@shop/ui/choosers/OtSettleTypeSelector.vue'
import { companyOrAll, contains, customer, dateRow, equals, pickedOn } from '@shop/ui/conditions/rows'
import { pickerScreens } from '@shop/ui/pickers/routes'
import { washScreens } from '../routes'

/**
 * A function rather than a constant, so that a reset on a later day gets that day's dates. The
 * settlement fields are spread last and win over fields of the same name from `thisMonthHere`.
 */
export const firstConditions = (): ConditionRecord => ({
  ...thisMonthHere(),
  SettleBeginTime: MonthFirstDate(),
  SettleEndTime: formatDate(),
  checkedSettleTime: '1',
})

/** A period that counts only while its switch is on. */
const period = (column: string, label: string, field: string, [from, to]: [string, string]): Condition[] => [
  {
    field,
    label,
    control: 'switch',
    // The switch row carries the clause for both dates. Switched off, it yields an empty list even
    // if the dates are still filled in.
    where: (con) => (isOn(con[field]) ? wholeDays(column, con[from]!, con[to]!) : []),
  },
  { ...dateRow(from, '开始日期'), when: (con) => isOn(con[field]) },
  { ...dateRow(to, '结束日期'), when: (con) => isOn(con[field]) },
]

/**
 * Without the third argument the texts are 是 and 否; `either('1', '2', ['已结清', '未结清'])` pairs '1'
 * with 已结清 and '2' with 未结清.
 */
const either = (yes: string, no: string, [yesText, noText] = ['是', '否']) => [
  { value: yes, text: yesText },
  { value: no, text: noText },
]

/**
 * The conditions field is `DetailName` for every list; only the column in the clause differs,
 * `DetailName` for bills and lines but `ItemName` for washers.
 */
const itemName = (column: string) =>
  pickedOn(
    'DetailName',
    '洗车项目',
    {
      screen: partScreens.itemSelectorRadio,
      query: { paramName: 'selectItem' },
      take: ({ ItemName }) => ({ DetailName: ItemName }),
    },
    { where: sends('DetailName', '%_%', 'string', column) },
  )

const billAndCar = [
  contains('BillNo', '单据编号'),
  contains('CarCode', '车牌号', { control: OtPlateNumberKeyboard, props: { showTitle: true } }),
]

/**
 * Shared by bills and lines. Washers take only `billAndCar` from it, so a row added here does not
 * reach their tab.
 */
const ofHead = [
  companyOrAll(['CashBankCode']),
  ...billAndCar,
  itemName('DetailName'),
  contains('ClientMobile', '客户手机', { control: 'tel' }),
  customer('ClientName', '客户名称'),
  equals('SettleName', '结算方式', { control: OtSettleTypeSelector }),
  equals('CashBankCode', '结算账户', { control: OtCashbankSelector, props: ({ EntInnerCode }) => ({ EntInnerCode }) }),
  equals('FlagUnSettle', '是否反结算', { options: either('1', '0') }),
  contains('Remark1', '备注一'),
  contains('Remark2', '备注二'),
  pickedOn(
    'MCardTypeName',
    '会员卡类型',
    {
      screen: cardScreens.cardTypePicker,
      query: { extra: '', paramName: 'cardType' },
      // The row shows the name but its clause sends the ID, so both are stored. A change of the
      // row empties the ID, or the earlier pick would go on filtering.
      take: ({ ID, CardTypeName }) => ({ MCardTypeID: ID, MCardTypeName: CardTypeName }),
    },
    { where: sends('MCardTypeID', '='), onChange: (con) => (con.MCardTypeID = '') },
  ),
]

const PAID_BY_SCAN = 2

/**
 * Built once when the module loads, so tables for the same list share these row objects. Its keys
 * are also the values that `washConditions` accepts.
 */
const ROWS = {
  bills: [
    ...ofHead,
    contains('BillRemark', '单据备注'),
    equals('moneyclean', '结清状态', {
      options: either('1', '2', ['已结清', '未结清']),
      where: sends('moneyclean', '=', 'int'),
    }),
    equals('TradeStatus', '是否扫码收款', {
      options: either('=', '<>'),
      // The option's value is the comparison itself: 是 asks for `TradeStatus` = 2, 否 for
      // `TradeStatus` <> 2, and no choice adds no clause.
      where: ({ TradeStatus }) => (TradeStatus ? [where('TradeStatus', TradeStatus as '=' | '<>', PAID_BY_SCAN)] : []),
    }),
  ],
  lines: [...ofHead, equals('FlagSend', '是否赠送', { options: either('1', '0') })],
  washers: [
    ...billAndCar,
    itemName('ItemName'),
    pickedOn('EmpName', '洗车人员', {
      screen: pickerScreens.teamWorkerPicker,
      query: { paramName: 'selperson', isRadio: true, hideNum: true },
      // The picker hands back an array even for a single choice. An empty one gives undefined
      // instead of failing on `EmpName`.
      take: ([worker]) => worker && { EmpName: worker.EmpName },
    }),
  ],
}

/** A tab asks, and sends, only what its rows can be narrowed by. */
export const washConditions = (listed: keyof typeof ROWS): ConditionTable => ({
  screen: washScreens.washCondition,
  rows: {
    单据日期: period('BillDate', '按单据日期', 'checkedBillTime', ['BeginTime', 'EndTime']),
    结算日期: period('BillSettleTime', '按结算日期', 'checkedSettleTime', ['SettleBeginTime', 'SettleEndTime']),
    其他条件: ROWS[listed],
  },
  reset: firstConditions,
})
