// When the head of a bill gets another warehouse or tax rate, the user may have all lines follow it.
import { put } from '@shared/helpers/records'
import { dialog } from '@shared/ui/dialog'
import { partApi } from '@shop/parts/partApi'
import type { PartStock } from '@shop/parts/records'
import { costOf } from '@shop/pricing/partMoney'
import type { Item, Part } from '@shop/pricing/records'
import { setTaxRate } from '@shop/pricing/taxRate'
import { storageInfo } from './insertion/partLookups'

/** Asks, and answers whether the lines took the rate. */
export async function followTaxRate(lines: Part[], taxRate: number, items: Item[] = []) {
  if (!(lines.length + items.length)) return false
  if (!(await dialog.confirm('是否用选择发票的税率更改整个单据？', { danger: true }))) return false
  setTaxRate(taxRate, lines, items)
  return true
}

/** What the answers mean, for bills whose question says it. */
export const MOVE_ANSWERS = `选择‘确定’，将本单中所有的明细记录中的仓库更新为所选仓库;
选择‘取消’，现有的明细记录仓库保持不变，新输入的记录中的仓库将自动赋值为所选仓库？`

/** Puts a line into a warehouse, at the cost there. */
export function placeLine(line: Part, StorageID: string, stock?: PartStock) {
  const { place, Location, CostPrice } = storageInfo(StorageID, stock)
  put(line, place, { Location, CostPrice })
  line.CostMoney = costOf(line)
}

/** Asks, and gives the lines that moved. All are looked up in one request, so that they move together or not at all. */
export async function followWarehouse<Line extends Part>(
  lines: Line[],
  StorageID: string,
  question = '是否要更改整个清单的仓库名称？',
  title?: string,
): Promise<Line[]> {
  if (!lines.length || !(await dialog.confirm(question, { title, danger: true }))) return []
  const elsewhere = lines.filter((line) => line.StorageID !== StorageID)
  if (!elsewhere.length) return []

  const asked = elsewhere.map(({ PartID }) => ({ PartID, StorageID }))
  const stocks = new Map((await partApi.getPartStorageInfos(asked)).map((stock) => [stock.PartID, stock]))
  for (const line of elsewhere) placeLine(line, StorageID, stocks.get(line.PartID))
  return elsewhere
}
