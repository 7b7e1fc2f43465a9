/*
 * Plays typing and pasting into real inputs and compares what the model holds afterwards.
 * `typeInto` edits the box at its caret and sends the events that a browser would, so the
 * page-wide listeners act first and the control's own handlers after them.
 */
import { Stepper } from 'vant/es/stepper'
import { beforeAll, expect, test } from 'vitest'
import { type Component, createApp, h, nextTick, ref } from 'vue'
import { delay } from '../../helpers/async'
import OtInput from './OtInput.vue'
import OtStepper from './OtStepper.vue'
import { readTypedNumbers } from './typedNumbers'

// Once is enough: the listeners sit on the window and see the boxes of every test.
beforeAll(readTypedNumbers)

/** Types into a control, "⌫" for its backspace and "⇥" to leave it, and gives what its model holds then. */
async function typeInto(
  control: Component,
  { start = '' as unknown, inputType = 'insertText', ...props },
  keys: string[],
) {
  const value = ref(start)
  const page = document.body.appendChild(document.createElement('div'))
  createApp(() =>
    h(control, { ...props, modelValue: value.value, 'onUpdate:modelValue': (next: unknown) => (value.value = next) }),
  ).mount(page)
  // Vue ignores what happens in the millisecond in which it began to listen.
  await delay(2)
  const input = page.querySelector('input')!
  const tell = (name: string) => input.dispatchEvent(new InputEvent(name, { bubbles: true, inputType }))
  // The order matters: `focusin` notes the box, and `click` places the caret only in a box so
  // noted. Behind 10 a 5 makes 105, while 0.00 is selected whole and replaced.
  for (const name of ['focus', 'focusin', 'click']) tell(name)
  await nextTick()
  for (const key of keys) {
    if (key === '⇥') tell('blur')
    else {
      const [from, to] = [input.selectionStart ?? 0, input.selectionEnd ?? 0]
      if (key === '⌫') input.setRangeText('', from === to ? from - 1 : from, to, 'end')
      else input.setRangeText(key, from, to, 'end')
      // `setRangeText` fires no event of its own.
      tell('input')
    }
    // Lets Vue write the model back into the box before the next key, so a control that rewrites
    // what is typed would be caught.
    await nextTick()
  }
  return value.value
}

// In '120。⌫⌫3' the box keeps '120.' after the point, so the first backspace takes the point, the
// second the 0, and the 3 makes 123.
test.each([
  ['full-width digits are plain ones', OtInput, { type: 'number' }, '１２。５', '12.5'],
  ['also between two buttons', Stepper, {}, '⌫２。５', 2.5],
  ['the caret stands behind a number', OtInput, { type: 'number', start: 10 }, '5', '105'],
  ['a 0 is typed over', OtInput, { type: 'number', start: '0.00' }, '5', '5'],
  ['a whole number ends at its point', OtInput, { type: 'digit' }, '120.5', '120'],
  ['and can then be corrected', OtInput, { type: 'digit' }, '120。⌫⌫3', '123'],
  ['so does a whole quantity', OtStepper, { start: 2, integer: true }, '⌫1.5', 1],
  ['a preset gives way to the first key', OtInput, { start: '浙A7N888', neutral: '浙A7N888' }, '顾明', '顾明'],
])('%s', async (_rule, control, props, keys, entered) =>
  expect(await typeInto(control, props, [...keys])).toBe(entered),
)

// A pasted mobile loses its +86, its gaps and its direction marks. A landline or two mobiles in a
// row do not fit the pattern and stay as they are.
test.each([
  ['digit', '12345.6', '12345'],
  ['tel', '\u202d+86 138-0571 0007\u202c', '13805710007'],
  ['tel', '0571-8888 1234', '0571-8888 1234'],
  ['tel', '13805710007 13905710008', '13805710007 13905710008'],
])('into a box for %s, %s is pasted as %s', async (type, text, kept) =>
  expect(await typeInto(OtInput, { type, inputType: 'insertFromPaste' }, [text])).toBe(kept),
)

// An emptied box keeps the last amount until it is left: 12 goes to 1 and stays there, but -5
// emptied and left gives 0. Typing 50 behind 2 passes the maximum and gives 20.
test.each([
  [2.5, '⌫7', 2.7],
  [3, '⌫.5', 0.5],
  [12, '⌫⌫', 1],
  [2, '50', 20],
  [-5, '⌫⌫⇥', 0],
  [1, '⇥', 1],
])('a stepper at %s does not rewrite what is typed: %s gives %s', async (start, keys, amount) =>
  expect(await typeInto(OtStepper, { start, min: -20, max: 20 }, [...keys])).toBe(amount),
)

// With no positive amount allowed, a typed 2 is taken as -2, and a 5 ends at the limit of -3.
test.each([
  [-1, '⌫⌫1⇥', -1],
  [-3, '⌫⌫2⇥', -2],
  [-3, '⌫⌫5⇥', -3],
  [-3, '⌫⌫⇥', 0],
])('a return of %s pieces, typed over without its minus as %s, gives back %s', async (start, keys, amount) =>
  expect(await typeInto(OtStepper, { start, min: -3, max: 0 }, [...keys])).toBe(amount),
)
