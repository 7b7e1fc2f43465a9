import { uniqueBy } from '@shared/helpers/records'
import { words } from '@shared/helpers/words'
import type { Query, Screen } from '@shared/screens'
import type { ItemSelectorLine } from '@shop/parts/items/records'
import type { PartSelectorLine } from '@shop/parts/records'
import { partScreens } from '@shop/parts/routes'
import type { ExclusiveItem, ExclusivePart } from '../records'

export interface ExclusiveProps<Row> {
  /** Edited in place. */
  list?: Row[]
  showHeader?: boolean
  showSelect?: boolean
  readOnly?: boolean
  CarID?: string
}

/** What differs between a car's exclusive parts and its exclusive items. */
export interface ExclusiveKind<Row, Line> {
  noun: string
  picker: Screen<Query, { item: Line[] }>
  paramName: string
  code: keyof Row
  /** What is kept of a picker's line. */
  kept(line: Line): Omit<Row, 'CarID' | 'selected'>
  /** The title, then the further lines. */
  lines(row: Row): string[]
}

export const PARTS: ExclusiveKind<ExclusivePart, PartSelectorLine> = {
  noun: '专属用料',
  picker: partScreens.partSelector,
  paramName: 'car_part',
  code: 'PartCode',
  kept: ({ PartID, PartCode, PartName, PartBrand: Brand, Spec }) => ({ PartID, PartCode, PartName, Brand, Spec }),
  lines: (part) => [
    part.PartName,
    words`商品编码：${part.PartCode}`,
    `品牌：${part.Brand || '--'}`,
    `规格：${part.Spec || '--'}`,
  ],
}

export const ITEMS: ExclusiveKind<ExclusiveItem, ItemSelectorLine> = {
  noun: '专属项目',
  picker: partScreens.itemSelector,
  paramName: 'car_item',
  code: 'ItemCode',
  kept: ({ ItemID, ItemCode, ItemName }) => ({ ItemID, ItemCode, ItemName }),
  lines: (item) => [item.ItemName, words`项目编码：${item.ItemCode}`],
}

/** The chosen lines that the car's list lacks, in the form that it stores. */
export function additions<Row, Line>(kind: ExclusiveKind<Row, Line>, list: Row[], chosen: Line[], CarID: string) {
  const { code, kept } = kind
  const rows = chosen.map((line) => ({ ...kept(line), selected: true, CarID }) as Row)
  return uniqueBy(rows, code).filter((row) => !list.some((listed) => listed[code] === row[code]))
}
