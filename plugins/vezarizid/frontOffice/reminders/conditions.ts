// What a reminder list is narrowed by, and the request that this gives.
import { addDay, addMonth, formatDate, getDates } from '@shared/helpers/date'
import { isBlank, put } from '@shared/helpers/records'
import type { Screen } from '@shared/screens'
import { type Operator, where } from '@shared/server/listQuery'
import {
  type Condition,
  type ConditionRecord,
  conditionsOf,
  type ConditionTable,
  sends,
} from '@shared/ui/conditions/conditions'
import OtPlateNumberKeyboard from '@shared/ui/keyboards/OtPlateNumberKeyboard.vue'
import type { PageRequest } from '@shared/ui/lists/listPagingMixin'
import { companyFields } from '@shop/bills/defaults'
import { cardScreens } from '@shop/cards/routes'
import { SERVICE } from '@shop/core/billTypes'
import { customerScreens } from '@shop/customers/routes'
import { categoryName, PART_CATEGORIES } from '@shop/parts/categories'
import { partScreens } from '@shop/parts/routes'
import { supplierScreens } from '@shop/suppliers/routes'
import { companyOrAll, contains, dateRow, equals, pickedOn, warehouse } from '@shop/ui/conditions/rows'
import ClientTypeRow, { type ClientType } from '@shop/ui/customers/ClientTypeRow.vue'
import { partnerTree } from '@shop/ui/customers/partnerTypes'
import type { ClientRow } from '@shop/ui/customers/records'
import { frontOfficeScreens } from '../routes'
import { daysOf, FOLLOW_UP, type ReminderKind, someDaysOf } from './kinds'
import type { ReminderQuery } from './records'

const partner = (
  field: string,
  label: string,
  more?: Partial<Condition>,
  screen: Screen<object, { item: ClientRow }> = customerScreens.clientQuery,
) =>
  pickedOn(
    field,
    label,
    {
      screen,
      query: { paramName: 'client' },
      typable: true,
      take: ({ ClientCode, ClientName, LinkMan }) => ({ ClientCode, ClientName, ClientLinkMan: LinkMan }),
    },
    more,
  )

/** A node of a tree: its name is shown, its code is kept under `key`. */
const node = (field: string, label: string, key: string, tree: object, where: Condition['where']) =>
  equals(field, label, {
    control: ClientTypeRow,
    props: (con) => ({
      tree,
      onChoose: (chosen: ClientType) => put(con, { [key]: chosen.id, [field]: categoryName(chosen) }),
    }),
    where,
  })

const partnerType = (label: string, kind: '客户' | '供货商', operator: Operator) =>
  node(
    'ClientType',
    label,
    'ClientTypeInnerCode',
    partnerTree(kind),
    sends('ClientTypeInnerCode', operator, 'string', 'TypeInnerCode'),
  )

const above = (field: string) =>
  contains(field, '欠款大于', { placeholder: '请输入金额', control: 'number', where: sends(field, '>') })

const wholeCode = { where: sends('ClientCode', '=') }

