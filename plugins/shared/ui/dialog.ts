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

/** A step back, or a tap beside a dialog that allows it, closes it without an answer from the kit. */
const ask = (options: DialogOptions) =>
  new Promise<boolean | undefined>((resolve) => {
    function answer(yes?: boolean) {
      removeEventListener('popstate', dismiss)
      asking.value = false
      resolve(yes)
    }
    const dismiss = () => answer()
    addEventListener('popstate', dismiss)
    asking.value = true
    // The kit puts the text where an id belongs, which leaves the dialog without a name.
    const named = { id, 'aria-labelledby': undefined, 'aria-label': `${options.title ?? ''} ${options.message}`.trim() }
    const beside = { onClickOverlay: () => options.closeOnClickOverlay && dismiss() }
    showDialog({ ...options, ...named, ...beside }).then(
      () => answer(true),
      () => answer(false),
    )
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
    }).then(Boolean),

  /** Two ways to go on, answered by its button's text. Closing it takes neither. */
  async either<Text extends string>(message: string, left: Text, right: Text) {
    const buttons = { showCancelButton: true, cancelButtonText: left, confirmButtonText: right }
    const isRight = await ask({ message, ...buttons, closeOnClickOverlay: true })
    return isRight === undefined ? undefined : isRight ? right : left
  },

  alert: async (message: string, title?: string) => void (await ask({ title, message, confirmButtonText: '确定' })),
}
