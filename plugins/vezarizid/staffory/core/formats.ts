import { forceToNumber } from '@shared/helpers/numbers'
import { isOn } from '@shared/helpers/records'
import { moneyFormat } from '@shared/ui/figures/money'

export const twoDecimals = (value: unknown) => forceToNumber(value, 2).toFixed(2)
export const yuan = (value: unknown) => `${moneyFormat(value)}元`
/** A fraction as "12.34%". */
export const percent = (fraction: unknown) => `${twoDecimals(forceToNumber(fraction) * 100)}%`
export const sumOf = (values: unknown[]) => values.reduce<number>((sum, value) => sum + forceToNumber(value), 0)
export const yesOrNo = (flag: unknown) => (isOn(flag) ? '是' : '否')
/** "2026-05" of a server's date. */
export const monthOf = (date?: string | null) => date?.slice(0, 7) ?? ''

/** 客单价. There is none while the money or the quantity is 0. */
export const unitPrice = (money: unknown, quantity: unknown) =>
  forceToNumber(money) && forceToNumber(quantity)
    ? twoDecimals(forceToNumber(money) / forceToNumber(quantity))
    : undefined
