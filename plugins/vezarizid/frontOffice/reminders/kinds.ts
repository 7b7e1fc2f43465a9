// The kinds of reminder. This one table drives the overview, the lists, their query and the handling.
import { words } from '@shared/helpers/words'
import type { Page } from '@shared/server/listQuery'
import { shopOption } from '@shared/session/options'
import { warnApi } from '../warnApi'
import type { ConditionName } from './conditions'
import type { ReminderQuery, ReminderRow, ReminderText } from './records'

/** A row of a card: its label and its field. */
export type Line = [label: string, field: keyof ReminderRow]

/** How a kind is handled, and what its customer is told. */
export interface Handling {
  warnType: number
  due: ReminderText
  /** The field of a row that names what exactly is due. */
  relation?: ReminderText
  sms: string
  tid: number
  /** The filled keys of the WeChat notice. */
  notice(row: ReminderRow, due: string, shop: string): Record<string, string | undefined>
}

export interface ReminderKind {
  type: number
  /** The name that the server's counts use. */
  name: string
  /** The title of the list, if it is not `name`. */
  title?: string
  right: number
  /** The kind's bit in the request of the overview. */
  bit?: number
  about: 'car' | 'customer' | 'stock' | 'debt'
  load(query: ReminderQuery, loading?: boolean): Promise<Page<ReminderRow> | ReminderRow[]>
  paged?: boolean
  /** These fields go into every request. */
  query: Partial<ReminderQuery>
  warntype?: 0 | 1
  /** The column of the period, and its caption. With `dayLonger` the period ends a day later. */
  window?: { field: string; title: string; dayLonger?: boolean }
  /** The shop option with the days to look ahead, or for a debt, the days allowed for the payment. */
  option?: number
  days?: number
  /** Further conditions, in the order in which they are sent. Dates and company come by themselves. */
  conditions: ConditionName[]
  lines: Line[]
  handling?: Handling
}

export const FOLLOW_UP = 99
export const KEY_ITEMS = 15
export const MEMBER_CARDS = 5
export const CHECK_ITEMS = 6
const USUAL_DAYS = 30

const plate: Line = ['车牌号', 'CarCode']
const phone: Line = ['电话', 'ClientMobile']
export const address: Line = ['地址', 'ClientAddr']
const goods: Line[] = [['包装规格', 'PackingSpec'], ['特殊属性', 'AttrVal'], ['车型', 'CarType']] // prettier-ignore
const debt = (total: Line[1]): Line[] => [['欠款总额', total], ['超期金额', 'RemainMoney'], phone, ['公司名称', 'EntName']] // prettier-ignore

const OF_CAR: ConditionName[] = ['customer', 'code', 'plate']
const OF_CONTACT: ConditionName[] = ['customer', 'code', 'contact']

const carNotice = (first: string, row: ReminderRow, due: string) => ({
  first,
  keyword1: row.ClientName,
  keyword2: row.CarCode,
  keyword3: row.Type ?? '',
  keyword4: due,
})
const itemNotice = (first: string) => (row: ReminderRow, due: string) => ({
  ...carNotice(first, row, due),
  keyword2: words`${row.CarCode}(项目:${row.ItemName})`,
})

const ITEM_MAINTENANCE = {
  right: 3029,
  about: 'car',
  query: { orderby: 'ItemWarnDate desc', pageNumber: 0 },
  window: { field: 'ItemWarnDate', title: '提醒日期' },
  option: 400039,
  conditions: ['customer', 'partOfCode', 'plate'],
} satisfies Partial<ReminderKind>

