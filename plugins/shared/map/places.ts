// What the map service knows about places. Each call loads its script when needed, and rejects like a lost request.
import { type GpsPosition, nativeBridge } from '../host/nativeBridge'
import { Refusal, untold } from '../server/failure'
import {
  type AddressParts,
  answerOf,
  Datum,
  type MapPoint,
  MP,
  type NearbyPlace,
  type Reach,
  SUCCESS,
  type Surroundings,
} from './service'

export type { MapPoint, NearbyPlace }

export interface Place extends AddressParts {
  /** The whole address in one text. */
  address: string
  /** The nearest named place, or else the business area. */
  title: string
  nearby: NearbyPlace[]
}

/** The service's own points carry methods and more fields, which must not get into records. */
export const plainPoint = ({ lng, lat }: MapPoint): MapPoint => ({ lng, lat })

/** A point as records keep it, in numbers or texts; undefined unless both are there. */
export const toPoint = (lng: unknown, lat: unknown): MapPoint | undefined =>
  Number(lng) && Number(lat) ? { lng: Number(lng), lat: Number(lat) } : undefined

async function converted({ lng, lat }: MapPoint, from: number, to: number): Promise<MapPoint> {
  const { Convertor, Point } = await MP()
  const reply = await answerOf<{ status: number; points: MapPoint[] } | null>((answer) =>
    new Convertor().translate([new Point(lng, lat)], from, to, answer),
  )
  if (reply?.status !== SUCCESS || !reply.points[0]) throw untold(new Refusal('坐标转换失败'))
  return plainPoint(reply.points[0])
}

export const fromGps = ({ longitude: lng, latitude: lat }: GpsPosition) => converted({ lng, lat }, Datum.gps, Datum.map)
export const toNational = (point: MapPoint) => converted(point, Datum.map, Datum.national)

/** Where the host says the phone is; undefined when it cannot say. */
export async function phonePoint() {
  const position = await nativeBridge.LatAndLon()
  return position && fromGps(position)
}

export async function placeAt({ lng, lat }: MapPoint, reach?: Reach): Promise<Place> {
  const { Geocoder, Point } = await MP()
  const found = await answerOf<Surroundings | null>((answer) =>
    new Geocoder().getLocation(new Point(lng, lat), answer, reach),
  )
  if (!found) throw untold(new Refusal('地址解析失败'))
  const { province, city, district, street, streetNumber } = found.addressComponents
  const nearby = (found.surroundingPois ?? []).map(({ title, address, point }) => ({
    title,
    address,
    point: plainPoint(point),
  }))
  const title = nearby[0]?.title ?? found.business
  return { province, city, district, street, streetNumber, address: found.address, title, nearby }
}

/** Undefined for an address that the service cannot place. */
export async function pointOf(address: string, city?: string) {
  const { Geocoder } = await MP()
  const point = await answerOf<MapPoint | null>((answer) => new Geocoder().getPoint(address, answer, city))
  return point ? plainPoint(point) : undefined
}

/** Where the web view says the device is; undefined when the user refuses. */
export async function devicePoint() {
  const locator = new (await MP()).Geolocation()
  const found = await answerOf<{ point: MapPoint } | null>((answer) => locator.getCurrentPosition(answer))
  return found && locator.getStatus() === SUCCESS ? plainPoint(found.point) : undefined
}

/** The city of the device's network. */
export async function networkCity() {
  const { LocalCity } = await MP()
  return (await answerOf<{ name: string } | null>((answer) => new LocalCity().get(answer)))?.name
}
