// The advanced queries of the company's own stock, and of the stock that others share.
import { put } from '@shared/helpers/records'
import { ifSet, type Operator } from '@shared/server/listQuery'
import { stored } from '@shared/session/stored'
import { type Condition, type ConditionRecord, type ConditionTable, sends } from '@shared/ui/conditions/conditions'
import { customerScreens } from '@shop/customers/routes'
import { supplierScreens } from '@shop/suppliers/routes'
import { chosenCompany, compared, contains, pickedOn, warehouse } from '@shop/ui/conditions/rows'
import { pickerScreens } from '@shop/ui/pickers/routes'
import { partTypeRow } from '../conditionRows'
import { partScreens } from '../routes'
import { allWords } from '../search'
import BarCodeRow from './BarCodeRow.vue'

/** Each view's query has its own name for the table of parts. */
export const VIEWS = [
  { text: '按仓库', value: '1', alias: '' },
  { text: '按公司', value: '2', alias: 'B.' },
  { text: '按商品', value: '3', alias: 'AA.' },
] as const
export type View = (typeof VIEWS)[number]['value']

const SEARCHED = ['PartName', 'PartNameSpell', 'PartCode', 'Brand', 'Spec', 'CarType', 'OriginalCode']

/**
 * Makes a condition for each word over all the searched columns. In view '3' the columns read
 * "AA.PartName, AA.PartNameSpell, …"; the alias has to stand before every column, so it is added
 * before joining.
 */
export function stockSearch(text: string, view: View) {
  // The `!` holds because View is derived from the values in VIEWS.
  const { alias } = VIEWS.find(({ value }) => value === view)!
  return allWords(SEARCHED.map((field) => alias + field).join(', '), text)
}

const ORDERS = [
  { text: '库存数量升序', value: 'Amount asc' },
  { text: '库存数量降序', value: 'Amount desc' },
  { text: '库存金额升序', value: 'CostMoney asc' },
  { text: '库存金额降序', value: 'CostMoney desc' },
]

/**
 * `columns` says where the text is looked for: the own stock also searches CarTypeSpell, the
 * shared stock only CarType. The field can be typed into, so the match is for a part of the text.
 */
const carType = (columns: string) =>
  pickedOn(
    'CarType',
    '适用车型',
    {
      screen: customerScreens.carTypeSelector,
      typable: true,
      // The selector hands back a record whose CarType is itself a record; `read` unwraps the name
      // that `take` then stores.
      read: ({ CarType }) => CarType.CarType,
      take: (CarType) => ({ CarType }),
    },
    { placeholder: '适用车型', where: sends('CarType', '%_%', 'string', columns) },
  )

// Unlike most, these two queries may also ask all companies.
const company = pickedOn(
  'EntName',
  '公司名称',
  {
    screen: pickerScreens.companyPicker,
    read: chosenCompany,
    // The warehouses offered depend on the company, so choosing a company clears the warehouse.
    // Otherwise the query could still ask for one of the previous company.
    take: (chosen) => ({ ...chosen, StorageID: '', StorageName: '' }),
  },
  { placeholder: '请选择公司', props: {}, where: sends('EntInnerCode', '=') },
)

const category = partTypeRow('string', { placeholder: '请选择类别' })

/**
 * The form shows ClientName but the query goes by ClientID. `onChange` empties the ID, which would
 * otherwise go on filtering by the supplier chosen before.
 */
const supplier = pickedOn(
  'ClientName',
  '供应商名称',
  {
    screen: supplierScreens.supplierSelector,
    query: { paramName: 'selSupplier' },
    take: ({ ID, ClientName }) => ({ ClientID: ID, ClientName }),
  },
  { placeholder: '请选择供应商', where: sends('ClientID', '='), onChange: (con) => (con.ClientID = '') },
)

const warehouses: Condition = warehouse('仓库名称', {
  placeholder: '请选择仓库',
  // Worked out from the current record, so the list follows the chosen company. StorageID holds
  // the ids joined by commas: "3,7" ticks 3 and 7, and is sent as one text with the `()` operator.
  props: (con) => ({
    EntInnerCode: con.EntInnerCode,
    ticked: con.StorageID?.split(',') ?? [],
    // Writes the choice straight into the record, where `where` and `ticked` read it.
    onChoose: (chosen: object) => put(con, chosen),
  }),
  where: sends('StorageID', '()'),
})

/**
 * Starts with the company of the stored login, or with none if nothing is stored. The table gets
 * this as a function, so each reset reads the session afresh.
 */
export function noStockConditions(): ConditionRecord {
  const { EntInnerCode, EntName } = stored.loginMess.get() ?? {}
  return { EntInnerCode, EntName, AmountOperator: '>' }
}

/**
 * Depends on the view because only '1', by warehouse, offers the warehouse row. Brand must match
 * exactly here, while the shared query leaves it to the default of `contains`.
 */
export const stockConditions = (view: View): ConditionTable => ({
  screen: partScreens.stockQuery,
  reset: noStockConditions,
  rows: [
    contains('PartCode', '商品编码'),
    contains('PartName', '商品名称'),
    category,
    contains('Brand', '商品品牌', { where: sends('Brand', '=') }),
    contains('Spec', '商品规格'),
    contains('BarCode', '商品条码', { control: BarCodeRow }),
    compared('Amount', '库存数量', {
      // The operator comes from the record too, so the condition has to be built here; the cast
      // tells the type checker that its text is an Operator.
      where: (con) => ifSet('Amount', con.AmountOperator as Operator, con.Amount, 'int'),
    }),
    { field: 'OrderBy', label: '排序方式', placeholder: '请选择排序方式', options: ORDERS },
    carType('CarType, CarTypeSpell'),
    company,
    supplier,
    ...(view === '1' ? [warehouses] : []),
  ],
})

/**
 * A shorter table without sorting, category, bar code, supplier or warehouse. In its amount row
 * `Amount &&` guards the conversion: "5" becomes 5, but an empty text stays empty, where
 * Number('') would turn it into 0.
 */
export const sharedConditions: ConditionTable = {
  screen: partScreens.shareQuery,
  rows: [
    contains('PartCode', '商品编码'),
    contains('PartName', '商品名称'),
    contains('Brand', '商品品牌'),
    contains('Spec', '商品规格'),
    carType('CarType'),
    compared('Amount', '库存数量', {
      // This query takes a number, where others take the text.
      where: ({ Amount, AmountOperator }) =>
        ifSet('Amount', AmountOperator as Operator, Amount && Number(Amount), 'number'),
    }),
    company,
  ],
}
