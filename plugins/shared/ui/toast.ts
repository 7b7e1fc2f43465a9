import { showToast, type ToastType } from 'vant'
import 'vant/es/toast/style/index.mjs'

const show = (type: ToastType) => (message: string) =>
  void showToast({ type, message, wordBreak: 'break-word', duration: message.length > 16 ? 3500 : 2000 })

/** One toast replaces the one before it. */
export const toast = { info: show('text'), succeed: show('success'), failed: show('fail') }
