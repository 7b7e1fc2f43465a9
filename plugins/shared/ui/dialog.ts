import { showDialog, type DialogOptions } from 'vant/es/dialog'
import 'vant/es/dialog/style/index.mjs'

interface Question {
  title?: string
  confirmText?: string
  cancelText?: string
  /** For what cannot be undone. */
  danger?: boolean
}

/** A step back closes the dialog without an answer from the kit; that counts as "no". */
const ask = (options: DialogOptions) =>
  new Promise<boolean>((resolve) => {
    const dismiss = () => resolve(false)
    addEventListener('popstate', dismiss, { once: true })
    showDialog(options)
      .then(() => resolve(true), dismiss)
      .finally(() => removeEventListener('popstate', dismiss))
  })

export const dialog = {
  confirm: (message: string, { title, confirmText = '确定', cancelText = '取消', danger }: Question = {}) =>
    ask({
      title,
      message,
      showCancelButton: true,
      confirmButtonText: confirmText,
      cancelButtonText: cancelText,
      confirmButtonColor: danger ? 'var(--ot-danger)' : undefined,
    }),

  alert: async (message: string, title?: string) => void (await ask({ title, message, confirmButtonText: '确定' })),
}
