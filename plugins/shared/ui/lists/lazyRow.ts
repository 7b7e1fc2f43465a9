import type { Directive } from 'vue'

// The browser's own memory of a skipped row's height ends when its screen is covered, and the list would then
// come back at another row. So each row carries its last height itself.
const heights = new ResizeObserver((changes) => {
  for (const { target, contentRect } of changes) {
    const { height } = contentRect
    if (!height) continue
    const { style } = target as HTMLElement
    style.containIntrinsicSize = `${height}px`
    // Each lazy row is snapped to the screen's pixels by itself. Unless all step by whole ones, one covers the
    // bottom border of another.
    style.marginBottom = `${Math.round(height * devicePixelRatio) / devicePixelRatio - height}px`
  }
})

/** For the rows of a long list: those out of sight cost no layout or paint. Takes a guess at the height, in pixels. */
export const vLazyRow: Directive<HTMLElement, number> = {
  mounted(row, { value }) {
    Object.assign(row.style, { contentVisibility: 'auto', containIntrinsicSize: `${value}px` })
    heights.observe(row)
  },
  unmounted: (row) => heights.unobserve(row),
}
