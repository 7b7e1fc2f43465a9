import { type Named, screenRoute } from '@shared/screens'
import type { Sharing } from './sharing'

export const settingScreens = {
  formSetting: screenRoute<{ fileName: string }>('/formSetting', () => import('./FormSetting.vue')),
  shareSetting: screenRoute<
    { paramName: 'shareSet'; item: Sharing },
    { item: Sharing & Required<Pick<Sharing, 'shared'>> }
  >('/shareSetting', () => import('./ShareSetting.vue')),
  shareList: screenRoute('/shareList', () => import('./shareList')),
  complexEditor: screenRoute<{ title: string; content?: string }, Named<{ editor: string }>>(
    '/complexEditor',
    () => import('./ComplexEditor.vue'),
  ),
}
