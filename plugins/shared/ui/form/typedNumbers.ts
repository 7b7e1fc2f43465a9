import { toast } from '../toast'

/** More than any shop's money or mileage, and as much as its server takes for a whole number. */
const MOST_DIGITS = 9

const wholeDigits = (number: string) => number.split('.')[0]!.replace(/\D/g, '').length

/** A Chinese keyboard types full-width digits and signs, and what is pasted may have a printer's minus. */
const plainText = (typed: string) => typed.normalize('NFKC').replace(/[−–—]/g, '-')

const HAS_THOUSANDS = /^[^\d.,]*[1-9]\d*(,\d{3})+(?![\d,])/

/** "。" and "，" also stand where the point belongs. "12，500" has its thousands parted, "12，5" and "0，125" do not. */
export function plainNumber(typed: string) {
  const text = plainText(typed).replace('。', '.')
  return HAS_THOUSANDS.test(text) ? text : text.replace(/^([^.,]*),([^.,]*)$/, '$1.$2')
}

/** Phones copy a mobile in groups, some with marks for the direction of writing. No search would find it so. */
const GROUPED = /^[\s\u202d]*(?:\+?86)?[\s-]*(1\d\d)[\s-]*(\d{4})[\s-]*(\d{4})[\s\u202c]*$/
export const plainMobile = (typed: string) => typed.replace(GROUPED, '$1$2$3')

/** What the input held before the last key. */
let before = ''
let isAtEnd = false
/** Where a comma was typed, which may have become a point. Only what follows tells whether it parts thousands. */
let comma = -1
/** Where a point was typed into a whole number. Its field doesn't keep it, and 120.5 would become 1205. */
let point = -1

const isNumber = (input: HTMLInputElement) => ['decimal', 'numeric'].includes(input.getAttribute('inputmode')!)

const withComma = (text: string) => (text[comma] === '.' ? `${text.slice(0, comma)},${text.slice(comma + 1)}` : text)

function remember({ target, isComposing }: Event & { isComposing?: boolean }) {
  if (!(target instanceof HTMLInputElement) || isComposing) return
  before = target.value
  isAtEnd = target.selectionStart === before.length
}

/** The box whose number stands as it was found. */
let found: Element | undefined

function find(input?: EventTarget | null) {
  found?.removeAttribute('data-found')
  found = input instanceof HTMLInputElement && isNumber(input) ? input : undefined
  found?.setAttribute('data-found', '')
}

/**
 * A number is typed anew: a 110 typed behind a 100 would make 100110. Backspace, or a key between its digits, corrects it. What
 * is typed over -436 is negative too, as many a phone's number keyboard has no minus, unless the box is one for counting.
 */
function replaceFound(input: HTMLInputElement) {
  const { value } = input
  const typed = value.slice(before.length)
  const isAdded = input === found && isAtEnd && value.startsWith(before)
  // A number keyboard's blank lies beside its Backspace.
  if (isAdded && !typed.trim()) return
  find()
  const isNegative = before.startsWith('-') && !typed.startsWith('-') && !input.closest('[data-counts]')
  if (isAdded) input.value = isNegative ? `-${typed}` : typed
}

function isFraction(input: HTMLInputElement) {
  const isWhole = input.inputMode === 'numeric'
  // ".5" is 0.5.
  if (isWhole && /^[.。．]/.test(input.value)) input.value = `0${input.value}`
  const { value } = input
  const isBehind = point > 0 && before.length === point && value.length > point && value.startsWith(before)
  if (!isBehind) point = isWhole ? plainText(value).search(/[.。]/) : -1
  return isBehind
}

function readNumber(input: HTMLInputElement, isPasted: boolean) {
  if (isFraction(input)) {
    toast.info('请输入整数')
    return before
  }
  const typed = isPasted ? input.value : withComma(input.value)
  comma = typed.search(/[,，]/)
  const text = plainNumber(typed)
  if (wholeDigits(text) <= Math.max(MOST_DIGITS, wholeDigits(before))) return text
  toast.info(`最多输入${MOST_DIGITS}位整数`)
  return before
}

/** A blank that is typed after a number parts it from the next one. */
const readPhone = ({ value }: HTMLInputElement) => (value.trimEnd() === before ? value : plainMobile(plainText(value)))

function tidy(event: Event & Partial<InputEvent>) {
  const { target, isComposing, inputType } = event
  if (!(target instanceof HTMLInputElement) || !(isNumber(target) || target.type === 'tel')) return
  // The kit's stepper would strip what is still being composed.
  if (isComposing) return event.stopPropagation()
  replaceFound(target)

  const text = isNumber(target) ? readNumber(target, inputType === 'insertFromPaste') : readPhone(target)
  if (text === target.value) return
  const { selectionEnd } = target
  target.value = text
  target.setSelectionRange(selectionEnd, selectionEnd)
}

function endComposing({ target }: Event) {
  if (target instanceof HTMLInputElement && isNumber(target)) target.dispatchEvent(new Event('input'))
}

/** The box that the present tap has entered. */
let tapped: EventTarget | null = null
/** The box that keeps the focus of the page while the user is in another app. */
let waiting: EventTarget | null = null

function begin({ target }: Event) {
  const isBack = target === waiting
  waiting = null
  // A call came between the 12 and the 5 of 125.
  if (isBack) return
  comma = point = -1
  tapped = target
  find(target)
}

function end({ target }: Event) {
  if (target === document.activeElement) waiting = target
  else find()
}

/** On some phones a box keeps the focus when a button is tapped, such as the + that changes its number. */
function press({ target, defaultPrevented }: Event) {
  if (!defaultPrevented && target !== document.activeElement) find(document.activeElement)
}

/**
 * The tap that enters a figure puts the caret behind it: between the digits of 10, a correction to 12 would make 20. Later
 * taps may put it anywhere but before the figure, as one beside a right-aligned figure would: a 4 typed to 50 would make 450.
 */
function toEnd({ target }: Event) {
  if (target instanceof HTMLInputElement && isNumber(target)) {
    const { selectionStart, selectionEnd, value } = target
    const isEntered = target === tapped && selectionStart === selectionEnd
    if (isEntered || selectionEnd === 0) target.setSelectionRange(value.length, value.length)
  }
  tapped = null
}

/** Sees every number and telephone number that is typed on the page, before its field does. */
export function readTypedNumbers() {
  addEventListener('focusin', begin, true)
  addEventListener('focusout', end, true)
  addEventListener('mousedown', press)
  addEventListener('click', toEnd, true)
  addEventListener('compositionstart', remember, true)
  addEventListener('beforeinput', remember, true)
  addEventListener('input', tidy, true)
  addEventListener('compositionend', endComposing, true)
}