const ROWS = {
  customer: partner('ClientName', '客户名称'),
  code: partner('ClientCode', '客户编码', wholeCode),
  partOfCode: partner('ClientCode', '客户编码'),
  contact: contains('ClientLinkMan', '联系人'),
  plate: contains('CarCode', '车牌号', { control: OtPlateNumberKeyboard }),
  checkItem: contains('ExamName', '体检项目'),
  card: contains('CardCode', '会员卡号', { where: sends('CardCode', '%_%', 'string', 'ComCon') }),
  cardType: pickedOn(
    'CardTypeName',
    '卡类型',
    {
      screen: cardScreens.cardTypePicker,
      query: { extra: '', paramName: 'cardType' },
      take: ({ ID, CardTypeName }) => ({ CardTypeID: ID, CardTypeName }),
    },
    { where: sends('CardTypeID', '='), onChange: (con) => (con.CardTypeID = '') },
  ),

  partCode: contains('PartCode', '商品编码'),
  part: pickedOn('PartName', '商品名称', {
    screen: partScreens.partSelector,
    query: { ClientId: '', BillType: String(SERVICE), paramName: 'meal_select_part', cardInfo: {} },
    typable: true,
    take([first]) {
      if (!first) return
      const { PartName, PartCode, PartTypeName: PartType, PartTypeInnerCode, PartBrand: Brand, CarType } = first
      return { PartName, PartCode, PartType, PartTypeInnerCode, Brand, CarType }
    },
  }),
  carModel: pickedOn('CarType', '车型', {
    screen: customerScreens.carTypeSelector,
    typable: true,
    read: ({ CarType }) => CarType.CarType,
    take: (CarType) => ({ CarType }),
  }),
  warehouse: warehouse(),
  brand: contains('Brand', '品牌'),
  supplier: pickedOn(
    'ClientName',
    '供应商',
    {
      screen: supplierScreens.supplierSelector,
      query: { paramName: 'supplier' },
      take: ({ ClientID, ClientName }) => ({ ClientID, ClientName }),
    },
    { where: sends('ClientID', '='), onChange: (con) => (con.ClientID = '') },
  ),
  category: node('PartType', '商品类别', 'PartTypeInnerCode', PART_CATEGORIES, sends('PartTypeInnerCode', '_%')),
  amount: contains('Amount', '参考数量', { control: 'number', where: undefined }),

  deadline: contains('DeadLine', '规定还款天数', {
    control: 'digit',
    where: ({ DeadLine }) => [where('DeadLine', '=', Number(DeadLine), 'int')],
  }),
  debtor: partner('ClientCode', '客户编码', wholeCode),
  creditor: partner('ClientCode', '供应商编码', wholeCode, supplierScreens.supplierSelector),
  receivable: above('RecvAccLeftMoney'),
  payable: above('PayAccLeftMoney'),
  customerType: partnerType('客户类别', '客户', '_%'),
  supplierType: partnerType('供应商类别', '供货商', '%_%'),
}

export type ConditionName = keyof typeof ROWS

function dateRows({ window }: ReminderKind) {
  const begin = dateRow('BeginTime', '开始日期', (day) => where(window?.field ?? 'EndDate', '>=', day, 'date'))
  if (!window) return [begin]
  const operator = window.dayLonger ? '<=' : '<'
  return [
    begin,
    dateRow('EndTime', '结束日期', (day) => where(window.field, operator, formatDate(addDay(day, 1)), 'date')),
  ]
}

export const freshConditions = (kind: ReminderKind): ConditionRecord => ({
  BeginTime: formatDate(),
  EndTime: formatDate(addDay(addMonth(new Date(), 1), -1)),
  ...companyFields(),
  DeadLine: String(someDaysOf(kind)),
})

function rowsOf(kind: ReminderKind): ConditionTable['rows'] {
  const own = kind.conditions.map((name) => ROWS[name])
  if (kind.about === 'stock') return own
  const others = [companyOrAll(), ...own]
  return kind.window ? { [kind.window.title]: dateRows(kind), 查询条件: others } : [...dateRows(kind), ...others]
}

export const conditionTable = (kind: ReminderKind): ConditionTable => ({
  screen: frontOfficeScreens.warnQuery,
  title: kind.window ? '其他条件' : '',
  rows: rowsOf(kind),
  reset: () => freshConditions(kind),
  objection: ({ DeadLine }) => kind.about === 'debt' && isBlank(DeadLine) && '规定还款天数不能为空',
})

/** Looks ahead as many days as the shop has set. */
export function lookAhead(kind: ReminderKind, con: ConditionRecord): ConditionRecord {
  const days = kind.type === FOLLOW_UP ? someDaysOf(kind) : daysOf(kind)
  return { ...con, EndTime: getDates(days), DeadLine: String(days) }
}

export function listQuery(
  kind: ReminderKind,
  con: ConditionRecord,
  page: PageRequest,
  FirstTime: 0 | 1,
): ReminderQuery {
  const param = conditionsOf(conditionTable(kind), con)
  if (kind.warntype !== undefined) param.push(where('warntype', '=', kind.warntype, 'int'))
  const paging = kind.paged
    ? { pageSize: page.pageCount, pageIndex: page.pageNo, pageNumber: page.pageNo }
    : { pageSize: -1, pageIndex: 1 }
  const below = isBlank(con.Amount) ? {} : { flag: 2 as const, amount: con.Amount }
  return { ...paging, ...kind.query, ...below, param, FirstTime }
}
