// The map service's web script, as far as the apps use it. Screens use `places.ts` and `StreetMap.vue` instead.
import { loadScript } from '../helpers/script'
import { TransportFailure, untold } from '../server/failure'
import { settings } from '../settings'

/** In the map's own coordinates (BD-09). */
export interface MapPoint {
  lng: number
  lat: number
}

export interface NearbyPlace {
  title: string
  address: string
  point: MapPoint
}

export type AddressParts = Record<'province' | 'city' | 'district' | 'street' | 'streetNumber', string>
export type Suggestion = Record<'province' | 'city' | 'district' | 'street' | 'business', string>

export interface Surroundings {
  address: string
  addressComponents: AddressParts
  business: string
  surroundingPois?: NearbyPlace[]
}

/** How far around a point to look for named places, in metres, and for how many. */
export interface Reach {
  poiRadius?: number
  numPois?: number
}

export interface MapMarker {
  setAnimation(animation: number): void
}

export type MapEvent = 'click' | 'touchmove' | 'touchend' | 'dragend'

export interface MapView {
  /** Takes a point or the name of a city. */
  centerAndZoom(centre: MapPoint | string, zoom?: number): void
  panTo(point: MapPoint): void
  getCenter(): MapPoint
  addOverlay(marker: MapMarker): void
  clearOverlays(): void
  addControl(control: object): void
  enableScrollWheelZoom(): void
  enableContinuousZoom(): void
  disableDoubleClickZoom(): void
  enableDragging(): void
  disableDragging(): void
  addEventListener(type: MapEvent, listener: (event: { point: MapPoint }) => void): void
}

type Answer<Result> = (result: Result | null) => void
type Control = new (options?: { anchor: number }) => object

export interface MapService {
  Point: new (lng: number, lat: number) => MapPoint
  Map: new (element: HTMLElement, options?: { enableMapClick: boolean }) => MapView
  Marker: new (point: MapPoint) => MapMarker
  ScaleControl: Control
  CityListControl: Control
  NavigationControl: Control
  Convertor: new () => {
    translate(points: MapPoint[], from: number, to: number, done: Answer<{ status: number; points: MapPoint[] }>): void
  }
  Geocoder: new () => {
    getPoint(address: string, done: Answer<MapPoint>, city?: string): void
    getLocation(point: MapPoint, done: Answer<Surroundings>, reach?: Reach): void
  }
  Geolocation: new () => { getCurrentPosition(done: Answer<{ point: MapPoint }>): void; getStatus(): number }
  LocalCity: new () => { get(done: Answer<{ name: string }>): void }
  Autocomplete: new (options: { input: HTMLInputElement; location: MapView }) => {
    addEventListener(type: 'onconfirm', listener: (event: { item: { value: Suggestion } }) => void): void
    hide?(): void
    dispose?(): void
  }
  LocalSearch: new (
    map: MapView,
    options: { onSearchComplete: Answer<{ getPoi(index: number): NearbyPlace | undefined }> },
  ) => { search(text: string): void }
}

// The service's own numbers.
export const SUCCESS = 0
export const BOUNCE = 2
export const Corner = { topRight: 1, bottomLeft: 2 }
export const Datum = { gps: 1, national: 3, map: 5 }

declare global {
  interface Window {
    BMap?: MapService
    onBMapCallback?: () => void
  }
}

const PATIENCE = 15_000

/** The service answers by callback, and not at all when the connection is lost. */
export const answerOf = <Result>(ask: (answer: (result: Result) => void, fail: () => void) => unknown) =>
  new Promise<Result>((resolve, reject) => {
    const fail = () => reject(untold(new TransportFailure('地图服务暂时不可用')))
    setTimeout(fail, PATIENCE)
    ask(resolve, fail)
  })

let loading: Promise<MapService> | undefined

/** The service's global object. After a failure the next call tries again. */
export async function MP(): Promise<MapService> {
  // The script announces its object first, and fills it with a second request.
  if (window.BMap?.Map) return window.BMap
  return (loading ??= answerOf<MapService>(async (answer, fail) => {
    window.onBMapCallback = () => answer(window.BMap!)
    if (!settings.mapScriptUrl || !(await loadScript(`${settings.mapScriptUrl}&callback=onBMapCallback`))) fail()
  }).finally(() => (loading = undefined)))
}
