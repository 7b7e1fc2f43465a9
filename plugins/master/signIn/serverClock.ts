import dayjs from 'dayjs'
import { computed, onScopeDispose, reactive, ref } from 'vue'

/** In milliseconds. The phone's two clocks run this close together while it is awake. */
const TOLERANCE = 5000

/**
 * The server's time, running on. It measures what has passed, since a sleeping page misses ticks. On many phones that
 * measure stands still while the phone itself sleeps: the time is then unknown, and `ask` has to `start` it anew.
 */
export function useServerClock(ask: () => unknown) {
  const now = ref('')
  let set: { serverTime: string; since: number; phoneTime: number } | undefined

  function draw() {
    if (!set) return
    const passed = performance.now() - set.since
    if (Math.abs(Date.now() - set.phoneTime - passed) > TOLERANCE) {
      set = undefined
      now.value = ''
      return ask()
    }
    now.value = dayjs(set.serverTime).add(passed, 'millisecond').format('YYYY-MM-DD HH:mm:ss')
  }

  function start(serverTime: string) {
    set = { serverTime, since: performance.now(), phoneTime: Date.now() }
    draw()
  }

  const timer = setInterval(draw, 1000)
  onScopeDispose(() => clearInterval(timer))

  return reactive({
    start,
    now,
    /** The time of a tap, which may come before the first tick after a sleep. */
    read() {
      draw()
      return now.value
    },
    day: computed(() => now.value.slice(0, 10)),
    time: computed(() => now.value.slice(11)),
  })
}
