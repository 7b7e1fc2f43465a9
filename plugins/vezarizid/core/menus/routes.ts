import { screenRoute } from '@shared/screens'

export default [
  screenRoute('/application', () => import('./Application.vue')),
  screenRoute('/indexSetting', () => import('./IndexSetting.vue')),
]
