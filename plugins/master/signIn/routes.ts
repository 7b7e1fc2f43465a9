import { screenRoute } from '@shared/screens'

export default [
  screenRoute('/doSign', () => import('./DoSign.vue')),
  screenRoute('/reSetPosition', () => import('./AdjustPlace.vue')),
  screenRoute('/suresign', () => import('./ConfirmSign.vue')),
  screenRoute('/signHistory', () => import('./SignHistory.vue')),
  screenRoute('/signInfo', () => import('./SignInfo.vue')),
]
