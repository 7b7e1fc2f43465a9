import type { Directive } from 'vue'

/** The kit's field cuts whatever it is given to its limit; a longer text that was stored must not lose its end. */
export const roomFor = (value: unknown, maxlength: number | string) =>
  Math.max(Number(maxlength), [...String(value ?? '')].length)

/** Puts a row's state on the input inside the kit's field, which passes no attributes on. */
export const vInputState: Directive<HTMLElement, Record<string, unknown>> = (field, { value }) => {
  const input = field.querySelector('input, textarea')
  for (const [name, state] of Object.entries(value)) {
    if (state == null) input?.removeAttribute(name)
    else input?.setAttribute(name, String(state))
  }
}
