export interface Share {
  name: string
  amount: number
  color: string
  /** Stands in the place of its amount. */
  text?: string
}

/** As many as there are colours. */
const MOST_SLICES = 8

/** More shares than can be told apart become the largest and one for the rest, which holds them as its parts. */
export function slicesOf(shares: Share[], colorOf: (place: number) => string): (Share & { parts?: Share[] })[] {
  if (shares.length <= MOST_SLICES) return shares
  const bySize = [...shares].sort((a, b) => b.amount - a.amount)
  const parts = bySize.splice(MOST_SLICES - 1)
  const amount = parts.reduce((sum, part) => sum + part.amount, 0)
  return [...bySize, { name: '其他', amount, color: '', parts }].map((slice, place) => ({
    ...slice,
    color: colorOf(place),
  }))
}
