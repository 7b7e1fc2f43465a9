import type { Fact } from '@shared/ui/figures/fact'
import type { ServiceHead } from '../records'

/** What a bill comes to, and who pays it. */
export const SUMS = {
  ZFItemMoneySum: '自费工时费用',
  ZFPartMoneySum: '自费材料费用',
  OtherItemMoneySum: '其他项目费用',
  ItemManageMoney: '项目管理费',
  PartManageMoney: '商品管理费',
  ManageMoney: '管理费合计',
  BillMoneySum: '自费费用合计',
  UseMCardItemPartMoney: '其中卡内消费',
  BXMoneySum: '保险费用',
  SBMoneySum: '三包费用',
} as const

/** For the panel behind a bill's total. */
export const sumFacts = (head: ServiceHead, fields: (keyof typeof SUMS)[]): Fact[] =>
  fields.map((field) => ({ label: SUMS[field], value: head[field] ?? 0, money: true }))
