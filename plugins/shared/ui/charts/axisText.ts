const UNITS = [
  [1e8, '亿'],
  [1e4, '万'],
] as const

/** A figure on an axis, short enough to leave the width to the chart. */
export function axisText(value: number | string) {
  const [size, unit] = UNITS.find(([least]) => Math.abs(Number(value)) >= least) ?? [1, '']
  return Number((Number(value) / size).toFixed(4)) + unit
}
