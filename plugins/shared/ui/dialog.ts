import { showDialog, type DialogOptions } from 'vant/es/dialog'
import 'vant/es/dialog/style/index.mjs'
import { ref } from 'vue'
import { holdFocus } from './frame/holdFocus'

interface Question {
  title?: string
  confirmText?: string
  cancelText?: string
  /** For what cannot be undone. */
  danger?: boolean
}

const asking = ref(false)
const id = holdFocus(() => asking.value, 'ot-dialog')

/** A step back closes the dialog without an answer from the kit; that counts as "no". */
const ask = (options: DialogOptions) =>
  new Promise<boolean>((resolve) => {
    function answer(yes: boolean) {
      removeEventListener('popstate', dismiss)
      asking.value = false
      resolve(yes)
    }
    const dismiss = () => answer(false)
    addEventListener('popstate', dismiss)
    asking.value = true
    // The kit puts the text where an id belongs, which leaves the dialog without a name.
    const named = { id, 'aria-labelledby': undefined, 'aria-label': `${options.title ?? ''} ${options.message}`.trim() }
    showDialog({ ...options, ...named }).then(() => answer(true), dismiss)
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
