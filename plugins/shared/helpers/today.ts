import { readonly, ref } from 'vue'
import { formatDate } from './date'

const AT_REST = 10 * 60_000
let touched = 0
// A phone that has just woken has no network yet. Taps until then don't count as work, or yesterday's list would stay.
const note = () => void (navigator.onLine && (touched = Date.now()))
for (const touch of ['pointerdown', 'keydown']) document.addEventListener(touch, note, { capture: true, passive: true })

const day = ref(formatDate())
function look() {
  // A phone that sleeps has no network: its lists would greet the user with a failure.
  const mayAsk = document.visibilityState !== 'hidden' && navigator.onLine
  if (mayAsk && Date.now() - touched > AT_REST) day.value = formatDate()
}
document.addEventListener('visibilitychange', look)
addEventListener('online', look)
setInterval(look, 60_000)

/**
 * For screens that stay open overnight: the day that they show. It changes only when the phone has been left alone for a
 * while, so that nobody who works past midnight loses the list in hand.
 */
export const today = readonly(day)

/** The latest day for what has already happened. It reads `day`, so that a screen that shows it follows the new one. */
export const latestDay = () => day.value && formatDate()
