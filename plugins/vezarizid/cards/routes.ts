import { screenRoute } from '@shared/screens'
import { conditionRoute } from '@shared/ui/conditions/conditions'

export default [
  screenRoute('/CardSelector', () => import('./CardSelector.vue')),
  screenRoute('/CardQuery', () => import('./CardQuery.vue')),
  screenRoute('/cardList', () => import('./centre/CardList.vue')),
  screenRoute('/cardDetail', () => import('./centre/CardCentre.vue')),
  screenRoute('/Detail', () => import('./centre/CardFacts.vue')),
  screenRoute('/updatePassword', () => import('./centre/CardPassword.vue')),

  screenRoute('/cardOpening', () => import('./bills/OpeningEditor.vue')),
  screenRoute('/cardSettle', () => import('./bills/OpeningSettle.vue')),
  screenRoute('/vipRecharge', () => import('./bills/RechargeEditor.vue')),
  screenRoute('/rechargeSettle', () => import('./bills/RechargeSettle.vue')),
  screenRoute('/openCardSuccess', () => import('./bills/CardBillSuccess.vue')),
  screenRoute('/rechargeSuccess', () => import('./bills/CardBillSuccess.vue')),
  screenRoute('/cardTemp', () => import('./bills/CardDrafts.vue')),
  screenRoute('/cardBillDetail', () => import('./bills/CardBillDetail.vue')),
  screenRoute('/openRechargeCardQuery', () => import('./bills/CardBillList.vue'), { funCode: 2595 }),
  conditionRoute('/openRechargeCardCondition'),

  screenRoute('/historyInquiry', () => import('./history/Movements.vue')),
  conditionRoute('/historyQuery'),
  screenRoute('/CardchangeDetail', () => import('./history/Adjustment.vue')),
  screenRoute('/biangeng', () => import('./history/Changes.vue')),

  screenRoute('/cardTypeSelect', () => import('./types/CardTypePicker.vue')),
  screenRoute('/cardTypeDetail', () => import('./types/CardTypeDetail.vue')),
  screenRoute('/mealList', () => import('./packages/PackageList.vue')),
  screenRoute('/mealDetail', () => import('./packages/PackageDetail.vue')),
  screenRoute('/CardItem', () => import('./contents/CardItemPicker.vue')),
  screenRoute('/CardPart', () => import('./contents/CardPartPicker.vue')),
  screenRoute('/CardItemWash', () => import('./contents/WashItemPicker.vue')),
]
