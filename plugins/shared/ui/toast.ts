import 'vant/es/toast/style/index.mjs'
import { closeToast, showToast, type ToastPosition, type ToastType } from 'vant/es/toast'

/** To the kit a toast is a dialog, of which a screen reader says nothing. */
const SPOKEN = { role: 'alert', tabindex: undefined }

let opening: ReturnType<typeof setTimeout> | undefined

/** A question that stays open after a failure, or the offer to load again: the toast must not hide their buttons. */
const isAsked = () =>
  [...document.querySelectorAll('.van-dialog, .ot-empty .actions')].some((buttons) => buttons.getClientRects().length)

const show =
  (type: ToastType, position: ToastPosition = 'middle') =>
  (message: string) => {
    clearTimeout(opening)
    const duration = message.length > 16 ? 3500 : 2000
    // Delayed, because the spinner that ends with the same answer would take it along.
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
}
