import { onScopeDispose } from 'vue'

/** Whoever has put the phone away for so long may be at the next customer's by now. */
const AWAY = 5 * 60_000

/** For a screen that says where the phone is: locates it anew when it is taken out again after a while. */
export function onTakenOut(locate: () => unknown) {
  let hiddenAt = Date.now()
  function look() {
    if (document.hidden) hiddenAt = Date.now()
    else if (Date.now() - hiddenAt > AWAY) locate()
  }
  document.addEventListener('visibilitychange', look)
  onScopeDispose(() => document.removeEventListener('visibilitychange', look))
}
