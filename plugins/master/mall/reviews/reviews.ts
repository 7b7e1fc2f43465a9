/*
 * Turns raw review data into display text: a masked reviewer name, a percentage of good reviews
 * and the labelled filter choices with their counts.
 */
import type { ReviewCounts } from '../records'

export function maskedName(name?: string | null) {
  const letters = [...(name ?? '')]
  if (!letters.length) return ''
  // The first letter appears from three letters on: "Anna" gives "A**a", "Al" gives "**l".
  // Spreading the string above splits by code point, so a surrogate pair is not cut in half.
  return `${letters.length < 3 ? '' : letters[0]}**${letters.pop()}`
}

/**
 * 3 good of 4 gives "75.00%". Missing counts or a total of zero give "100%", which also avoids
 * dividing by zero.
 */
export const goodRate = (counts?: Pick<ReviewCounts, 'allNum' | 'goodNum'> | null) =>
  Number(counts?.allNum) ? `${((counts!.goodNum / counts!.allNum) * 100).toFixed(2)}%` : '100%'

const VIEWS = [
  ['晒图', 1, 'hasPicNum'],
  ['好评', 2, 'goodNum'],
  ['中评', 4, 'verageNum'],
  ['差评', 8, 'poorNum'],
] as const

/**
 * Exactly 1000 is still written out. A missing count becomes empty text, and the `trim` below then
 * removes the space left after the name.
 */
const countText = (count?: number) => (Number(count) > 1000 ? '1000+' : (count ?? ''))

export const reviewViews = (counts?: ReviewCounts | null) => [
  { text: '全部评价', value: 0 },
  ...VIEWS.map(([name, value, field]) => ({ text: `${name} ${countText(counts?.[field])}`.trim(), value })),
]
