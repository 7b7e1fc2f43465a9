// An endless town on a grid. Its streets and places follow from their position, so nothing needs to be listed.
import type { MapPoint, NearbyPlace, Reach, Surroundings } from '../../../plugins/shared/map/service'

export const [PROVINCE, CITY] = ['浙江省', '杭州市']
/** Where the sandbox's phone stands. */
export const HOME: MapPoint = { lng: 120.2229, lat: 30.2121 }
/** The side of a block, in degrees. */
export const BLOCK = 0.005
/** The row of blocks that is water. */
export const RIVER = 6045

const words = (text: string) => text.split(' ')
const AVENUES = words('江南大道 丹枫路 闻涛路 之江路 秋涛路 文三路 学源街 石祥路 滨康路 滨安路 滨兴路 春晓路 滨和路')
const STREETS = words('江陵路 西兴路 风情大道 通惠路 火炬大道 信诚路 长河路 时代大道 江虹路 江晖路 泰安路')
const NAMES = words('星光 锦绣 春江 银泰 云栖 望江 康宁 明月 万通 新城 东方 启明 华庭 金桂 青禾 临江 远景')
const KINDS = words('大厦 汽配城 花园 广场 加油站 科技园 小学 医院 商务中心 物流园 酒店 公寓 停车场')

const nth = (list: string[], index: number) => list[Math.abs(index) % list.length]!
export const avenueName = (row: number) => nth(AVENUES, row + 3)
export const streetName = (column: number) => nth(STREETS, column + 1)
export const isPark = (column: number, row: number) => (column * 7 + row * 3) % 11 === 0

export function districtAt({ lng, lat }: MapPoint) {
  if (lat < RIVER * BLOCK) return lng < 120.25 ? '滨江区' : '萧山区'
  return lng < 120.19 ? '西湖区' : '上城区'
}

function addressAt(point: MapPoint) {
  const [district, street] = [districtAt(point), avenueName(Math.round(point.lat / BLOCK))]
  const streetNumber = `${(Math.abs(Math.round(point.lng * 10_000)) % 900) + 1}号`
  const addressComponents = { province: PROVINCE, city: CITY, district, street, streetNumber }
  return { addressComponents, address: Object.values(addressComponents).join('') }
}

/** The one named place of a block; none in the river. */
export function placeIn(column: number, row: number): NearbyPlace | undefined {
  if (row === RIVER) return
  const point = { lng: (column + 0.5) * BLOCK, lat: (row + 0.45) * BLOCK }
  const title = nth(NAMES, column + row * 5) + (isPark(column, row) ? '公园' : nth(KINDS, column * 3 + row))
  return { title, point, address: addressAt(point).address.replace(PROVINCE, '') }
}

/** Nearest first. */
function placesAround({ lng, lat }: MapPoint, blocks: number) {
  const steps = Array.from({ length: 2 * blocks + 1 }, (_, index) => index - blocks)
  const distance = ({ point }: NearbyPlace) => Math.hypot(point.lng - lng, point.lat - lat)
  return steps
    .flatMap((x) => steps.flatMap((y) => placeIn(Math.floor(lng / BLOCK) + x, Math.floor(lat / BLOCK) + y) ?? []))
    .sort((a, b) => distance(a) - distance(b))
}

export function surroundingsOf(point: MapPoint, { numPois = 10 }: Reach = {}): Surroundings {
  const onWater = Math.floor(point.lat / BLOCK) === RIVER
  const surroundingPois = onWater ? [] : placesAround(point, 2).slice(0, numPois)
  return { ...addressAt(point), business: onWater ? '钱塘江' : '西兴', surroundingPois }
}

/** Places that the text names, or else whose name or address holds it. */
export function search(text: string): NearbyPlace[] {
  const places = text.trim() ? placesAround(HOME, 8) : []
  const named = places.filter(({ title }) => text.includes(title))
  return named.length
    ? named
    : places.filter(({ title, address }) => (PROVINCE + address + title).includes(text.trim()))
}
