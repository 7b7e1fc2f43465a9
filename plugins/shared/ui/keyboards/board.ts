import { computed, onDeactivated, onScopeDispose, shallowRef } from 'vue'
import { closeOnBack } from '../../screens/overlays'

const owner = shallowRef<symbol>()

/** Whether this field's keyboard is open. There is one at a time, and none on a covered screen. */
export function useBoard() {
  const me = Symbol('keyboard')
  const open = computed({
    get: () => owner.value === me,
    set(on) {
      if (on) owner.value = me
      else if (open.value) owner.value = undefined
    },
  })
  const close = () => void (open.value = false)
  onDeactivated(close)
  onScopeDispose(close)
  closeOnBack(open)
  return open
}

export const isAnyBoardOpen = () => !!owner.value
