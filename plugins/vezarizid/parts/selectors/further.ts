/*
 * Builds the extra filter fields of the part selector and turns their values into query
 * conditions. Both halves read the same SWITCHES table and the opener's MoreConditionInfo, so a
 * switch on the form and the condition it sends share one field name.
 */
import { ifSet, where } from '@shared/server/listQuery'
import type { FormField } from '@shared/ui/form/fields'
import { optionalDate } from '@shop/customers/dateRow'
import type { MoreConditionInfo } from '../pickers'

/** Each switch's field, its label, and what the opener sets to offer it. */
const SWITCHES = [
  ['flagbuyin', '向该供应商采购过', 'showFlagClientBuyIn'],
  ['flagsaleout', '该客户购买过', 'showFlagClientSaleOut'],
  ['FlagSale', '向该客户销售过', 'showFlagClientSale'],
  ['FlagService', '该客户使用过', 'showFlagClientUsed'],
] as const

/** The part selector's further conditions. */
export type Further = Partial<
  Record<(typeof SWITCHES)[number][0] | 'FlagHasStorage', boolean> & Record<'begin' | 'end', string>
>

export function furtherFields(offered: MoreConditionInfo): FormField<Further>[] {
  const switches = [...SWITCHES.filter(([, , flag]) => offered[flag]), ['FlagHasStorage', '仅看有库存'] as const]
  // `deal` is both the label's prefix and the test for showing the dates. If the opener sets both
  // date flags, sales win, as in `furtherConditions`; with neither, the dates are left out.
  const deal = offered.showSaleDate ? '销售' : offered.showBuyDate && '采购'
  const dates: FormField<Further>[] = [
    { field: 'begin', label: `${deal}开始日期`, ...optionalDate },
    { field: 'end', label: `${deal}结束日期`, ...optionalDate },
  ]
  return [...switches.map(([field, label]) => ({ field, label, control: 'switch' as const })), ...(deal ? dates : [])]
}

export function furtherConditions(further: Further, { showSaleDate }: MoreConditionInfo) {
  const date = showSaleDate ? 'saleoutdate' : 'buyindate'
  // The time is added only to an end date that is filled in: it keeps deals made during that last
  // day, and an empty end stays empty.
  return [
    ...SWITCHES.filter(([field]) => further[field]).map(([field]) => where(field, '=', 1, 'int')),
    ...(further.FlagHasStorage ? [where('FlagHasStorage', '>', 0)] : []),
    ...ifSet(date, '>=', further.begin, 'date'),
    ...ifSet(date, '<=', further.end && `${further.end} 23:59:59`, 'date'),
  ]
}
