/**
 * Measures an element and tells whether it has a class. The box of an HTML element counts from its
 * offset parent, that of an SVG element from the viewport. Without an element or a name the answer
 * is false.
 */
export function getRect(element: HTMLElement | SVGElement) {
  if (element instanceof HTMLElement)
    return {
      top: element.offsetTop,
      left: element.offsetLeft,
      width: element.offsetWidth,
      height: element.offsetHeight,
    }
  // An SVG element has no `offsetTop` and its like.
  const { top, left, width, height } = element.getBoundingClientRect()
  return { top, left, width, height }
}

export function hasClass(element?: Element | null, name?: string) {
  if (!element || !name) return false
  if (name.includes(' ')) throw new Error('className should not contain space.')
  return element.classList.contains(name)
}
