import { closeToast, showToast, type ToastPosition, type ToastType } from 'vant/es/toast'
import 'vant/es/toast/style/index.mjs'

/** To the kit a toast is a dialog, of which a screen reader says nothing. */
const SPOKEN = { role: 'alert', tabindex: undefined }

const show =
  (type: ToastType, position: ToastPosition = 'middle') =>
  (message: string) =>
    void showToast({
      ...SPOKEN,
      type,
      position,
      message,
      wordBreak: 'break-word',
      duration: message.length > 16 ? 3500 : 2000,
    })

/** One toast replaces the one before it. */
export const toast = {
  info: show('text'),
  succeed: show('success'),
  failed: show('fail'),
  atTop: show('text', 'top'),
  close: closeToast,
}
