/*
 * Defines the amount fields of income and expense sheets, in groups, and keeps the sums right as
 * amounts are typed. The groups are the one source for labels, field names and totals, so a row
 * added to a group with a total is summed as well. Both tidy functions change the sheet in place.
 */
import { forceToNumber } from '@shared/helpers/numbers'
import { sumOf, twoDecimals } from '../core/formats'
import type { MoneySheet } from './records'

export interface AmountGroup {
  title: string
  /** The field that holds the group's sum. A group without one counts in no total. */
  total?: string
  /** Labels by field. */
  rows: Record<string, string>
}

/**
 * The keys are field names on income sheets and, for material costs, on expense sheets too. A
 * segment added here appears in both.
 */
export const SEGMENTS = {
  BaoYang: '保养',
  WeiXiu: '维修',
  BanPen: '钣喷',
  LunTai: '轮胎',
  XiChe: '洗车',
  MeiRong: '美容',
  ZhuangShi: '装饰',
  QiTa: '其他',
}

const bySegment = (noun: string) =>
  Object.fromEntries(Object.entries(SEGMENTS).map(([field, name]) => [field, name + noun]))

export const INCOME_GROUPS: AmountGroup[] = [
  { title: '分项收入', total: 'IncomeMoney', rows: bySegment('收入') },
  { title: '预收款', rows: { YuShou: '预收款', YuShouYuE: '预收款余额' } },
]

// prettier-ignore
export const EXPENSE_GROUPS: AmountGroup[] = [
  { title: '材料成本', total: 'CaiLiaoTotal', rows: { ...bySegment('材料费'), CaiLiaoyunFei: '材料运费' } },
  { title: '销售费用', total: 'XiaoShouTotal', rows: {
    ShuiDian: '水电费', CheJian: '车间费用', YouLiao: '油料费', XiuLi: '修理费', GongJu: '工具费',
    ZheJiu: '折旧费', ZhaoDai: '招待费', ChaiLv: '差旅费', PeiXun: '培训费', LiXi: '利息',
  } },
  { title: '佣金', total: 'YongJinTotal', rows: { XiaoShou: '销售佣金', FanFei: '返费' } },
  { title: '办公费用', total: 'BanGongTotal', rows: {
    Bangong: '办公费', TongXun: '通讯费', GongBen: '工本费', GuangGao: '广告费', BanGongQiTa: '其他办公费',
  } },
  { title: '人工费用', total: 'RenGongTotal', rows: { GongZi: '工资', JiXiao: '绩效', FuLi: '福利' } },
  { title: '租赁费用', total: 'FangZuTotal', rows: { ZuLin: '租赁费', FengXian: '风险金', ShuiJin: '税金' } },
  { title: '结存', rows: { KuCun: '库存', XianJin: '现金', YingShou: '应收', YingFu: '应付' } },
]

/**
 * A group without `total` gives an empty list, which `flatMap` drops.
 */
const totalsOf = (groups: AmountGroup[]) => groups.flatMap(({ total }) => total ?? [])
/**
 * Every field that holds an amount, sums included.
 */
export const amountFields = (groups: AmountGroup[]) =>
  groups.flatMap(({ total, rows }) => [...(total ? [total] : []), ...Object.keys(rows)])

/**
 * Rounds to two decimals and gives a number. A field that the sheet lacks adds nothing.
 */
const sum = (sheet: MoneySheet, fields: string[]) => forceToNumber(sumOf(fields.map((field) => sheet[field])), 2)

/** What leaving an amount does. An income is never negative. */
export function tidyIncome(sheet: MoneySheet, field: string) {
  // A negative amount becomes the number 0, any other a text with two decimals, so "0.104" is kept
  // as "0.10".
  sheet[field] = forceToNumber(sheet[field]) < 0 ? 0 : twoDecimals(sheet[field])
  // Advance payments are not segments and leave the total alone.
  if (field in SEGMENTS) sheet.IncomeMoney = sum(sheet, Object.keys(SEGMENTS))
}

/** A negative expense stays: it is money that came back. */
export function tidyExpense(sheet: MoneySheet, field: string) {
  sheet[field] = twoDecimals(sheet[field])
  const group = EXPENSE_GROUPS.find(({ rows }) => field in rows)
  // This must come before the grand total, which adds up the groups' stored totals and not their
  // rows. In the other order `ExpendMoney` would lag one change behind.
  if (group?.total) sheet[group.total] = twoDecimals(sum(sheet, Object.keys(group.rows)))
  sheet.ExpendMoney = twoDecimals(sum(sheet, totalsOf(EXPENSE_GROUPS)))
}
