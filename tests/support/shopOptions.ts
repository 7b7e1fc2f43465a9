import type { CompanyBaseInfo } from '@shared/session/records'
import { stored } from '@shared/session/stored'

/** For tests: a shop with two decimals everywhere, whose operator may go down to 0.9 on goods and 0.8 on items. */
export function openTestShop(options: Record<number, string> = {}) {
  const all = { 102001: '2', 102002: '2', 102003: '2', ...options }
  stored.operatorData.set({ pub: Object.entries(all).map(([no, OptionValue1]) => ({ OptionNo: +no, OptionValue1 })) })
  stored.operatorbaseinfo.set({ PartAgio: 0.9, ItemAgio: 0.8 } as CompanyBaseInfo)
}
