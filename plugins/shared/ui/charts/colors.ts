/** A canvas cannot read the style sheets, so charts ask for a variable's present value. */
export const themeColor = (variable: `--ot-${string}`) =>
  getComputedStyle(document.documentElement).getPropertyValue(variable).trim()

const SERIES_COLORS = ['#1890FF', '#13C2C2', '#FACC14', '#8B53E0', '#F0754B', '#2FB46B', '#E0569B', '#6B7A99']

/** The colour of a chart's n-th slice or series, the same in every theme. */
export const seriesColor = (index: number) => SERIES_COLORS[index] ?? `hsl(${(index * 137.5) % 360}, 45%, 70%)`
