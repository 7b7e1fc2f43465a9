import { computed } from 'vue'
import { tradeStore } from '../core/tradeStore'

/** Decides only which controls are offered; the server judges every request. */
export const isManager = computed(() => {
  const flag = tradeStore.userInfo?.flagSys
  return flag === 'true' || !!Number(flag)
})
