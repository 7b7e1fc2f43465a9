/*
 * Merges the tables of eight modules into one record and wraps it in two lookups, one over all
 * names and one without the shop-only ones. If two modules used the same name, the later spread
 * would silently win.
 */
import type { FieldSetting } from '@shared/ui/form/fields'
import cards from './cards'
import funds from './funds'
import masterData from './masterData'
import partners from './partners'
import repair from './repair'
import service from './service'
import stock from './stock'
import trade from './trade'

const TABLES: Record<string, FieldSetting[]> = {
  ...partners,
  ...masterData,
  ...trade,
  ...stock,
  ...funds,
  ...cards,
  ...repair,
  ...service,
}

/**
 * Both spellings of a name lead to the same array, so a caller that changes a found table changes
 * it for everyone.
 */
function indexOf(names: string[]) {
  const tables = new Map(names.flatMap((name) => [name, `${name}.json`].map((key) => [key, TABLES[name]!] as const)))
  return {
    keys: () => [...tables.keys()],
    has: (key: string) => tables.has(key),
    find(key: string) {
      const table = tables.get(key)
      if (!table) throw new Error(`There is no field table "${key}".`)
      return table
    },
  }
}

/** The default field tables, each under its name with and without ".json". */
export const fieldConfigIndex = indexOf(Object.keys(TABLES))

/**
 * The names must match the keys of the tables exactly, capitals included.
 */
const SHOP_ONLY = ['assess-bill', 'buy-Order', 'sale-order']

/** The tables that the employee app carries. */
export const staffFieldConfigIndex = indexOf(Object.keys(TABLES).filter((name) => !SHOP_ONLY.includes(name)))
