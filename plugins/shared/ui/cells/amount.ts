export type Amount = string | number | null

/** A card shows no figure for nothing, and none for zero. */
export const hasAmount = (total?: Amount) => !!total && Number(total) !== 0

/** A text that is no number, such as a masked price, stays as it is. */
export function twoDecimals(total?: Amount) {
  const value = Number(total)
  return Number.isNaN(value) ? String(total) : (Math.round(value * 100) / 100).toFixed(2)
}
