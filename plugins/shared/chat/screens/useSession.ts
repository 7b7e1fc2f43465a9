import { onActivated, onMounted, onUnmounted } from 'vue'
import { onShown, useScreen } from '../../screens'
import { imStore } from '../imStore'
import { parseSession } from '../texts'

/** The session that this screen's address names. A screen whose address names none steps back. */
export function useSession() {
  const screen = useScreen()
  const id = String(screen.params.sessionId)
  const session = parseSession(id)
  onShown(() => session ?? screen.close())
  return { id, session: session ?? { scene: 'p2p' as const, to: '' } }
}

/** The chat that opened its session last. One that was left closes later, and must not close this session. */
let holder: symbol | undefined

/** The store has one open session: this one, until its chat is left or covered by another. */
export function keepOpen(sessionId: string) {
  const me = Symbol(sessionId)
  function open() {
    if (holder === me) return
    holder = me
    imStore.setCurrSession(sessionId)
  }
  function close() {
    if (holder !== me) return
    holder = undefined
    imStore.resetCurrSession()
  }
  onMounted(open)
  onActivated(open)
  onUnmounted(close)
}
