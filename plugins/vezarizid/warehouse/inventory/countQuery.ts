// Which parts of which warehouse are to be counted: one table draws the form and builds the request.
import { getDates } from '@shared/helpers/date'
import { isOn, put } from '@shared/helpers/records'
import { type Operator, where } from '@shared/server/listQuery'
import type { Option } from '@shared/ui/choosers/option'
import { type Condition, type ConditionRecord, sends } from '@shared/ui/conditions/conditions'
import { typed } from '@shared/ui/form/fields'
import { defaultStorage, storageFields } from '@shop/bills/defaults'
import { customerScreens } from '@shop/customers/routes'
import CategoryRow from '@shop/parts/blocks/CategoryRow.vue'
import { categoryName, PART_CATEGORIES } from '@shop/parts/categories'
import type { Category } from '@shop/parts/records'
import { contains, dateRow, equals, pickedOn, warehouse } from '@shop/ui/conditions/rows'

/**
 * The days and operators are filled in although their switches are not, so a switch that is turned
 * on shows usable values at once.
 */
export function firstQuery(): ConditionRecord {
  const [today, yesterday] = [getDates(), getDates(-1)]
  return {
    ...(storageFields(defaultStorage()) ?? storageFields()),
    CheckDate1: today,
    CheckDate2: today,
    InOutDate1: today,
    InOutDate2: today,
    ChangeDate1: yesterday,
    ChangeDate2: yesterday,
    storageAmount1Operator: '>=',
    storageAmount2Operator: '<=',
    storageMoney1Operator: '>=',
    storageMoney2Operator: '<=',
  }
}

/** A switch, and the two days that it asks for while it is on. */
function during(flag: string, label: string, dates: string): Condition[] {
  // The two names must match those in `firstQuery`: 'CheckDate' gives `CheckDate1` and
  // `CheckDate2`.
  const [from, to] = [`${dates}1`, `${dates}2`]
  const when = (con: ConditionRecord) => isOn(con[flag])
  // The end is stretched to the last second of its day. Without that, a range whose two days are
  // the same would cover only midnight.
  const sent = (con: ConditionRecord) => [
    where(flag, '=', '1'),
    where(from, '>=', con[from] ?? '', 'date'),
    where(to, '<=', `${con[to]} 23:59:59`, 'date'),
  ]
  // The switch's row sends all three conditions together. Turned off it sends none of them, though
  // the days stay in the record.
  return [
    { field: flag, label, control: 'switch', where: (con) => (when(con) ? sent(con) : []) },
    { ...dateRow(from, '开始日期'), when },
    { ...dateRow(to, '结束日期'), when },
  ]
}

const OPERATORS: Option<Operator>[] = [
  ...(['>=', '<=', '>', '<', '='] as const).map((sign) => ({ value: sign, text: sign })),
  { value: '<>', text: '≠' },
]

/** The same with a comparison. */
function bound(field: string, label: string, column: string): Condition[] {
  // 'storageAmount1' gives `storageAmount1Flag` and `storageAmount1Operator`; the latter has its
  // first value from `firstQuery`.
  const [flag, operator] = [`${field}Flag`, `${field}Operator`]
  const when = (con: ConditionRecord) => isOn(con[flag])
  // The column is given apart from the field, so two rows can bound the same column:
  // `storageAmount1` with '>=' 5 and `storageAmount2` with '<=' 20 together ask for an `Amount`
  // from 5 to 20.
  const sent = (con: ConditionRecord) => where(column, con[operator] as Operator, con[field] ?? '')
  return [
    { field: flag, label, control: 'switch', where: (con) => (when(con) ? [sent(con)] : []) },
    { field: operator, label: '条件', options: OPERATORS, when },
    typed(field, '数值', { control: 'number', props: { signed: true }, when }),
  ]
}

/**
 * The values are matched by hand in the `limit` row below, so a change here must be made there
 * too.
 */
const LIMITS = [
  { value: '1', text: '低于库存下限' },
  { value: '2', text: '高于库存上限' },
]

/**
 * The rows by the heading of their group. `locations` is handed on as a function, so the options
 * need not be known when the table is built.
 */
export const queryRows = (locations: () => Option[]): Record<string, Condition[]> => ({
  '': [
    warehouse('盘点仓库', {
      props: (con) => ({ clear: false, onChoose: (chosen: object) => put(con, chosen) }),
      // Without a chosen warehouse an empty id is sent, not left out.
      where: ({ StorageID = '' }) => [where('StorageID', '=', StorageID), where('B.Disabled', '=', 0)],
    }),
  ],
  期间: [
    ...during('PartNoCheck', '期间未盘点', 'CheckDate'),
    ...during('InventoryNoChange', '期间无出入库', 'InOutDate'),
    ...during('InventoryChange', '期间有变动', 'ChangeDate'),
  ],
  商品: [
    contains('PartName', '商品名称'),
    contains('PartCode', '商品编码'),
    contains('Brand', '品牌'),
    pickedOn('CommonCarType', '车型', {
      screen: customerScreens.carTypeSelector,
      // The screen answers with an object under `CarType` that holds the text under the same name
      // once more. If either is missing, the result is undefined.
      read: ({ CarType }) => (CarType as { CarType?: string } | undefined)?.CarType,
      take: (CommonCarType) => ({ CommonCarType }),
    }),
    equals('PartTypeName', '商品类别', {
      control: CategoryRow,
      props: (con) => ({
        tree: PART_CATEGORIES,
        // The name is what the row shows and the code is what the query sends, so both are set
        // together. Otherwise the query could ask for another category than the one on the screen.
        onChoose: (node: Category) => put(con, { PartTypeInnerCode: node.id, PartTypeName: categoryName(node) }),
      }),
      where: sends('PartTypeInnerCode', '_%'),
    }),
    equals('locationBigin', '起始货位', {
      options: locations,
      where: sends('locationBigin', '>=', 'string', 'Location'),
    }),
    equals('locationEnd', '结束货位', { options: locations, where: sends('locationEnd', '<=', 'string', 'Location') }),
  ],
  库存: [
    ...bound('storageAmount1', '库存数量', 'Amount'),
    ...bound('storageAmount2', '且数量', 'Amount'),
    ...bound('storageMoney1', '库存金额', 'CostMoney'),
    ...bound('storageMoney2', '且金额', 'CostMoney'),
    equals('limit', '库存上下限', {
      options: LIMITS,
      // Both columns are given a value in each case: '1' sends Low 1 and High 0, '2' sends Low 0
      // and High 1, and no choice gives 0 for both.
      where: ({ limit }) => [
        where('Low', '=', limit === '1' ? '1' : '0'),
        where('High', '=', limit === '2' ? '1' : '0'),
      ],
    }),
  ],
})
