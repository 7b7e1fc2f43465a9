import { type Named, type Query, screenRoute } from '@shared/screens'
import type { ListQuery } from '@shared/server/listQuery'
import { conditionRoute } from '@shared/ui/conditions/conditions'
import type { BillKey, BillQuery, DraftQuery } from '@shop/bills/records'
import type { SelectorPart } from '@shop/parts/records'
import type { Component } from 'vue'
import type { InWarehouse, SourceHead, StockSource, StockSourceLine, TransferLine } from './records'
import type { ImportLine } from './transfers/importKinds'

/** One screen for both directions that goods move in. */
const twins = <Given extends object, Answer extends object = Query>(
  outPath: string,
  inPath: string,
  screen: () => Promise<Component>,
) => ({
  out: { ...screenRoute<Given, Answer>(outPath, screen), props: { direction: 'out' } },
  in: { ...screenRoute<Given, Answer>(inPath, screen), props: { direction: 'in' } },
})

type EditedLine = TransferLine & InWarehouse
const linePage = (path: string) =>
  screenRoute<{ temp?: Named<{ EditPart: EditedLine }> }, { paramName: 'editPart'; item?: EditedLine }>(
    path,
    () => import('./transfers/LinePage.vue'),
  )

export const warehouseScreens = {
  requestEditor: screenRoute<{ billNo?: string }>('/pleasebill', () => import('./transfers/RequestEditor.vue')),
  outEditor: screenRoute<{ billNo?: string }>('/outBill', () => import('./transfers/OutEditor.vue')),
  inEditor: screenRoute<{ billNo?: string }>('/inBill', () => import('./transfers/InEditor.vue')),
  transferDrafts: screenRoute<{ billType: number }>('/alloQueryTemp', () => import('./transfers/TransferDrafts.vue')),
  importBills: screenRoute<object, { item: ImportLine[] }>(
    '/importBillParts',
    () => import('./transfers/ImportBills.vue'),
  ),
  importLines: screenRoute<
    Record<'billType' | 'BillID' | 'BillNo', string> & { ID?: string },
    Named<{ selectParts: ImportLine[] }>
  >('/importBillLines', () => import('./transfers/ImportLines.vue')),
  pleaseEditPart: linePage('/pleaseEditPart'),
  inEditPart: { ...linePage('/inEditPart'), props: { receiving: true } },
  transferList: screenRoute<{ clientName?: string }>(
    '/AllocationSearchList',
    () => import('./transfers/TransferList.vue'),
  ),
  allocationSetSearch: conditionRoute('/AllocationSetSearch'),
  requestDetail: screenRoute<BillQuery>('/pleaseBillDetail', () => import('./transfers/RequestDetail.vue')),

  countStart: screenRoute('/createQuery', () => import('./inventory/CountStart.vue')),
  countEditor: screenRoute<{
    temp?:
      | Named<{ linshi: BillKey }>
      | (Named<{ creatNew: Pick<ListQuery, 'param'> }> & { storageID?: string; storageName?: string })
  }>('/inventory', () => import('./inventory/CountEditor.vue'), { funCode: 1235 }),
  countDrafts: screenRoute('/inventoryTemp', () => import('./inventory/CountDrafts.vue')),
  countList: screenRoute('/inventorySearch', () => import('./inventory/CountList.vue')),
  countDetail: screenRoute<BillQuery>('/inventoryDetail', () => import('./inventory/CountDetail.vue')),

  shortageBook: screenRoute<{ PartList: Pick<SelectorPart, 'PartID' | 'PartCode' | 'PartName'>[]; master: object }>(
    '/addShortage',
    () => import('./shortage/ShortageBook.vue'),
  ),
}

type SourceQuery = { clientid: string; outType?: string }

export const transferSources = twins<{ flag?: string }, { item: SourceHead }>(
  '/queryPlease',
  '/queryOut',
  () => import('./transfers/TransferSources.vue'),
)
export const moveDetails = twins<BillQuery>('/outBillInfo', '/inBillInfo', () => import('./transfers/MoveDetail.vue'))
export const stockEditors = twins('/outStorage', '/inStorage', () => import('./storage/StockEditor.vue'))
export const stockSources = twins<SourceQuery, Named<{ billinfo: StockSource }>>(
  '/saleBill',
  '/inSaleBill',
  () => import('./storage/SourceBills.vue'),
)
export const stockSourceLines = twins<
  SourceQuery & { frompage: 'bill' | 'index'; billno?: string },
  Named<{ partinfo: StockSourceLine[] }>
>('/salePart', '/inSalePart', () => import('./storage/SourceLines.vue'))
export const stockDrafts = twins<DraftQuery>(
  '/outStorageTemp',
  '/inStorageTemp',
  () => import('./storage/StockDrafts.vue'),
)
export const stockLists = twins('/outStorageList', '/inStorageList', () => import('./storage/StockList.vue'))
export const stockDetails = twins<BillQuery>(
  '/outStorageDetail',
  '/inStorageDetail',
  () => import('./storage/StockDetail.vue'),
)
