import { ref } from 'vue'

/** True once this page's own session stands. Until then the stored token is an old one: ask the server nothing. */
export const sessionReady = ref(false)
