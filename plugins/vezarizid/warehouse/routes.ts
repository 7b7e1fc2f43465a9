import type { Named } from '@shared/screens'
import type { ImportLine } from './transfers/importKinds'
import type { SelectorPart } from '@shop/parts/records'
import type { BillQuery } from '@shop/bills/records'
import { screenRoute } from '@shared/screens'
import { conditionRoute } from '@shared/ui/conditions/conditions'
import type { Component } from 'vue'

/** One screen for both directions that goods move in. */
const twins = (outPath: string, inPath: string, screen: () => Promise<Component>) => [
  { ...screenRoute(outPath, screen), props: { direction: 'out' } },
  { ...screenRoute(inPath, screen), props: { direction: 'in' } },
]

const linePage = () => import('./transfers/LinePage.vue')

export const warehouseScreens = {
  requestEditor: screenRoute<{ billNo?: string }>('/pleasebill', () => import('./transfers/RequestEditor.vue')),
  outEditor: screenRoute('/outBill', () => import('./transfers/OutEditor.vue')),
  inEditor: screenRoute('/inBill', () => import('./transfers/InEditor.vue')),
  transferDrafts: screenRoute<{ billType: number }>('/alloQueryTemp', () => import('./transfers/TransferDrafts.vue')),
  importBills: screenRoute<object, { item: ImportLine[] }>(
    '/importBillParts',
    () => import('./transfers/ImportBills.vue'),
  ),
  importLines: screenRoute<
    Record<'billType' | 'BillID' | 'BillNo', string> & { ID?: string },
    Named<{ selectParts: ImportLine[] }>
  >('/importBillLines', () => import('./transfers/ImportLines.vue')),
  pleaseEditPart: screenRoute('/pleaseEditPart', linePage),
  transferList: screenRoute<{ clientName?: string }>(
    '/AllocationSearchList',
    () => import('./transfers/TransferList.vue'),
  ),
  allocationSetSearch: conditionRoute('/AllocationSetSearch'),
  requestDetail: screenRoute('/pleaseBillDetail', () => import('./transfers/RequestDetail.vue')),

  countStart: screenRoute('/createQuery', () => import('./inventory/CountStart.vue')),
  countEditor: screenRoute('/inventory', () => import('./inventory/CountEditor.vue'), { funCode: 1235 }),
  countDrafts: screenRoute('/inventoryTemp', () => import('./inventory/CountDrafts.vue')),
  countList: screenRoute('/inventorySearch', () => import('./inventory/CountList.vue')),
  countDetail: screenRoute<BillQuery>('/inventoryDetail', () => import('./inventory/CountDetail.vue')),

  shortageBook: screenRoute<{ PartList: Pick<SelectorPart, 'PartID' | 'PartCode' | 'PartName'>[]; master: object }>(
    '/addShortage',
    () => import('./shortage/ShortageBook.vue'),
  ),
}

export default [
  ...twins('/queryPlease', '/queryOut', () => import('./transfers/TransferSources.vue')),
  { ...screenRoute('/inEditPart', linePage), props: { receiving: true } },
  ...twins('/outBillInfo', '/inBillInfo', () => import('./transfers/MoveDetail.vue')),
  ...twins('/outStorage', '/inStorage', () => import('./storage/StockEditor.vue')),
  ...twins('/saleBill', '/inSaleBill', () => import('./storage/SourceBills.vue')),
  ...twins('/salePart', '/inSalePart', () => import('./storage/SourceLines.vue')),
  ...twins('/outStorageTemp', '/inStorageTemp', () => import('./storage/StockDrafts.vue')),
  ...twins('/outStorageList', '/inStorageList', () => import('./storage/StockList.vue')),
  ...twins('/outStorageDetail', '/inStorageDetail', () => import('./storage/StockDetail.vue')),
]
