import { type Named, screenRoute } from '@shared/screens'
import { conditionRoute } from '@shared/ui/conditions/conditions'
import type { PickerQuery } from '@shared/ui/pickers/picker'
import type { ItemSelectorLine, SelectorItem } from './items/records'
import type { PartConditions } from './partList/conditions'
import type { ItemSelectorQuery, PartSelectorQuery } from './pickers'
import type {
  CommonCarType,
  PartRecord,
  PartRow,
  PartSelectorLine,
  Replacement,
  ReplacePart,
  SelectorPart,
  SharedStock,
  StockRow,
  StorageWarn,
  SuitPart,
} from './records'
import type { View } from './stock/conditions'

export const partScreens = {
  partList: screenRoute<{ pageFrom?: string }>('/PartList', () => import('./partList/PartList.vue'), { funCode: 2040 }),
  partQuery: screenRoute<{ item: PartConditions }>('/PartQuery', () => import('./partList/PartQuery.vue')),
  partDetail: screenRoute<{ id: string; billType?: string }>(
    '/PartDetail',
    () => import('./partDetail/PartDetail.vue'),
  ),
  replacements: screenRoute<{ list: Replacement[] }>('/replacePart', () => import('./partDetail/Replacements.vue')),
  commonCarTypes: screenRoute<{ list: CommonCarType[]; canEdit: boolean; type: 'detail' | 'edit'; partID: string }>(
    '/commonCarType',
    () => import('./partDetail/CommonCarTypes.vue'),
  ),
  partEditor: screenRoute<{ id?: string; paramName?: 'selector' }, { item: PartRecord }>(
    '/PartAdd',
    () => import('./partEditor/PartEditor.vue'),
  ),
  partEdit: screenRoute<{ id: string }>('/PartEdit', () => import('./partEditor/PartEditor.vue')),
  partLocations: screenRoute<{ StorageWarn: StorageWarn[] }, Named<{ StorageWarn: StorageWarn[] }>>(
    '/partLocation',
    () => import('./partEditor/PartLocations.vue'),
  ),

  itemList: screenRoute('/ItemList', () => import('./items/ItemList.vue'), { funCode: 2095 }),
  itemDetail: screenRoute<{ id: string }>('/ItemDetail', () => import('./items/ItemDetail.vue')),
  itemEditor: screenRoute<{ id?: string }>('/AddItem', () => import('./items/ItemEditor.vue')),
  editItem: screenRoute<{ id: string; flag: number }>('/EditItem', () => import('./items/ItemEditor.vue')),

  partSelector: screenRoute<Partial<PartSelectorQuery>, { item: PartSelectorLine[] }>(
    '/partSelector',
    () => import('./selectors/PartSelector.vue'),
  ),
  generalPartSelector: screenRoute<Partial<PartSelectorQuery>, { item: SelectorPart[] }>(
    '/generalPartSelector',
    () => import('./selectors/GeneralPartSelector.vue'),
  ),
  partSelectorRadio: screenRoute<object, Named<{ selectPart: Partial<PartRow> }>>(
    '/PartSelectorRadio',
    () => import('./selectors/PartSelectorRadio.vue'),
  ),
  partSelectorClient: screenRoute<{ ClientID?: string }, Named<{ selectPart: Partial<SelectorPart> }>>(
    '/partSelectorClient',
    () => import('./selectors/PartSelectorClient.vue'),
  ),
  suitParts: screenRoute<{ CarID: string; CarCode: string; CarType: string }, Named<{ suitPart: SuitPart[] }>>(
    '/suitPart',
    () => import('./selectors/SuitParts.vue'),
  ),
  replacementPicker: screenRoute<
    Partial<Record<'PartCode' | 'PartName' | 'Brand' | 'Unit', string>>,
    Named<{ replacePart: ReplacePart[] }>
  >('/replacePartNew', () => import('./selectors/ReplacementPicker.vue')),
  itemSelector: screenRoute<Partial<ItemSelectorQuery>, { item: ItemSelectorLine[] }>(
    '/itemSelector',
    () => import('./selectors/ItemSelector.vue'),
  ),
  itemSelectorRadio: screenRoute<Partial<PickerQuery>, { item: SelectorItem }>(
    '/itemSelectorRadio',
    () => import('./selectors/ItemSelectorRadio.vue'),
  ),

  stockInfo: screenRoute('/stockInfo', () => import('./stock/StockInfo.vue'), { funCode: 1200 }),
  stockQuery: conditionRoute('/stockQuery'),
  stockDetail: screenRoute<{ partInfo: StockRow; type: View }>('/stockDetail', () => import('./stock/StockDetail.vue')),
  partStock: screenRoute<{ id?: string; PartID?: string; PartName?: string; PartCode?: string; Brand?: string }>(
    '/partStock',
    () => import('./stock/PartStock.vue'),
  ),
  sharedStock: screenRoute('/shareStock', () => import('./stock/SharedStock.vue'), { funCode: 1288 }),
  shareQuery: conditionRoute('/shareQuery'),
  sharedStockDetail: screenRoute<{ partInfo: SharedStock }>(
    '/shareStockDetail',
    () => import('./stock/SharedStockDetail.vue'),
  ),
}
