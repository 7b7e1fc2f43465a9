// Stands in for the map service's web script. Pages fetch it from the address in their settings.
import { bd09togcj02, gcj02tobd09, wgs84togcj02 } from '../../../plugins/shared/map/coordinates'
import type { MapService, Suggestion } from '../../../plugins/shared/map/service'
import { CITY, districtAt, HOME, PROVINCE, search, surroundingsOf } from './town'
import { Control, element, Marker, TownMap } from './view'

/**
 * The instance type behind a constructor in `MapService`, by which the classes here are checked
 * against the interface that the pages use.
 */
type Member<Name extends keyof MapService> = InstanceType<MapService[Name]>

const CARD = 'position:absolute;background:#fff;border-radius:6px;box-shadow:0 1px 4px #0003;font-size:13px;'
const METRES_PER_DEGREE = 96_000
const REFUSED = 6
/** The service's number for GCJ-02, which is only asked for from its own datum. */
const NATIONAL = 3

/**
 * Answers after 30 ms, so that a callback never runs before the call that asked for it has
 * returned, as with a real service.
 */
const soon = <Result>(done: (result: Result) => void, result: Result) => void setTimeout(() => done(result), 30)

function button(text: string, cssText: string, onclick: () => void) {
  return Object.assign(element('button', `display:block;min-width:40px;height:40px;${cssText}`, text), { onclick })
}

class NavigationControl extends Control {
  on(map: TownMap) {
    const card = element('div', `${CARD}top:12px;left:12px;font-size:20px`)
    card.append(
      button('+', '', () => map.zoomBy(1)),
      button('−', 'border-top:1px solid #eee', () => map.zoomBy(-1)),
    )
    return card
  }
}

class CityListControl extends Control {
  /**
   * An arrow field instead of a method, but called the same way. The button passes the city's
   * name, not a point.
   */
  on = (map: TownMap) => button(CITY, `${CARD}top:12px;right:12px;padding:0 12px`, () => map.centerAndZoom(CITY))
}

class ScaleControl extends Control {
  on(map: TownMap) {
    const bar = element(
      'div',
      'position:absolute;bottom:12px;left:12px;width:60px;border-bottom:2px solid;font-size:11px',
    )
    // Each drawing relabels the bar, which stays 60 pixels wide. Six pixels' worth of metres is
    // rounded and then multiplied by 10, giving steps of ten metres: at 96,000 pixels per degree
    // that is 6, shown as 60 米.
    map.addEventListener('drawn', () => {
      bar.textContent = `${Math.round((6 * METRES_PER_DEGREE) / map.frame.scale) * 10} 米`
    })
    return bar
  }
}

/**
 * Suggests places below an input. Typing rebuilds the list from the town's search; a tap on a row
 * hides it and hands the suggestion to the listener. Enter or leaving the input hides it as well.
 */
class Autocomplete implements Member<'Autocomplete'> {
  private readonly list = element('div', `${CARD}position:fixed;left:12px;right:12px`)
  private confirm?: (event: { item: { value: Suggestion } }) => void

  constructor({ input }: { input: HTMLInputElement }) {
    input.addEventListener('keydown', ({ key }) => key === 'Enter' && this.hide())
    input.addEventListener('blur', this.hide)
    input.addEventListener('input', () => this.suggest(input))
    // Keeps the focus in the input, so that the list is still there when the tap ends.
    this.list.onmousedown = (event) => event.preventDefault()
  }

  /**
   * Runs on every input event and reuses the one list element, so old rows are emptied out before
   * at most six new ones go in.
   */
  private suggest(input: HTMLInputElement) {
    const rows = search(input.value).map(({ title, point }) => {
      const value = { province: PROVINCE, city: CITY, district: districtAt(point), street: '', business: title }
      return button(`${title} · ${value.district}`, 'width:100%;padding:0 14px;text-align:left', () => {
        this.hide()
        // Without a listener the tap merely closes the list.
        this.confirm?.({ item: { value } })
      })
    })
    // The list is fixed to the viewport, and so is the rectangle measured here; no scroll offset
    // may be added.
    this.list.style.top = `${input.getBoundingClientRect().bottom + 12}px`
    this.list.textContent = ''
    this.list.append(...rows.slice(0, 6))
    document.body.append(this.list)
  }

  /**
   * The event type is ignored and one listener is kept: a second call replaces the first.
   */
  addEventListener: Member<'Autocomplete'>['addEventListener'] = (_type, listener) => (this.confirm = listener)
  hide = () => this.list.remove()
  /**
   * Must stay below `hide`, because fields are initialised in order and this one copies its value.
   */
  dispose = this.hide
}

window.BMap = {
  Map: TownMap,
  Marker,
  NavigationControl,
  CityListControl,
  ScaleControl,
  Autocomplete,
  Point: class {
    constructor(
      readonly lng: number,
      readonly lat: number,
    ) {}
  },
  Convertor: class {
    /**
     * The source datum is ignored and inferred from the target: for GCJ-02 the points are taken as
     * BD-09, for anything else as WGS-84, which reaches BD-09 by way of GCJ-02.
     */
    translate: Member<'Convertor'>['translate'] = (points, _from, to, done) => {
      const converted = points.map(({ lng, lat }) =>
        to === NATIONAL ? bd09togcj02(lng, lat) : gcj02tobd09(...wgs84togcj02(lng, lat)),
      )
      soon(done, { status: 0, points: converted.map(([lng, lat]) => ({ lng, lat })) })
    }
  },
  Geocoder: class {
    /**
     * The first hit counts, and an address without one answers null.
     */
    getPoint: Member<'Geocoder'>['getPoint'] = (address, done) => soon(done, search(address)[0]?.point ?? null)
    getLocation: Member<'Geocoder'>['getLocation'] = (point, done, reach) => soon(done, surroundingsOf(point, reach))
  },
  // Refused whenever the host has no position either.
  Geolocation: class {
    /**
     * Only an empty string as the host's answer refuses. A missing answer or null still gives 0.
     */
    getStatus = () => (window.sandboxHost.answers.LatAndLon === '' ? REFUSED : 0)
    /**
     * Gives the home point even when the status is a refusal, so callers have to ask `getStatus`
     * as well.
     */
    getCurrentPosition: Member<'Geolocation'>['getCurrentPosition'] = (done) => soon(done, { point: HOME })
  },
  LocalCity: class {
    get: Member<'LocalCity'>['get'] = (done) => soon(done, { name: CITY })
  },
  LocalSearch: class {
    search: (text: string) => void
    constructor(...[, { onSearchComplete }]: ConstructorParameters<MapService['LocalSearch']>) {
      // `getPoi` searches anew at each call and gives undefined past the last hit, which is how a
      // caller can tell where the results end.
      this.search = (text) => soon(onSearchComplete, { getPoi: (index: number) => search(text)[index] })
    }
  },
}
