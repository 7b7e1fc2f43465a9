import { ref, watch } from 'vue'

/** True once this page's own session stands. Until then the stored token is an old one: ask the server nothing. */
export const sessionReady = ref(false)

export async function untilSessionReady() {
  if (!sessionReady.value) await new Promise((ready) => watch(sessionReady, ready, { once: true }))
}
