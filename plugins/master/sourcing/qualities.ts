/** The labels, which are what travels, each with the field that holds its unit price. */
export const QUALITIES = {
  原厂: 'ybMoney',
  配套: 'ptMoney',
  品牌: 'ppMoney',
  下线: 'xxMoney',
  副厂: 'fcMoney',
  拆车: 'ccMoney',
  翻新: 'fxMoney',
  其它: 'qtMoney',
} as const

export type Quality = keyof typeof QUALITIES
export type Prices = Partial<Record<(typeof QUALITIES)[Quality], number | string | null>>

export const ASKING_ORDER = Object.keys(QUALITIES) as Quality[]
const SHOWING_ORDER: Quality[] = ['原厂', '品牌', '拆车', '配套', '下线', '副厂', '翻新', '其它']

/** The wished qualities, the preferred one first. */
export const wishedIn = (joined?: string | null) => joined?.split('|').filter(Boolean) ?? []

/** 0 when the quality is not offered. */
export const priceIn = (prices: Prices, quality: Quality) => Math.max(0, Number(prices[QUALITIES[quality]]) || 0)

export const offersOf = (prices: Prices, order = SHOWING_ORDER) =>
  order.map((quality) => ({ quality, money: priceIn(prices, quality) })).filter(({ money }) => money)
