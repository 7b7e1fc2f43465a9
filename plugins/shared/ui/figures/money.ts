import { decimalsOf, forceToNumber, Precision } from '../../helpers/numbers'
import { isBlank } from '../../helpers/records'

export type Amount = string | number | null

/** Stands for a value that is not there or not known yet. */
export const NOTHING = '--'

const DECIMAL = /^(-?\d+)(?:\.(\d*?)0*)?$/

/** Beyond any price's decimals; what lies behind is the noise of floating point. */
const withoutNoise = (amount: number) => amount.toFixed(8)

const textOf = (amount?: Amount) => (typeof amount === 'number' ? withoutNoise(amount || 0) : amount?.trim() || '0')

/**
 * With two decimals, or as many more as it needs; in a shop that counts in whole yuan, a whole amount has none. Without
 * an amount, nothing. A text that is no number, such as a masked price, stays.
 */
export function moneyText(amount?: Amount) {
  if (isBlank(amount)) return ''
  const text = textOf(amount)
  const [, whole, decimals = ''] = DECIMAL.exec(text) ?? []
  if (!whole) return text
  const figure = Number(text) ? whole : '0'
  return decimals || decimalsOf(Precision.money) ? `${figure}.${decimals.padEnd(2, '0')}` : figure
}

/** The same behind its sign. */
export function yuanText(amount?: Amount) {
  const text = moneyText(amount)
  return text && `￥${text}`
}

/** Rounded to hundredths; what is no number counts as 0. */
export const moneyFormat = (value: unknown) => moneyText(forceToNumber(value, 2))

/** A quantity or a mileage, without the zeros that a server adds behind the point. */
export const plainText = (amount?: Amount) =>
  textOf(amount).replace(DECIMAL, (_text, whole, decimals) => (decimals ? `${whole}.${decimals}` : whole))

/** "￥298.00 * 1套": a unit price and how many. */
export const priceTimes = (price?: Amount, amount?: Amount, unit?: string | null) =>
  `${yuanText(price)} * ${plainText(amount)}${unit ?? ''}`
