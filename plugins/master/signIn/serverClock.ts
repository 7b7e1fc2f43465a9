import dayjs from 'dayjs'
import { computed, onScopeDispose, reactive, ref } from 'vue'

/** The server's time, running on also while the phone sleeps. */
export function useServerClock() {
  const now = ref('')
  /** How far the server is before the phone, in milliseconds. */
  let lead: number | undefined

  /** A tap may come before the first tick after a sleep. */
  function read() {
    if (lead !== undefined) now.value = dayjs(Date.now() + lead).format('YYYY-MM-DD HH:mm:ss')
    return now.value
  }

  function start(serverTime: string) {
    lead = +dayjs(serverTime) - Date.now()
    read()
  }

  const timer = setInterval(read, 1000)
  onScopeDispose(() => clearInterval(timer))

  return reactive({
    start,
    read,
    day: computed(() => now.value.slice(0, 10)),
    time: computed(() => now.value.slice(11)),
  })
}
