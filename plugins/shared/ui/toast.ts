import { closeToast, showToast, type ToastPosition, type ToastType } from 'vant/es/toast'
import 'vant/es/toast/style/index.mjs'

/** To the kit a toast is a dialog, of which a screen reader says nothing. */
const SPOKEN = { role: 'alert', tabindex: undefined }

let opening: ReturnType<typeof setTimeout> | undefined
let latest = ''
let onPage = { text: '', until: 0 }
let isLeaving = false

/** A question that stays open after a failure: the toast must not hide its buttons. */
const isAsked = () => [...document.querySelectorAll('.van-dialog')].some((dialog) => dialog.getClientRects().length)

const show =
  (type: ToastType, position: ToastPosition = 'middle') =>
  (message: string) => {
    if (onPage.text && message.includes(onPage.text) && Date.now() < onPage.until) return
    latest = message
    clearTimeout(opening)
    const duration = message.length > 16 ? 3500 : 2000
    // Delayed, because the code that waits for the failed request may still leave the message to the page.
    opening = setTimeout(() => {
      const place = isAsked() ? 'top' : position
      showToast({ ...SPOKEN, type, position: place, message, wordBreak: 'break-word', duration })
    })
  }

function close() {
  clearTimeout(opening)
  closeToast()
}

/** One toast replaces the one before it. */
export const toast = {
  info: show('text'),
  succeed: show('success'),
  failed: show('fail'),
  atTop: show('text', 'top'),
  atBottom: show('text', 'bottom'),
  failedAtBottom: show('fail', 'bottom'),
  close,
  /** Covers the screen with a spinner until the answer is there. Messages that it brings come after it. */
  async during<Answer>(message: string, answer: Promise<Answer>) {
    showToast({ ...SPOKEN, type: 'loading', message, overlay: true, forbidClick: true, duration: 0 })
    try {
      return await answer
    } finally {
      closeToast()
    }
  },
  /** The page itself says why it failed, over a button that the toast would hide. Its other requests fail alike. */
  leaveToPage(text: string) {
    if (isLeaving) return
    onPage = { text, until: Date.now() + 1000 }
    if (text && latest.includes(text)) close()
  },
  /** For what was left to the page, when the page does not show it. */
  tellAfterAll(text: string) {
    onPage.text = ''
    toast.info(text)
  },
  /** The page will be gone in a moment, and what it says with it. */
  keepWhileLeaving: () => void (isLeaving = true),
}
