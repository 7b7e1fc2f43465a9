// What the lists of service bills and of their adjustments are narrowed by.
import { addDay, formatDate, getDates } from '@shared/helpers/date'
import { where } from '@shared/server/listQuery'
import { stored } from '@shared/session/stored'
import type { Condition, ConditionRecord } from '@shared/ui/conditions/conditions'
import OtPlateNumberKeyboard from '@shared/ui/keyboards/OtPlateNumberKeyboard.vue'
import OtSettleTypeSelector from '@shop/ui/choosers/OtSettleTypeSelector.vue'
import { companyOrAll, contains, dateRow, equals, pickedOn } from '@shop/ui/conditions/rows'
import { pickerScreens } from '@shop/ui/pickers/routes'

/**
 * A function, so that the period is worked out at each call and does not go stale while the app
 * stays open.
 */
export const lastYear = () => ({ ServiceSettleDateBeginDate: getDates(-365), ServiceSettleDateEndDate: formatDate() })

export interface InquiryQuery {
  carCode: string
  ClientCode: string
  /** Replaces all other conditions. */
  MoreQuery: ConditionRecord
}

/**
 * Later spreads win: `more` can replace the period, the user's own shop, the car or the client.
 */
export function firstConditions({ carCode, ClientCode, MoreQuery }: Partial<InquiryQuery>, more?: ConditionRecord) {
  // An empty object counts as no query and falls through to the defaults.
  if (MoreQuery && Object.keys(MoreQuery).length) return { ...MoreQuery }
  const { EntInnerCode, EntName } = stored.loginUserinfo.get() ?? {}
  return { ...lastYear(), EntInnerCode, EntName, CarCode: carCode, ClientCode, ...more } as ConditionRecord
}

/**
 * The end day counts in full: an end on the 31st asks for moments before the 1st, where a plain
 * comparison with the 31st would stop at its midnight. `more` is laid over both rows, so one
 * `when` shows or hides the pair.
 */
export const periodRows = (field: string, more?: Partial<Condition>) =>
  [
    dateRow(`${field}BeginDate`, '开始日期', (day) => where(field, '>=', day, 'datetime')),
    dateRow(`${field}EndDate`, '结束日期', (day) => where(field, '<', formatDate(addDay(day, 1)), 'datetime')),
  ].map((row) => ({ ...row, ...more }))

export const plateRow = contains('CarCode', '车牌号', { control: OtPlateNumberKeyboard, props: { showTitle: true } })
export const settleNameRow = equals('SettleName', '结算方式', { control: OtSettleTypeSelector })
export const shopRow = (empties: Parameters<typeof companyOrAll>[0]) =>
  companyOrAll(empties, { label: '门店', placeholder: '请选择门店' })

/**
 * Picking sets the ID and the name together. An `onChange` given in `more` replaces the one here
 * that empties the ID, so it has to do that itself.
 */
export const adviserRow = (more?: Partial<Condition>) =>
  pickedOn(
    'PersonName',
    '服务顾问',
    {
      screen: pickerScreens.operatorPicker,
      query: ({ EntInnerCode }) => ({ extra: 'guwen', paramName: 'personName', EntInnerCode }),
      take: ({ EmpID, EmpName }) => ({ PersonID: EmpID, PersonName: EmpName }),
    },
    { onChange: (con) => (con.PersonID = ''), ...more },
  )
