import { computed, onScopeDispose, reactive, ref } from 'vue'

/** The button that asks for an SMS code: its `text`, and the minute for which it stays locked after each code. */
export function useCountDown(seconds = 60) {
  const left = ref(0)
  const sending = ref(false)
  const locked = computed(() => sending.value || left.value > 0)
  let ticker: ReturnType<typeof setInterval> | undefined
  onScopeDispose(() => clearInterval(ticker))

  function start() {
    left.value = seconds
    ticker = setInterval(() => --left.value || clearInterval(ticker), 1000)
  }

  /** Runs the request unless locked; the count begins when it has succeeded. */
  async function send(request: () => Promise<unknown>) {
    if (locked.value) return
    sending.value = true
    try {
      await request()
      start()
    } finally {
      sending.value = false
    }
  }

  return reactive({ left, locked, text: computed(() => (left.value ? `${left.value} 秒` : '获取验证码')), send })
}
