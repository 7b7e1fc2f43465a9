import '../../public/settings.js'
import { afterAll, beforeEach } from 'vitest'

beforeEach(() => localStorage.clear())

// A toast closes by a timer, which would find the test's page gone.
afterAll(async () => {
  if (document.querySelector('.van-toast')) (await import('vant/es/toast')).closeToast()
})
