// Wheels, slides and pull-to-refresh listen to touches only. At a desk, a dragging mouse plays the finger.
const DRAGGED = '.van-picker-column, .van-swipe, .van-pull-refresh, .van-swipe-cell, .chat-row'
const TAP_RANGE = 5

function touch(target: Element, type: string, { clientX, clientY }: PointerEvent) {
  const finger = { clientX, clientY, pageX: clientX, pageY: clientY }
  const event = new Event(type, { bubbles: true, cancelable: true })
  target.dispatchEvent(Object.assign(event, { touches: type === 'touchend' ? [] : [finger], changedTouches: [finger] }))
}

/** A finger that has moved does not also tap where it is lifted. */
function dropClick() {
  const drop = (click: Event) => click.stopPropagation()
  addEventListener('click', drop, true)
  setTimeout(() => removeEventListener('click', drop, true))
}

addEventListener('pointerdown', (down) => {
  const target = down.target as Element
  if (down.pointerType !== 'mouse' || down.button || !target.closest(DRAGGED)) return

  const move = (event: PointerEvent) => touch(target, 'touchmove', event)
  const lift = (up: PointerEvent) => {
    removeEventListener('pointermove', move)
    touch(target, 'touchend', up)
    if (Math.hypot(up.clientX - down.clientX, up.clientY - down.clientY) > TAP_RANGE) dropClick()
  }
  touch(target, 'touchstart', down)
  addEventListener('pointermove', move)
  addEventListener('pointerup', lift, { once: true })
})
