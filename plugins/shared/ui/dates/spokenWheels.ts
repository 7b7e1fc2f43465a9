import type { Directive } from 'vue'

const UNITS = ['年', '月', '日', '时', '分']
const AROUND = 3

/** To a screen reader the kit's wheels are one run of hundreds of buttons. This leaves it those in sight, named. */
export const vSpokenWheels: Directive<HTMLElement> = (picker) =>
  picker.querySelectorAll('ul').forEach((wheel, place) => {
    wheel.setAttribute('role', 'radiogroup')
    wheel.setAttribute('aria-label', UNITS[place]!)
    const options = [...wheel.querySelectorAll('li')]
    const chosen = options.findIndex((option) => option.matches('.van-picker-column__item--selected'))
    options.forEach((option, index) => {
      option.tabIndex = -1
      option.setAttribute('role', 'radio')
      option.setAttribute('aria-label', `${parseInt(option.textContent)}${UNITS[place]}`)
      option.setAttribute('aria-checked', String(index === chosen))
      option.setAttribute('aria-hidden', String(Math.abs(index - chosen) > AROUND))
    })
  })
