// Building a block of rows and laying it out takes a slow phone several frames. So it is done while the thumb rests,
// a block at a time and the nearest first, and scrolling finds the rows ready.

/** How long the user has done nothing before the work begins. */
const REST = 200
/** Leaves room for a frame and a touch between two blocks. */
const PAUSE = 30

const waiting = new Map<Element, () => unknown>()
let timer: ReturnType<typeof setTimeout> | undefined

function resumeAfter(delay: number) {
  clearTimeout(timer)
  if (waiting.size) timer = setTimeout(prepareNearest, delay)
}

function prepareNearest() {
  const [nearest] = Array.from(waiting, ([block, prepare]) => ({
    block,
    prepare,
    distance: Math.abs(block.getBoundingClientRect().top),
  })).sort((a, b) => a.distance - b.distance)
  if (!nearest) return
  waiting.delete(nearest.block)
  nearest.prepare()
  resumeAfter(PAUSE)
}

for (const type of ['touchstart', 'scroll', 'input'])
  addEventListener(type, () => resumeAfter(REST), { capture: true, passive: true })

/** Runs `prepare` once, when it is the block's turn. Gives the way to call it off. */
export function atRest(block: Element, prepare: () => unknown) {
  waiting.set(block, prepare)
  resumeAfter(REST)
  return () => waiting.delete(block)
}
