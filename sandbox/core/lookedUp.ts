// Colleagues sell, pay and correct all the time, so no two loads of an open bill are quite the same.
import type { Fields } from './http'

const SALE_RETURN = 10203

/** Stocks, costs and balances that a server joins to the bill at each load. */
const JOINED = /^(StorageAmount|CostMoneySum|Gain|[MS]CardMoney|\w*LeftMoney)$/
/** Only for goods: people enter the cost of labour, of fees and of what a customer brings back. */
const COST_OF_STOCK = /^Cost(Price|Money)$/
const SPELLED = /^(Client|Part)NameSpell$/

let loads = 0

/** Changes only the last digit, so it does no harm when a phone sends it back. */
function nextLook(field: string, value: unknown, hasStockCost: boolean) {
  const digit = loads % 10
  if (!value) return value
  if (field === 'BillCreateTime') return `${String(value).slice(0, -1)}${digit}`
  if (SPELLED.test(field)) return digit % 2 ? String(value).toLowerCase() : String(value).toUpperCase()
  const isJoined = JOINED.test(field) || (hasStockCost && COST_OF_STOCK.test(field))
  return isJoined && Number(value) > 0 ? Number(`${Number(value).toFixed(2).slice(0, -1)}${digit}`) : value
}

function rowAnew(row: Fields, isReturn: boolean): Fields {
  const hasStockCost = !!row.PartID && !isReturn
  const anew = (field: string, value: unknown): unknown => {
    if (Array.isArray(value)) return value.map((one) => anew('', one))
    return value && typeof value === 'object' ? rowAnew(value, isReturn) : nextLook(field, value, hasStockCost)
  }
  return Object.fromEntries(Object.entries(row).map(([field, value]) => [field, anew(field, value)]))
}

/** An open bill, with what a server looks up for it a little different at each load. */
export function lookedUpAnew(bill: Fields) {
  loads++
  return rowAnew(bill, bill.master?.BillType === SALE_RETURN)
}
