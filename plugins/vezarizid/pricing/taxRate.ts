import { itemTaxTate } from './itemMoney'
import { partTaxTate } from './partMoney'
import type { Item, Part } from './records'
import { figure } from './rounding'

/** What is charged stays. */
export function setTaxRate(taxRate: number, parts: Part[], items: Item[]) {
  for (const line of [...parts, ...items]) line.TaxRate = taxRate
  parts.forEach(partTaxTate)
  items.forEach(itemTaxTate)
}

interface Bill {
  master: object
  Part?: Part[]
  details?: Part[]
  Item?: Item[]
  items?: Item[]
}

/** For lines that were added before the rate was known. */
export function taxNewLines(taxRate: number, { Part = [], details = [], Item = [], items = [] }: Bill) {
  const isUntaxed = ({ TaxRate }: Part | Item) => !figure(TaxRate)
  setTaxRate(taxRate, [...Part, ...details].filter(isUntaxed), [...Item, ...items].filter(isUntaxed))
}
