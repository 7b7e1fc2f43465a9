import { toast } from '../toast'

/** More than any shop's money or mileage, and as much as its server takes for a whole number. */
const MOST_DIGITS = 9

const wholeDigits = (number: string) => number.split('.')[0]!.replace(/\D/g, '').length

/**
 * A Chinese keyboard types full-width digits, and "。" or "，" where the point belongs. What is pasted may have a
 * printer's minus, and a comma before its thousands.
 */
export const plainNumber = (typed: string) =>
  typed
    .replace(/[−–—]/, '-')
    .replace('。', '.')
    .replace(/^([^.．,，]*)，(?!\d{3}$|[０-９]{3}$)([^.．,，]*)$/, '$1.$2')
    .normalize('NFKC')

/** What the input held before the last key. */
let before = ''

function remember({ target }: Event) {
  if (target instanceof HTMLInputElement) before = target.value
}

function tidy({ target, isComposing }: Event & { isComposing?: boolean }) {
  if (!(target instanceof HTMLInputElement) || isComposing) return
  const isNumber = ['decimal', 'numeric'].includes(target.getAttribute('inputmode')!)
  if (!isNumber && target.type !== 'tel') return

  let text = plainNumber(target.value)
  if (isNumber && wholeDigits(text) > Math.max(MOST_DIGITS, wholeDigits(before))) {
    toast.info(`最多输入${MOST_DIGITS}位整数`)
    text = before
  }
  if (text === target.value) return
  const { selectionEnd } = target
  target.value = text
  target.setSelectionRange(selectionEnd, selectionEnd)
}

/** Sees every number and telephone number that is typed on the page, before its field does. */
export function readTypedNumbers() {
  addEventListener('beforeinput', remember, true)
  addEventListener('input', tidy, true)
}
