export type Amount = string | number | null

const DECIMAL = /^(-?\d+)(?:\.(\d*))?$/

/** Beyond any price's decimals; what lies behind is the noise of floating point. */
const withoutNoise = (amount: number) => amount.toFixed(8).replace(/0+$/, '')

/** Grouped, with two decimals or as many more as it has. A text that is no number, such as a masked price, stays. */
export function moneyText(amount?: Amount) {
  const text = typeof amount === 'number' ? withoutNoise(amount || 0) : amount?.trim() || '0'
  const [, whole, decimals = ''] = DECIMAL.exec(text) ?? []
  if (!whole) return text
  return `${Number(text) ? whole.replace(/\B(?=(\d{3})+$)/g, ',') : 0}.${decimals.padEnd(2, '0')}`
}
