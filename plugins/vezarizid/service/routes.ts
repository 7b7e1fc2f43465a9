import { screenRoute } from '@shared/screens'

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
]
