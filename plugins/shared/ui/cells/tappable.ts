import type { Directive } from 'vue'

/** For a block that acts as a button while the value holds, and cannot be one because it may contain others. */
export const vTappable: Directive<HTMLElement, unknown> = (block, { value }) => {
  if (value) {
    block.setAttribute('role', 'button')
    block.tabIndex = 0
    block.onkeydown = ({ key, target }) => void (key === 'Enter' && target === block && block.click())
  } else for (const name of ['role', 'tabindex']) block.removeAttribute(name)
}
