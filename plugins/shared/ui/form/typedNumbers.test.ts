import { Stepper } from 'vant/es/stepper'
import { expect, it, test, vi } from 'vitest'
import { createApp, h, nextTick, ref, type Component } from 'vue'
import { delay } from '../../helpers/async'
import { watchToasts } from '../../../../tests/support/wire'
import OtInput from './OtInput.vue'
import OtStepper from './OtStepper.vue'
import { plainNumber, readTypedNumbers } from './typedNumbers'

it.each([
  ['１２３．５', '123.5'],
  ['－１２', '-12'],
  ['12。', '12.'],
  ['12，5', '12.5'],
  ['1，234.50', '1,234.50'],
  ['1,234', '1,234'],
  ['１，２３４', '1,234'],
  ['0，125', '0.125'],
  ['12,5', '12.5'],
  ['−12.5', '-12.5'],
])('reads %s as %s', (typed, plain) => expect(plainNumber(typed)).toBe(plain))

/**
 * Types into a control as a phone does, "⌫" for its backspace, "⇥" to leave it, "☎" to take a call and "⊕" for a stepper's
 * button, and gives what its model holds then. Some keyboards compose each key.
 */
async function typeInto(
  control: Component,
  { isComposing = false, start = '' as unknown, ...props },
  ...keys: string[]
) {
  const value = ref(start)
  const page = document.body.appendChild(document.createElement('div'))
  createApp(() =>
    h(control, { ...props, modelValue: value.value, 'onUpdate:modelValue': (next: unknown) => (value.value = next) }),
  ).mount(page)
  // Vue ignores what happens in the millisecond in which it began to listen.
  await delay(2)
  const input = page.querySelector('input')!
  const tell = (name: string) => input.dispatchEvent(new InputEvent(name, { bubbles: true, isComposing }))
  tell('focus')
  tell('focusin')
  await nextTick()
  for (const key of keys) {
    if (key === '☎') {
      const focused = vi.spyOn(document, 'activeElement', 'get').mockReturnValue(input)
      tell('focusout')
      tell('focusin')
      focused.mockRestore()
      continue
    }
    if (key === '⊕') {
      const focused = vi.spyOn(document, 'activeElement', 'get').mockReturnValue(input)
      const plus = page.querySelector('.van-stepper__plus')!
      for (const name of ['mousedown', 'click']) plus.dispatchEvent(new Event(name, { bubbles: true }))
      focused.mockRestore()
      await nextTick()
      continue
    }
    if (key === '⇥') {
      tell('blur')
      await nextTick()
      continue
    }
    if (isComposing) input.dispatchEvent(new CompositionEvent('compositionstart', { bubbles: true }))
    tell('beforeinput')
    input.value = key === '⌫' ? input.value.slice(0, -1) : input.value + key
    tell('input')
    if (isComposing) tell('compositionend')
    await nextTick()
  }
  return value.value
}

test('every control for a number takes digits of any width, and no more of them than an amount can have', async () => {
  readTypedNumbers()
  const toasts = watchToasts()
  expect(await typeInto(OtInput, { type: 'number' }, '１２', '。', '５')).toBe('12.5')
  expect(await typeInto(OtInput, { type: 'number' }, ...'1，234，567')).toBe('1234567')
  expect(await typeInto(OtInput, { type: 'number' }, ...'0，125')).toBe('0.125')
  expect(await typeInto(OtInput, { type: 'tel' }, '１３８００００１２３４')).toBe('13800001234')
  expect(await typeInto(Stepper, { integer: true }, '２')).toBe(2)
  expect(await typeInto(Stepper, {}, ...'2，500')).toBe(2500)
  expect(await typeInto(Stepper, { isComposing: true }, ...'２，5')).toBe(2.5)
  expect(await typeInto(OtInput, { type: 'digit' }, ...'1,234')).toBe('1234')
  expect(toasts).toEqual([])

  expect(await typeInto(OtInput, { amount: true }, '123456789', '0', '.5')).toBe('123456789.5')
  expect(toasts).toEqual(['info: 最多输入9位整数'])
  expect(await typeInto(OtInput, { type: 'digit' }, ...'120.5')).toBe('120')
  expect(await typeInto(OtInput, { type: 'digit' }, ...'120。5⌫3')).toBe('123')
  expect(await typeInto(OtInput, { type: 'digit' }, ...'.5')).toBe('0')
  expect(await typeInto(OtInput, { type: 'number', start: 100 }, ...'110')).toBe('110')
  expect(await typeInto(OtInput, { type: 'number', start: 2.5 }, ...'⌫7')).toBe('2.7')
  expect(await typeInto(OtInput, { type: 'number', start: 100 }, ...'☎12☎5')).toBe('125')
  expect(await typeInto(OtInput, { type: 'number', start: -436 }, ...'400')).toBe('-400')
  expect(await typeInto(OtInput, { type: 'tel' }, ' 138 0571 0007 ')).toBe('13805710007')
  expect(await typeInto(OtInput, { start: '浙A7N888', neutral: '浙A7N888' }, '顾', '明')).toBe('顾明')
  expect(await typeInto(OtStepper, { start: 2, integer: true }, ...'⌫1.5')).toBe(1)
  expect(await typeInto(OtStepper, { start: 2, integer: true }, ...'⌫.5')).toBe(1)
  expect(await typeInto(OtStepper, { start: 2.5, integer: true }, ...'⌫7')).toBe(2.7)
  expect(await typeInto(OtStepper, { start: 12, allowEmpty: true }, ...'⌫⌫⇥')).toBe(12)
})

test.each([
  ['\u202d+86 138-0571 0007\u202c', '13805710007'],
  ['0571-8888 1234', '0571-8888 1234'],
  ['13805710007 13905710008', '13805710007 13905710008'],
])('a telephone number that is typed or pasted as %s is kept as %s', async (text, kept) => {
  expect(await typeInto(OtInput, { type: 'tel' }, text)).toBe(kept)
  expect(await typeInto(OtInput, { type: 'tel' }, ...text)).toBe(kept)
})

test.each([
  [2.5, '⌫7', 2.7],
  [3, '⌫.5', 0.5],
  [12, '⌫⌫', 1],
  [2, '50', 20],
  [-5, '⌫⇥', 0],
  [0, '3', 3],
  [1, '4', 4],
  [20, '3', 3],
  [1, '⇥', 1],
  [12, '9', 9],
  [19, '⌫7', 17],
  [12, ' ⇥', 12],
  [5, '3⊕12', 12],
])('a stepper at %s does not rewrite what is typed: %s gives %s', async (start, keys, amount) =>
  expect(await typeInto(OtStepper, { start, min: -20, max: 20 }, ...keys)).toBe(amount),
)

test.each([
  [-1, '1⇥', -1],
  [-3, '⌫⌫3⇥', -3],
  [-3, '⌫⌫2⇥', -2],
  [-3, '⌫⌫5⇥', -3],
  [-2, '1⇥', -1],
  [-3, '⌫⌫⇥', 0],
])('a return of %s pieces, typed over without its minus as %s, gives back %s', async (start, keys, amount) =>
  expect(await typeInto(OtStepper, { start, min: -3, max: 0 }, ...keys)).toBe(amount),
)
