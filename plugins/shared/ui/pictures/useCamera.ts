import { computed, onMounted, reactive, ref } from 'vue'
import { nativeBridge } from '../../host/nativeBridge'
import { profile } from '../../profile'

/** Takes a picture and uploads it. It is `busy` for the upload only: a cancelled camera may never answer. */
export function useCamera() {
  const uploads = ref(0)
  // On a slow line the camera would otherwise open long after the tap.
  onMounted(() => profile.pictures().catch(() => {}))

  async function take(target?: string, count?: number) {
    let taken = false
    const onTaken = () => {
      taken = true
      uploads.value++
    }
    return nativeBridge.Picture({ target, count, onTaken }).finally(() => taken && uploads.value--)
  }

  return reactive({ take, busy: computed(() => uploads.value > 0) })
}
