import { screenRoute } from '@shared/screens'
import { conditionRoute } from '@shared/ui/conditions/conditions'

export default [
  screenRoute('/saleIndex', () => import('./SaleEditor.vue')),
  screenRoute('/saleSettle', () => import('./SaleSettle.vue')),
  screenRoute('/saleDrafts', () => import('./SaleDrafts.vue')),
  screenRoute('/saleDetail', () => import('./SaleDetail.vue')),
  screenRoute('/salelist', () => import('./SaleList.vue'), { funCode: 1450 }),
  conditionRoute('/saleCondition'),
]
