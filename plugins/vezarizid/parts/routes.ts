import { screenRoute } from '@shared/screens'
import { conditionRoute } from '@shared/ui/conditions/conditions'

export default [
  screenRoute('/PartList', () => import('./partList/PartList.vue'), { funCode: 2040 }),
  screenRoute('/PartQuery', () => import('./partList/PartQuery.vue')),
  screenRoute('/PartDetail', () => import('./partDetail/PartDetail.vue')),
  screenRoute('/replacePart', () => import('./partDetail/Replacements.vue')),
  screenRoute('/commonCarType', () => import('./partDetail/CommonCarTypes.vue')),
  screenRoute('/PartAdd', () => import('./partEditor/PartEditor.vue')),
  screenRoute('/PartEdit', () => import('./partEditor/PartEditor.vue')),
  screenRoute('/partLocation', () => import('./partEditor/PartLocations.vue')),

  screenRoute('/ItemList', () => import('./items/ItemList.vue'), { funCode: 2095 }),
  screenRoute('/ItemDetail', () => import('./items/ItemDetail.vue')),
  screenRoute('/AddItem', () => import('./items/ItemEditor.vue')),
  screenRoute('/EditItem', () => import('./items/ItemEditor.vue')),

  screenRoute('/partSelector', () => import('./selectors/PartSelector.vue')),
  screenRoute('/generalPartSelector', () => import('./selectors/GeneralPartSelector.vue')),
  screenRoute('/PartSelectorRadio', () => import('./selectors/PartSelectorRadio.vue')),
  screenRoute('/partSelectorClient', () => import('./selectors/PartSelectorClient.vue')),
  screenRoute('/suitPart', () => import('./selectors/SuitParts.vue')),
  screenRoute('/replacePartNew', () => import('./selectors/ReplacementPicker.vue')),
  screenRoute('/itemSelector', () => import('./selectors/ItemSelector.vue')),
  screenRoute('/itemSelectorRadio', () => import('./selectors/ItemSelectorRadio.vue')),

  screenRoute('/stockInfo', () => import('./stock/StockInfo.vue'), { funCode: 1200 }),
  conditionRoute('/stockQuery'),
  screenRoute('/stockDetail', () => import('./stock/StockDetail.vue')),
  screenRoute('/partStock', () => import('./stock/PartStock.vue')),
  screenRoute('/shareStock', () => import('./stock/SharedStock.vue'), { funCode: 1288 }),
  conditionRoute('/shareQuery'),
  screenRoute('/shareStockDetail', () => import('./stock/SharedStockDetail.vue')),
]
