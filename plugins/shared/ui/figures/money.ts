export type Amount = string | number | null

/** Stands for a value that is not there or not known yet. */
export const NOTHING = '--'

const DECIMAL = /^(-?\d+)(?:\.(\d*?)0*)?$/

/** Beyond any price's decimals; what lies behind is the noise of floating point. */
const withoutNoise = (amount: number) => amount.toFixed(8)

const textOf = (amount?: Amount) => (typeof amount === 'number' ? withoutNoise(amount || 0) : amount?.trim() || '0')

/** Grouped, with two decimals or as many more as it needs. A text that is no number, such as a masked price, stays. */
export function moneyText(amount?: Amount) {
  const text = textOf(amount)
  const [, whole, decimals = ''] = DECIMAL.exec(text) ?? []
  if (!whole) return text
  return `${Number(text) ? whole.replace(/\B(?=(\d{3})+$)/g, ',') : 0}.${decimals.padEnd(2, '0')}`
}

/** A quantity or a mileage, without the zeros that a server adds behind the point. */
export const plainText = (amount?: Amount) =>
  textOf(amount).replace(DECIMAL, (_text, whole, decimals) => (decimals ? `${whole}.${decimals}` : whole))

/** "￥298.00 * 1套": a unit price and how many. */
export const priceTimes = (price?: Amount, amount?: Amount, unit?: string | null) =>
  `￥${moneyText(price)} * ${plainText(amount)}${unit ?? ''}`
