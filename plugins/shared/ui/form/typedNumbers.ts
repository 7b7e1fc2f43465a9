/** Phones copy a mobile in groups, some with marks for the direction of writing. No search would find it so. */
const GROUPED = /^[\s\u202d]*(?:\+?86)?[\s-]*(1\d\d)[\s-]*(\d{4})[\s-]*(\d{4})[\s\u202c]*$/

const isNumber = ({ inputMode }: HTMLInputElement) => ['decimal', 'numeric'].includes(inputMode)

function tidy(event: Event & Partial<InputEvent>) {
  const { target, isComposing, inputType } = event
  if (!(target instanceof HTMLInputElement) || isComposing) return
  const isPasted = inputType === 'insertFromPaste'
  let text = target.value
  // The kit drops the full-width digits of a Chinese keyboard.
  if (isNumber(target)) text = text.normalize('NFKC').replace('。', '.')
  else if (target.type === 'tel' && isPasted) text = text.replace(GROUPED, '$1$2$3')

  const point = target.inputMode === 'numeric' ? text.indexOf('.') : -1
  if (point >= 0) {
    // The kit would make 1205 of 120.5. Until the box is left, the point stays in it and keeps off what follows.
    text = text.slice(0, isPasted ? point : point + 1)
    if (!isPasted) event.stopPropagation()
  }
  if (text !== target.value) target.value = text
}

/** The box that the present tap has entered. */
let entered: EventTarget | null = null

/** The tap that enters a box puts the caret behind its number. It selects a 0, as a 5 typed to 0.00 would make 0.005. */
function placeCaret({ target }: Event) {
  if (target === entered && target instanceof HTMLInputElement && isNumber(target)) {
    const { length } = target.value
    target.setSelectionRange(Number(target.value) ? length : 0, length)
  }
  entered = null
}

/** Sees every number and telephone number that is typed on the page, before its field does. */
export function readTypedNumbers() {
  addEventListener('input', tidy, true)
  addEventListener('focusin', ({ target }) => (entered = target), true)
  addEventListener('click', placeCaret, true)
}
