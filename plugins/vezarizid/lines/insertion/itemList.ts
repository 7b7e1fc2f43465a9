// Items chosen elsewhere (a solution, a reservation) are read again, and come out ready for `addItem`.
import { where } from '@shared/server/listQuery'
import { shopStored } from '@shop/core/stored'
import { itemSelectorLine } from '@shop/parts/selectors/lines'
import { serviceItemApi } from '@shop/parts/serviceItemApi'
import { agreedAgio } from '@shop/pricing/discounts'
import { asMoney, figure } from '@shop/pricing/rounding'
import type { ItemSource } from './itemSources'
import { type LinesHead, tellNotFound } from './newLine'
import type { PartListTerms } from './partList'

/** The hours and the price that were agreed become the list values. */
const agreedValues = ({ ManHour, TaxInPrice, TaxInMoney, CostMoney }: ItemSource, Agio: number) => ({
  Agio,
  ManHour,
  CostMoney,
  OldPrice: TaxInPrice,
  OldMoney: TaxInMoney,
  TaxInPrice: asMoney(figure(TaxInPrice) * Agio),
  TaxInMoney: asMoney(figure(TaxInMoney) * Agio),
})

/** Prices items that are only named, for this bill and its card, as the item selector would. */
export async function getItemsList(
  { master }: { master: LinesHead },
  chosen: readonly ItemSource[],
  { cardInfo, keepPrices }: Pick<PartListTerms, 'cardInfo' | 'keepPrices'>,
) {
  if (!chosen.length) return []
  const ids = chosen.map(({ ItemID }) => ItemID).join(',')
  const { rows } = await serviceItemApi.getItemDetailList({
    param: [where('ID', '()', ids)],
    pageSize: Math.max(20, chosen.length),
    pageNumber: -1,
    pageIndex: 1,
  })
  const onFile = ({ ItemID }: ItemSource) => rows.find((item) => item.ItemID === ItemID)
  tellNotFound(
    '项目',
    chosen.filter((source) => !onFile(source)).map(({ ItemName }) => ItemName),
  )
  const clientInfo = shopStored.currentClientInfo.get()?.master
  const terms = { ManHourKind: master.ManHourKind, cardInfo, clientInfo, addItemKind: true }
  return chosen.flatMap((source): ItemSource | [] => {
    const item = onFile(source)
    if (!item) return []
    const agreed = keepPrices && agreedValues(source, agreedAgio('item', item, cardInfo))
    return { ...itemSelectorLine(item, terms), ...agreed, State: source.State, DetailRemark: source.DetailRemark }
  })
}
