/*
 * Ties the screens of the service area to their paths, their components and the types of what goes
 * in and comes back. Callers open a screen through its entry here, so the query and the result are
 * checked against these types. The components are imported inside functions, so the code of a
 * screen is not loaded until its function is called. The condition screen names no component here,
 * as conditionRoute builds its route from the path alone.
 */
import { type Named, screenRoute } from '@shared/screens'
import { conditionRoute } from '@shared/ui/conditions/conditions'
import type { BillQuery, DraftRow } from '@shop/bills/records'
import type { CardInfo } from '@shop/cards/records'
import type { ItemKind } from '@shop/lines/items/itemKinds'
import type { ItemBill } from '@shop/lines/items/itemSection'
import type { PartKind } from '@shop/lines/parts/partKinds'
import type { PartBill } from '@shop/lines/parts/partSection'
import type { Item, Part } from '@shop/pricing/records'
import type { OutsourcingOrder } from './editor/outsourcing'
import type { RepairSource } from './head/handOvers'
import type { InquiryQuery } from './inquiry/repairConditions'
import type {
  CommissionShare,
  HandedBill,
  RepairSettlement,
  SavedBill,
  ServiceBill,
  ServiceHead,
  ServicePicture,
} from './records'
import type { ServiceKind } from './serviceBill'

/**
 * Shared by workshopBoard and myReception, which show the same component under two paths. The
 * second passes `firstTab` as a prop to start on another tab.
 */
const board = () => import('./board/WorkshopBoard.vue')

/**
 * The first type argument is what a screen is opened with, the second what it hands back. Keys and
 * paths often differ, as with faultDiagram at '/faultPic' or dispatchDetail at '/Repairer', so
 * look for uses by the key. Names inside a result, such as `edititem` or `settleBill`, are what
 * the opener finds the answer under, and have to change on both sides together.
 */
export const serviceScreens = {
  serviceEditor: screenRoute<
    Partial<{ id: string; billno: string; fromPage: string; temp: RepairSource } & OutsourcingOrder>
  >('/service', () => import('./editor/ServiceEditor.vue')),
  serviceDrafts: screenRoute<
    { clearYuyueDate?: boolean; carCode: string; type?: 'importYuyue' },
    Named<{ yuyue: DraftRow }>
  >('/queryTemp', () => import('./drafts/ServiceDrafts.vue')),
  itemEditor: screenRoute<
    { billInfo: ItemBill; cardInfo?: CardInfo; itemInfo: Item; kind?: ItemKind },
    Named<{ edititem: ItemBill }>
  >('/serviceEditItem', () => import('./lineEditors/ItemEditor.vue')),
  partEditor: screenRoute<
    {
      /**
       * The whole bill goes in beside the one line, and the whole bill comes back as `editpart`,
       * not just the edited line.
       */
      billInfo: PartBill
      cardInfo?: CardInfo
      partInfo: Part
      /**
       * Required here, while the item editor can be opened without a kind.
       */
      kind: PartKind
    },
    Named<{ editpart: PartBill }>
  >('/serviceEditPart', () => import('./lineEditors/PartEditor.vue')),
  receptionInfo: screenRoute<HandedBill, Named<{ editbill: ServiceBill }>>(
    '/receptionInfo',
    () => import('./ReceptionInfo.vue'),
  ),
  serviceSuccess: screenRoute<SavedBill>('/serviceSuccess', () => import('./ServiceSuccess.vue')),
  serviceComplete: screenRoute<HandedBill & { type: string }, Named<{ complete: ServiceBill }>>(
    '/serviceComplete',
    () => import('./completion/ServiceComplete.vue'),
  ),
  billPhotos: screenRoute<
    {
      /** How the bill is read and written. */
      kind: ServiceKind
      /**
       * Typed without `flag`, so a bill that lacks it can be shown, and the screen cannot count on
       * the field. dispatchDetail takes its bill in the same form.
       */
      billInfo: Omit<ServiceBill, 'flag'>
      picType: string
      /**
       * Optional on the way in, but the result type has a field of the same name that is required.
       */
      reloadDiaodu?: string
    },
    { reloadDiaodu: string }
  >('/addPic', () => import('./BillPhotos.vue')),
  serviceSettle: screenRoute<RepairSettlement, Named<{ settleBill: ServicePicture[] }>>(
    '/serviceSettle',
    () => import('./settlement/ServiceSettle.vue'),
  ),
  dispatchDetail: screenRoute<{ itemID: string; hideBtm: boolean; detail: Omit<ServiceBill, 'flag'> }>(
    '/Repairer',
    () => import('./commission/DispatchDetail.vue'),
  ),
  commissionSplit: screenRoute<
    Partial<{ BillInfo: { master: Partial<ServiceHead>; Perf?: CommissionShare[] } }>,
    Named<{ commission: CommissionShare[] }>
  >('/commission', () => import('./commission/CommissionSplit.vue')),
  faultDiagram: screenRoute<HandedBill, Named<{ faultPic: ServiceBill }>>(
    '/faultPic',
    () => import('./pads/FaultDiagram.vue'),
  ),
  signatureScreen: screenRoute<
    { billInfo?: ServiceBill; billID?: string; paramName?: 'JSSignImg' | 'JDSignImg' },
    { item: string }
  >('/signature', () => import('./pads/SignatureScreen.vue')),
  testDrives: screenRoute<{ billNo: string; carCode: string }>('/tryCar', () => import('./TestDrives.vue')),
  serviceLines: screenRoute<HandedBill, Named<{ selected: ServiceBill }> & { state?: 'delete' }>(
    '/serviceLines',
    () => import('./compact/ServiceLines.vue'),
  ),
  serviceWorkshopBill: screenRoute<HandedBill>('/workShopBill', () => import('./compact/ServiceWorkshopBill.vue')),
  boardSettings: screenRoute<{ item?: string[] }>('/workShopSet', () => import('./board/BoardSettings.vue')),
  mainRepairTasks: screenRoute('/myMajor', () => import('./board/MainRepairTasks.vue')),

  serviceInquiry: screenRoute<Partial<InquiryQuery & { clientID: string; personName: string }>>(
    '/serviceInquiry',
    () => import('./inquiry/ServiceInquiry.vue'),
  ),
  serviceInquiryCondition: conditionRoute('/serviceInquiryCondition'),
  serviceDetail: screenRoute<BillQuery>('/serviceDetail', () => import('./detail/ServiceDetail.vue')),
  repairHistory: screenRoute<{ carID?: string }>('/repairHistory', () => import('./inquiry/RepairHistory.vue')),

  workshopBoard: { ...screenRoute<{ searchType?: number | string }>('/workShop', board), name: '车间管理' },
  myReception: { ...screenRoute('/MyReception', board), props: { firstTab: 'my' } },
}
