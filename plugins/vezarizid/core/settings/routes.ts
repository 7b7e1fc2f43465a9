import { screenRoute } from '@shared/screens'

export default [
  screenRoute('/formSetting', '页面设置', () => import('./FormSetting.vue')),
  screenRoute('/shareSetting', '共享设置', () => import('./ShareSetting.vue')),
  screenRoute('/shareList', '组织机构选择器', () => import('./shareList')),
  screenRoute('/complexEditor', '编辑', () => import('./ComplexEditor.vue')),
]
