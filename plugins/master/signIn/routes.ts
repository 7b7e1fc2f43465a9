import { screenRoute } from '@shared/screens'

export default [
  screenRoute('/doSign', '签到', () => import('./DoSign.vue')),
  screenRoute('/reSetPosition', '地点微调', () => import('./AdjustPlace.vue')),
  screenRoute('/suresign', '确认签到', () => import('./ConfirmSign.vue')),
  screenRoute('/signHistory', '签到历史', () => import('./SignHistory.vue')),
  screenRoute('/signInfo', '签到详情', () => import('./SignInfo.vue')),
]
