import { readonly, ref } from 'vue'
import { formatDate } from './date'

const day = ref(formatDate())
const look = () => void (day.value = formatDate())
// While a phone sleeps its timers stand still, so it also looks when the page is in sight again.
document.addEventListener('visibilitychange', look)
setInterval(look, 60_000)

/** Today's date, for screens that stay open overnight. */
export const today = readonly(day)
