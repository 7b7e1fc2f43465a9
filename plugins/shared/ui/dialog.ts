import { closeDialog, showDialog, type DialogOptions } from 'vant/es/dialog'
import 'vant/es/dialog/style/index.mjs'
import { shallowRef } from 'vue'
import { reportUncaught } from '../server/failure'
import { holdFocus } from './frame/holdFocus'

interface Question {
  title?: string
  confirmText?: string
  cancelText?: string
  /** For what cannot be undone. */
  danger?: boolean
  /** Runs on a yes. The dialog stays until it has succeeded. */
  work?: () => Promise<unknown>
}

/** The question that is on the screen. */
const asked = shallowRef<DialogOptions>()
const id = holdFocus(() => asked.value, 'ot-dialog')

/** A step back, or a tap beside a dialog that allows it, closes it without an answer from the kit. */
const ask = (options: DialogOptions) =>
  new Promise<boolean | undefined>((resolve) => {
    function answer(yes?: boolean) {
      removeEventListener('popstate', dismiss)
      if (asked.value === options) asked.value = undefined
      resolve(yes)
    }
    function dismiss() {
      // The step back may have raised the next question by now.
      if (asked.value === options) closeDialog()
      answer()
    }
    // Not left to the kit, which would also close a question that this very step back has raised.
    addEventListener('popstate', dismiss)
    asked.value = options
    // The kit puts the text where an id belongs, which leaves the dialog without a name.
    const named = { id, 'aria-labelledby': undefined, 'aria-label': `${options.title ?? ''} ${options.message}`.trim() }
    const beside = { onClickOverlay: () => options.closeOnClickOverlay && dismiss() }
    showDialog({ ...options, ...named, ...beside, closeOnPopstate: false }).then(
      () => answer(true),
      () => answer(false),
    )
  })

const succeeds = (work: () => Promise<unknown>) =>
  work()
    .then(() => true, reportUncaught)
    .then(Boolean)

export const dialog = {
  confirm: (message: string, { title, confirmText = '确定', cancelText = '取消', danger, work }: Question = {}) =>
    ask({
      title,
      message,
      showCancelButton: true,
      confirmButtonText: confirmText,
      cancelButtonText: cancelText,
      confirmButtonColor: danger ? 'var(--ot-danger)' : undefined,
      beforeClose: work && ((button) => button !== 'confirm' || succeeds(work)),
    }).then(Boolean),

  /** Two ways to go on, answered by its button's text. Closing it takes neither. */
  async either<Text extends string>(message: string, left: Text, right: Text) {
    const buttons = { showCancelButton: true, cancelButtonText: left, confirmButtonText: right }
    const isRight = await ask({ message, ...buttons, closeOnClickOverlay: true })
    return isRight === undefined ? undefined : isRight ? right : left
  },

  alert: async (message: string, title?: string, confirmButtonText = '确定') =>
    void (await ask({ title, message, confirmButtonText })),
}
