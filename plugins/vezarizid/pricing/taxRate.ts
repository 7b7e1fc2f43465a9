import { sameId } from '@shared/helpers/records'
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

const linesOf = ({ Part = [], details = [], Item = [], items = [] }: Bill) => ({
  parts: [...Part, ...details],
  items: [...Item, ...items],
})

/** For lines that were added before the rate was known. Those of the `former` state and of another bill have their own. */
export function taxNewLines(taxRate: number, bill: Bill, former: Bill = { master: {} }) {
  const { parts, items } = linesOf(former)
  const isNew = (line: Part | Item) => ![...parts, ...items].some(({ ID }) => sameId(ID, line.ID))
  const isUntaxed = (line: Part | Item) => !figure(line.TaxRate) && !figure(line.OpBillType) && isNew(line)
  const lines = linesOf(bill)
  setTaxRate(taxRate, lines.parts.filter(isUntaxed), lines.items.filter(isUntaxed))
}
