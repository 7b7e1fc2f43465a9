import { screenRoute } from '@shared/screens'

export default [
  screenRoute('/application', '全部应用', () => import('./Application.vue')),
  screenRoute('/indexSetting', '首页设置', () => import('./IndexSetting.vue')),
]
