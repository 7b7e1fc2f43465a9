import type { Directive } from 'vue'

// The browser's own memory of a skipped block's height ends when its screen is covered, and the list would then
// come back at another row. So each block carries its last height itself.
const heights = new ResizeObserver((changes) => {
  for (const { target, contentRect } of changes) {
    const { height } = contentRect
    if (!height) continue
    const { style } = target as HTMLElement
    style.containIntrinsicSize = `${height}px`
    // Each block is snapped to the screen's pixels by itself. Unless all step by whole ones, one covers the
    // bottom border of another.
    style.marginBottom = `${Math.round(height * devicePixelRatio) / devicePixelRatio - height}px`
  }
})

/** For a block that the browser skips while it is out of sight. Takes a guess at the height, in pixels. */
export const vKeepHeight: Directive<HTMLElement, number> = {
  mounted(block, { value }) {
    block.style.containIntrinsicSize = `${value}px`
    heights.observe(block)
  },
  unmounted: (block) => heights.unobserve(block),
}
