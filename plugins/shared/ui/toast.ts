import { showToast, type ToastPosition, type ToastType } from 'vant/es/toast'
import 'vant/es/toast/style/index.mjs'

const show =
  (type: ToastType, position: ToastPosition = 'middle') =>
  (message: string) =>
    void showToast({ type, position, message, wordBreak: 'break-word', duration: message.length > 16 ? 3500 : 2000 })

/** One toast replaces the one before it. */
export const toast = { info: show('text'), succeed: show('success'), failed: show('fail'), atTop: show('text', 'top') }
