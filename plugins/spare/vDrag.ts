import type { Directive } from 'vue'

/** A positioned element follows the finger. */
export const vDrag: Directive<HTMLElement> = {
  mounted(element) {
    let grip = { x: 0, y: 0 }
    element.addEventListener('touchstart', ({ touches: [finger] }) => {
      const { left, top } = getComputedStyle(element)
      grip = { x: finger!.clientX - parseFloat(left), y: finger!.clientY - parseFloat(top) }
    })
    // The page is held still once the finger moves, not before: that would swallow plain taps as well.
    element.addEventListener('touchmove', (event) => {
      event.preventDefault()
      const { clientX, clientY } = event.touches[0]!
      const place = { left: `${clientX - grip.x}px`, top: `${clientY - grip.y}px` }
      // An element that a style sheet places by `right` or `bottom` would otherwise be stretched.
      Object.assign(element.style, place, { right: 'auto', bottom: 'auto' })
    })
  },
}
