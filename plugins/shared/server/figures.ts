const NAMES = 'Amount|Money|Price|Sum|Fee|Rate|Agio|Discount|Cost|Gain|Multiple|ManHour|Integral|Perf'
const FIGURE = new RegExp(`(${NAMES})\\d?$|(^|_)(${NAMES.toLowerCase()}|${NAMES.toUpperCase()})$`)
const NUMBER = /^-?(0|[1-9]\d{0,14})(\.\d+)?$/

/** For `JSON.parse`. Servers send one figure now as a number, now as a text, which no sum and no comparison survives. */
export const readFigure = (field: string, value: unknown) =>
  typeof value === 'string' && FIGURE.test(field) && NUMBER.test(value) ? Number(value) : value
