import { screenRoute } from '@shared/screens'
import { conditionRoute } from '@shared/ui/conditions/conditions'

const board = () => import('./board/WorkshopBoard.vue')

export default [
  screenRoute('/service', () => import('./editor/ServiceEditor.vue')),
  screenRoute('/queryTemp', () => import('./drafts/ServiceDrafts.vue')),
  screenRoute('/serviceEditItem', () => import('./lineEditors/ItemEditor.vue')),
  screenRoute('/serviceEditPart', () => import('./lineEditors/PartEditor.vue')),
  screenRoute('/receptionInfo', () => import('./ReceptionInfo.vue')),
  screenRoute('/serviceSuccess', () => import('./ServiceSuccess.vue')),
  screenRoute('/serviceComplete', () => import('./completion/ServiceComplete.vue')),
  screenRoute('/addPic', () => import('./BillPhotos.vue')),
  screenRoute('/serviceSettle', () => import('./settlement/ServiceSettle.vue')),
  screenRoute('/Repairer', () => import('./commission/DispatchDetail.vue')),
  screenRoute('/commission', () => import('./commission/CommissionSplit.vue')),
  screenRoute('/faultPic', () => import('./pads/FaultDiagram.vue')),
  screenRoute('/signature', () => import('./pads/SignatureScreen.vue')),
  screenRoute('/tryCar', () => import('./TestDrives.vue')),
  screenRoute('/serviceLines', () => import('./compact/ServiceLines.vue')),
  screenRoute('/workShopBill', () => import('./compact/ServiceWorkshopBill.vue')),

  { ...screenRoute('/workShop', board), name: '车间管理' },
  { ...screenRoute('/MyReception', board), props: { firstTab: 'my' } },
  screenRoute('/workShopSet', () => import('./board/BoardSettings.vue')),
  screenRoute('/myMajor', () => import('./board/MainRepairTasks.vue')),

  screenRoute('/serviceInquiry', () => import('./inquiry/ServiceInquiry.vue')),
  conditionRoute('/serviceInquiryCondition'),
  screenRoute('/serviceDetail', () => import('./detail/ServiceDetail.vue')),
  screenRoute('/repairHistory', () => import('./inquiry/RepairHistory.vue')),
]
