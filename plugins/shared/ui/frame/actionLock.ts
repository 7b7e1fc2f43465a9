import { ref } from 'vue'
import { leaveInput } from '../form/leaveInput'
import type { BarAction } from './OtActionBar.vue'

/** For buttons that stand together: while the action of one is under way, a tap on any of them does nothing. */
export function useActionLock(perform: (action: BarAction) => unknown) {
  const running = ref<string>()

  async function start(action?: BarAction) {
    if (!action || running.value) return
    leaveInput()
    running.value = action.text
    try {
      await perform(action)
    } finally {
      running.value = undefined
    }
  }
  return { running, start }
}
