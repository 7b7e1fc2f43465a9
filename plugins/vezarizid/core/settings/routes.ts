import { screenRoute } from '@shared/screens'

export default [
  screenRoute('/formSetting', () => import('./FormSetting.vue')),
  screenRoute('/shareSetting', () => import('./ShareSetting.vue')),
  screenRoute('/shareList', () => import('./shareList')),
  screenRoute('/complexEditor', () => import('./ComplexEditor.vue')),
]
