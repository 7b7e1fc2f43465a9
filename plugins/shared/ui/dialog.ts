import 'vant/es/dialog/style/index.mjs'
import IconClose from '~icons/tabler/x'
import { closeDialog, type DialogOptions, showDialog } from 'vant/es/dialog'
import { computed, h, shallowRef } from 'vue'
import { closeOnBack } from '../screens/overlays'
import { reportUncaught } from '../server/failure'
import { holdFocus } from './frame/holdFocus'

interface Question {
  title?: string
  /** Stands before the message, in bold. */
  lead?: string
  confirmText?: string
  /** Empty for 确定 alone. */
  cancelText?: string
  /** For what cannot be undone. */
  danger?: boolean
  /** Adds a close mark. */
  closable?: boolean
  /** Runs on a yes. The dialog stays until it has succeeded, and only that counts as a yes. */
  work?: () => Promise<unknown>
}

/** The question that is on the screen. */
const asked = shallowRef<DialogOptions>()
const id = holdFocus(() => asked.value, 'ot-dialog')
// A step back closes the question, and not the screen below it. `dismiss` does the closing, so that nothing is set here.
closeOnBack(computed({ get: () => asked.value, set: () => {} }))

async function succeeds(work: () => Promise<unknown>) {
  try {
    await work()
    return true
  } catch (error) {
    reportUncaught(error)
    return false
  }
}

/** Ends the open question when the next one comes: the kit has one dialog, and would forget the first. */
let giveWay: (() => void) | undefined

/** The kit's dialog has none of its own. */
function closeMark(onClick: () => void) {
  const corner = { class: 'ot-tap ot-muted', style: 'position: absolute; top: 0; right: 0' }
  return h('button', { ...corner, 'aria-label': '关闭', onClick }, h(IconClose))
}

/** Undefined when it was closed: by a step back, by its close mark, or by a tap beside it where that is allowed. */
const ask = (
  { lead, closable, ...options }: DialogOptions & Pick<Question, 'lead' | 'closable'>,
  work?: () => Promise<unknown>,
) =>
  new Promise<boolean | undefined>((resolve) => {
    giveWay?.()
    let working: Promise<boolean> | undefined
    // The work may ask a question of its own. Then this one ends at once, or the new buttons would stay locked.
    const replaced = new Promise<boolean>((release) => {
      giveWay = () => {
        answer(working)
        release(false)
      }
    })
    const beforeClose =
      work && ((button: string) => button !== 'confirm' || Promise.race([(working = succeeds(work)), replaced]))
    function answer(yes?: boolean | Promise<boolean>) {
      removeEventListener('popstate', dismiss)
      if (asked.value === options) asked.value = undefined
      resolve(yes)
    }
    function dismiss() {
      // The same step back may already have raised the next question.
      if (asked.value === options) closeDialog()
      answer(working)
    }
    // The kit's own way would close the next question, too, if this step back has already raised one.
    addEventListener('popstate', dismiss)
    asked.value = options
    // The kit puts the text where an id belongs, which leaves the dialog without a name.
    const label = [options.title, lead, options.message].filter(Boolean).join(' ')
    const named = { id, 'aria-labelledby': undefined, 'aria-label': label }
    const message = () =>
      h('p', [lead && h('b', `${lead}\n\n`), options.message as string, closable && closeMark(dismiss)])
    const beside = { onClickOverlay: () => options.closeOnClickOverlay && dismiss() }
    showDialog({ ...options, message, ...named, ...beside, beforeClose, closeOnPopstate: false }).then(
      () => answer(true),
      () => answer(false),
    )
  })

export const dialog = {
  confirm: (
    message: string,
    { title, lead, confirmText = '确定', cancelText = '取消', danger, closable, work }: Question = {},
  ) =>
    ask(
      {
        title,
        lead,
        closable,
        message,
        showCancelButton: !!cancelText,
        confirmButtonText: confirmText,
        cancelButtonText: cancelText,
        confirmButtonColor: danger ? 'var(--ot-danger)' : undefined,
      },
      work,
    ).then(Boolean),

  /** Two ways to go on, answered by its button's text. Closing it takes neither. */
  async either<Text extends string>(message: string, left: Text, right: Text) {
    const buttons = { showCancelButton: true, cancelButtonText: left, confirmButtonText: right }
    const isRight = await ask({ message, ...buttons, closeOnClickOverlay: true })
    if (isRight !== undefined) return isRight ? right : left
  },

  alert: async (message: string, title?: string, confirmButtonText = '确定') =>
    void (await ask({ title, message, confirmButtonText })),
}
