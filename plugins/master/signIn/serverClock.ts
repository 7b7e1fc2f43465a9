import dayjs from 'dayjs'
import { computed, onScopeDispose, reactive, ref } from 'vue'

/** The server's time, running on. It measures what has passed, since a sleeping page misses ticks. */
export function useServerClock() {
  const now = ref('')
  let set: { serverTime: string; since: number } | undefined

  function draw() {
    if (!set) return
    const passed = performance.now() - set.since
    now.value = dayjs(set.serverTime).add(passed, 'millisecond').format('YYYY-MM-DD HH:mm:ss')
  }

  function start(serverTime: string) {
    set = { serverTime, since: performance.now() }
    draw()
  }

  const timer = setInterval(draw, 1000)
  onScopeDispose(() => clearInterval(timer))

  return reactive({
    start,
    now,
    day: computed(() => now.value.slice(0, 10)),
    time: computed(() => now.value.slice(11)),
  })
}
