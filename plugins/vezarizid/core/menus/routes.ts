import { screenRoute } from '@shared/screens'

export const menuScreens = {
  application: screenRoute('/application', () => import('./Application.vue')),
  indexSetting: screenRoute<{ isTop: string | number }>('/indexSetting', () => import('./IndexSetting.vue')),
}
