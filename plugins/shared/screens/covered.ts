import { getCurrentInstance, onActivated, onDeactivated, type Ref, ref } from 'vue'

/** True while another screen lies on top of this one. What belongs to no screen is never covered. */
export function useCovered(): Readonly<Ref<boolean>> {
  const covered = ref(false)
  if (getCurrentInstance()) {
    onActivated(() => (covered.value = false))
    onDeactivated(() => (covered.value = true))
  }
  return covered
}
