import type { MapEvent, MapMarker, MapPoint, MapView } from '../../../plugins/shared/map/service'
import { type Frame, paint, pixelOf, pointAt } from './paint'
import { HOME } from './town'

export function element<Tag extends keyof HTMLElementTagNameMap>(tag: Tag, cssText: string, textContent = '') {
  const made = Object.assign(document.createElement(tag), { textContent })
  made.style.cssText = cssText
  return made
}

export class Marker implements MapMarker {
  readonly pin = element(
    'div',
    'position:absolute;width:24px;height:24px;margin:-29px 0 0 -12px;border:7px solid #e5393f;background:#fff;' +
      'border-radius:50% 50% 0;transform:rotate(45deg);pointer-events:none',
  )
  constructor(readonly point: MapPoint) {}

  setAnimation() {
    this.pin.animate({ marginTop: ['-29px', '-38px', '-29px'] }, { duration: 700, iterations: 3 })
  }
}

/** Builds its own element on a map. */
export abstract class Control {
  abstract on(map: TownMap): HTMLElement
}

const ZOOMS = { least: 12, most: 19 }
/** Less than a real map's 2: this town has too little detail to be looked at from close by. */
const ZOOM_STEP = 1.25
const TAP_SLACK = 4

export class TownMap implements MapView {
  private centre?: MapPoint
  private zoom = ZOOMS.least
  private draggable = true
  private markers: Marker[] = []
  private readonly canvas = element('canvas', 'position:absolute;width:100%;height:100%;touch-action:none')
  private readonly events = new EventTarget()

  constructor(private readonly area: HTMLElement) {
    area.style.position = 'relative'
    area.append(this.canvas)
    new ResizeObserver(() => this.draw()).observe(area)
    this.canvas.onpointerdown = (down) => this.follow(down)
  }

  get frame(): Frame {
    const { clientWidth: width, clientHeight: height } = this.area
    return { centre: this.getCenter(), scale: 24_000 * ZOOM_STEP ** (this.zoom - 15), width, height }
  }

  /** As on the real map, nothing shows until it was given a centre. */
  private draw() {
    if (!this.centre) return
    paint(this.canvas, this.frame)
    for (const { pin, point } of this.markers) {
      const [x, y] = pixelOf(this.frame, point)
      Object.assign(pin.style, { left: `${x}px`, top: `${y}px` })
    }
    this.raise('drawn')
  }

  private raise(type: MapEvent | 'drawn', point = this.getCenter()) {
    this.events.dispatchEvent(Object.assign(new Event(type), { point }))
  }

  private follow(down: PointerEvent) {
    const { canvas, frame } = this
    let moved = false
    canvas.setPointerCapture(down.pointerId)
    canvas.onpointermove = ({ clientX, clientY }) => {
      const [dx, dy] = [clientX - down.clientX, clientY - down.clientY]
      if (!(moved ||= Math.hypot(dx, dy) > TAP_SLACK)) return
      this.raise('touchmove')
      if (this.draggable) this.panTo(pointAt(frame, frame.width / 2 - dx, frame.height / 2 - dy))
    }
    canvas.onpointerup = () => {
      canvas.onpointermove = canvas.onpointerup = null
      this.raise('touchend')
      this.raise(moved ? 'dragend' : 'click', pointAt(frame, down.offsetX, down.offsetY))
    }
  }

  zoomBy = (levels: number) => this.centerAndZoom(this.getCenter(), this.zoom + levels)

  centerAndZoom(centre: MapPoint | string, zoom = ZOOMS.least) {
    this.zoom = Math.max(ZOOMS.least, Math.min(zoom, ZOOMS.most))
    this.centre = typeof centre === 'string' ? HOME : centre
    this.draw()
  }

  panTo(point: MapPoint) {
    this.centre &&= point
    this.draw()
  }

  addOverlay(marker: Marker) {
    this.markers.push(marker)
    this.canvas.after(marker.pin)
    this.draw()
  }

  addEventListener(type: MapEvent | 'drawn', listener: (event: { point: MapPoint }) => void) {
    this.events.addEventListener(type, (event) => listener(event as Event & { point: MapPoint }))
  }

  getCenter = () => this.centre ?? HOME
  clearOverlays = () => this.markers.splice(0).forEach(({ pin }) => pin.remove())
  addControl = (control: Control) => this.area.append(control.on(this))
  enableScrollWheelZoom = () => void (this.canvas.onwheel = ({ deltaY }) => this.zoomBy(-Math.sign(deltaY)))
  enableDragging = () => void (this.draggable = true)
  disableDragging = () => void (this.draggable = false)
  // This map has neither.
  enableContinuousZoom() {}
  disableDoubleClickZoom() {}
}
