import { screenRoute } from '@shared/screens'
import { conditionRoute } from '@shared/ui/conditions/conditions'
import type { Component } from 'vue'

/** One screen for both directions that goods move in. */
const twins = (outPath: string, inPath: string, screen: () => Promise<Component>) => [
  { ...screenRoute(outPath, screen), props: { direction: 'out' } },
  { ...screenRoute(inPath, screen), props: { direction: 'in' } },
]

const linePage = () => import('./transfers/LinePage.vue')

export default [
  screenRoute('/pleasebill', () => import('./transfers/RequestEditor.vue')),
  screenRoute('/outBill', () => import('./transfers/OutEditor.vue')),
  screenRoute('/inBill', () => import('./transfers/InEditor.vue')),
  screenRoute('/alloQueryTemp', () => import('./transfers/TransferDrafts.vue')),
  ...twins('/queryPlease', '/queryOut', () => import('./transfers/TransferSources.vue')),
  screenRoute('/importBillParts', () => import('./transfers/ImportBills.vue')),
  screenRoute('/importBillLines', () => import('./transfers/ImportLines.vue')),
  screenRoute('/pleaseEditPart', linePage),
  { ...screenRoute('/inEditPart', linePage), props: { receiving: true } },
  screenRoute('/AllocationSearchList', () => import('./transfers/TransferList.vue')),
  conditionRoute('/AllocationSetSearch'),
  screenRoute('/pleaseBillDetail', () => import('./transfers/RequestDetail.vue')),
  ...twins('/outBillInfo', '/inBillInfo', () => import('./transfers/MoveDetail.vue')),

  screenRoute('/createQuery', () => import('./inventory/CountStart.vue')),
  screenRoute('/inventory', () => import('./inventory/CountEditor.vue'), { funCode: 1235 }),
  screenRoute('/inventoryTemp', () => import('./inventory/CountDrafts.vue')),
  screenRoute('/inventorySearch', () => import('./inventory/CountList.vue')),
  screenRoute('/inventoryDetail', () => import('./inventory/CountDetail.vue')),

  ...twins('/outStorage', '/inStorage', () => import('./storage/StockEditor.vue')),
  ...twins('/saleBill', '/inSaleBill', () => import('./storage/SourceBills.vue')),
  ...twins('/salePart', '/inSalePart', () => import('./storage/SourceLines.vue')),
  ...twins('/outStorageTemp', '/inStorageTemp', () => import('./storage/StockDrafts.vue')),
  ...twins('/outStorageList', '/inStorageList', () => import('./storage/StockList.vue')),
  ...twins('/outStorageDetail', '/inStorageDetail', () => import('./storage/StockDetail.vue')),

  screenRoute('/addShortage', () => import('./shortage/ShortageBook.vue')),
]
