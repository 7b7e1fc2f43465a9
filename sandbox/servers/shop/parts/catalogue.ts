import type { SelectorItem, ServiceItemRecord } from '../../../../plugins/vezarizid/parts/items/records'
import type { PartRecord } from '../../../../plugins/vezarizid/parts/records'
import { refuse } from '../../../core/http'
import { collection } from '../../../core/world'
import { sampleItems } from './sampleItems'
import { homeOf, sampleParts } from './sampleParts'

export const parts = collection(sampleParts)
export const items = collection(sampleItems)

export const partOf = (id: unknown) => parts.find(({ master }) => master.ID === id) ?? refuse('商品不存在')
export const itemOf = (id: unknown) => items.find(({ ID }) => ID === id) ?? refuse('项目不存在')

/** A part as one flat row, which lists and bill lines are made from. */
export const partRow = ({ master, PartEnt, PartUnits, PartPics, PartCarType }: PartRecord) => ({
  ...PartEnt,
  ...PartUnits,
  ...master,
  PartID: master.ID,
  PartBrand: master.Brand,
  PartSpec: master.Spec,
  Unit: PartUnits.Unit1,
  Unit1: PartUnits.Unit1,
  MainPic: PartPics[0]?.Pic ?? '',
  CommonCarType: PartCarType.map(({ CarType }) => CarType).join(),
})

/** The head office's warehouse in which such a part is kept. */
export const usualWarehouse = ({ master }: PartRecord) => homeOf(master.PartTypeInnerCode)

/** An item as bills find it, at the company's own rates where it has set any. */
export function itemRow({ itemEnt, ...item }: ServiceItemRecord): SelectorItem {
  const own = Object.entries(itemEnt).filter(([field, value]) => !(field in item) || Number(value))
  const row = { ...item, ...(Object.fromEntries(own) as typeof itemEnt) }
  return {
    ...row,
    ItemID: item.ID,
    ItemMainTain: item.MainTain,
    RecvMoneyType: Number(item.RecvMoneyType),
    RowWeight: 1,
    TaxInPrice: row.ItemPrice,
    TaxInMoney: row.ItemMoney,
    CostMoney: Number(row.ItemCost),
  }
}