/** In the order in which the overview shows them. */
// prettier-ignore
export const KINDS: ReminderKind[] = [
  {
    ...ITEM_MAINTENANCE, type: KEY_ITEMS, name: '关键项目保养到期', bit: 14, load: warnApi.getKeyItemExpire,
    lines: [plate, ['项目名称', 'ItemName'], ['下次保养时间', 'LastMaintainTime'], ['下次保养里程', 'NextMaintainKM'], phone],
    handling: {
      warnType: 10, due: 'LastMaintainTime', relation: 'RelationID', sms: 'keyxiangmubaoyang', tid: 12,
      notice: itemNotice('关键项目保养到期提醒'),
    },
  },
  {
    ...ITEM_MAINTENANCE, type: 14, name: '项目保养提醒', bit: 13, load: warnApi.getItemExpire,
    lines: [['项目名称', 'ItemName'], ['提醒日期', 'ItemWarnDate'], phone, ['服务单号', 'BillNo'], address],
    handling: {
      warnType: 9, due: 'ItemWarnDate', relation: 'ID', sms: 'xiangmubaoyang', tid: 12,
      notice: itemNotice('项目保养到期提醒'),
    },
  },
  {
    type: 1, name: '保养提醒', title: '车辆保养提醒', right: 3030, bit: 1, about: 'car',
    load: warnApi.getMaintainList, warntype: 0, query: { orderby: ' NextMaintainDate desc', pageNumber: 0 },
    window: { field: 'NextMaintainDate', title: '下次保养日期' }, option: 400040, conditions: OF_CAR,
    lines: [plate, ['下次保养日期', 'NextMaintainDate'], phone, address],
    handling: {
      warnType: 0, due: 'NextMaintainDate', sms: 'baoyang', tid: 12,
      notice: (row, due) => carNotice('车辆保养到期提醒', row, due),
    },
  },
  {
    type: 2, name: '年检提醒', right: 3031, bit: 2, about: 'car',
    load: warnApi.getMaintainList, warntype: 1, query: { orderby: 'CheckDate  desc', pageNumber: 0 },
    window: { field: 'CheckDate', title: '年检到期日期' }, option: 400041, conditions: OF_CAR,
    lines: [plate, ['年检日期', 'CheckDate'], phone, address],
    handling: {
      warnType: 1, due: 'CheckDate', sms: 'nianjian', tid: 13,
      notice: (row, due) => ({ first: '尊敬的车主您好，您的车辆年检即将到期', keyword1: row.CarCode, keyword2: due }),
    },
  },
  {
    type: 3, name: '保险到期', right: 3032, bit: 3, about: 'car',
    load: warnApi.getInsuranceList, paged: true, query: {},
    window: { field: 'InsuranceEnd', title: '保险到期日期' }, option: 400042, conditions: OF_CAR,
    lines: [plate, ['保险类型', 'InsuranceType'], ['保险结束日期', 'InsuranceEnd'], phone, address],
    handling: {
      warnType: 2, due: 'InsuranceEnd', sms: 'baoxian', tid: 9,
      notice: (row, due) => ({ ...carNotice('车辆保险到期提醒', row, due), keyword3: '' }),
    },
  },
  {
    type: 4, name: '生日提醒', right: 3033, bit: 4, about: 'customer',
    load: warnApi.getBirthdayList, query: { orderby: 'Birthday  desc', pageNumber: 0, flag: 2 },
    window: { field: 'BirthDay', title: '客户生日', dayLonger: true }, option: 400043, days: 2, conditions: OF_CONTACT,
    lines: [['出生日期', 'Birthday'], phone, address],
    handling: {
      warnType: 3, due: 'EndDate', sms: 'shengri', tid: 10,
      notice: (_row, due, shop) => ({
        first: '尊敬的车主您好，祝您生日快乐', keynote1: shop, keynote2: due, remark: `${due}是您的生日，恭祝您生日快乐!`,
      }),
    },
  },
  {
    type: MEMBER_CARDS, name: '会员到期', title: '会员卡到期', right: 3034, bit: 5, about: 'customer',
    load: warnApi.getVIPExpireList, query: { orderby: 'EndDate desc', pageNumber: 0 },
    window: { field: 'EndDate', title: '到期日期' }, option: 400044, conditions: ['customer', 'code', 'card', 'cardType'],
    lines: [['到期日期', 'EndDate'], phone, ['会员卡号', 'CardCode']],
    handling: {
      warnType: 4, due: 'EndDate', sms: 'huiyuan', tid: 10,
      notice: (_row, due, shop) => ({
        first: '尊敬的车主您好，您所购买的服务有新的提醒', keynote1: shop, keynote2: due, remark: `您的会员将于${due}到期，请提前悉知!`,
      }),
    },
  },
  {
    type: CHECK_ITEMS, name: '体检项目到期', right: 3036, bit: 7, about: 'car',
    load: warnApi.getCheckItemList, query: { orderby: 'WarnDate desc', pageNumber: 0 },
    window: { field: 'WarnDate', title: '下次体检日期' }, option: 400040, conditions: [...OF_CAR, 'checkItem'],
    lines: [plate, ['体检项目', 'ExamName'], ['下次体检日期', 'WarnDate'], phone, address],
    handling: {
      warnType: 6, due: 'WarnDate', sms: 'tijianxiangmu', tid: 12,
      notice: (row, due, shop) => ({
        ...carNotice('体检项目到期提醒', row, due), remark: words`车辆体检项目：${row.ExamName},${shop}`,
      }),
    },
  },
  {
    type: 7, name: '库存缺货', right: 3020, bit: 8, about: 'stock',
    load: warnApi.getPartShortList, paged: true,
    query: { orderby: 'StorageAmount desc,PartID desc', flag: 1, pageNumber: undefined },
    conditions: ['partCode', 'carModel', 'warehouse', 'part', 'brand', 'supplier', 'category', 'amount'],
    lines: [
      ['规格', 'Spec'], ['仓库', 'StorageName'], ['品牌', 'Brand'], ['参考数', 'ReferAmount'], ['库存数', 'StorageAmount'],
      ['缺货数', 'OOSAmount'], ...goods,
    ],
  },
  {
    type: 8, name: '商品负库存', right: 3021, bit: 9, about: 'stock',
    load: warnApi.getStockList, paged: true, query: { orderby: '' }, conditions: ['warehouse'],
    lines: [['品牌', 'Brand'], ['规格', 'PartSpec'], ['仓库', 'StorageName'], ['库存', 'Amount'], ...goods],
  },
  {
    type: 11, name: '超期应收', right: 3022, bit: 10, about: 'debt',
    load: warnApi.getOverdueRece, paged: true, query: { orderby: 'RemainMoney  desc' }, option: 400089,
    conditions: ['deadline', 'debtor', 'receivable', 'customerType'], lines: debt('RecvAccLeftMoney'),
  },
  {
    type: 10, name: '超期应付', right: 3023, bit: 11, about: 'debt',
    load: warnApi.getOverduePay, paged: true, query: { orderby: 'RemainMoney  desc' }, option: 400090,
    conditions: ['deadline', 'creditor', 'payable', 'supplierType'], lines: debt('PayAccLeftMoney'),
  },
  {
    type: FOLLOW_UP, name: '下次业务提醒', right: 3035, about: 'customer',
    load: warnApi.getBirthdayList, query: { orderby: 'CreateDate  desc', flag: 1 },
    window: { field: 'CreateDate', title: '提醒日期' }, option: 400045, conditions: OF_CONTACT,
    lines: [['提醒日期', 'CreateDate'], phone, ['提醒内容', 'TipText']],
  },
]

export const kindOf = (type: unknown) => KINDS.find((kind) => kind.type === Number(type))

export function daysOf({ option, days = USUAL_DAYS }: ReminderKind) {
  const set = parseInt((option && shopOption(option)) || '')
  return Number.isNaN(set) ? days : set
}

/** As `daysOf`, but never 0: no reminder would fall into such a period. */
export const someDaysOf = (kind: ReminderKind) => daysOf(kind) || USUAL_DAYS

/** Every kind's reply in one form. A reply without pages holds all rows. */
export async function loadReminders(kind: ReminderKind, query: ReminderQuery, loading: boolean) {
  const reply = await kind.load(query, loading)
  const { rows, total } = Array.isArray(reply) ? { rows: reply, total: undefined } : (reply ?? {})
  const count = rows?.length ?? 0
  return { rows: rows ?? [], total: query.pageSize === -1 ? count : (total ?? count) }
}
