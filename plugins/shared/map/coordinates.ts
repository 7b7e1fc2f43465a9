// Conversions between the datums in use in China: the phone's GPS (WGS-84), the national one (GCJ-02) and the map's
// own (BD-09). Each takes and gives longitude, then latitude.
type Coordinates = [lng: number, lat: number]

const { PI, sin, cos, sqrt, abs, atan2, hypot } = Math

/** The ellipsoid of GCJ-02: its long half-axis and squared eccentricity. */
const [AXIS, ECCENTRICITY] = [6_378_245, 0.006_693_421_622_965_943]
const BD_TURN = (PI * 3000) / 180

const outOfChina = (lng: number, lat: number) => lng < 73.66 || lng > 135.05 || lat < 3.86 || lat > 53.55

/** How far GCJ-02 lies from WGS-84 at a place, in degrees. */
function offsetAt(lng: number, lat: number): Coordinates {
  if (outOfChina(lng, lat)) return [0, 0]
  const [x, y] = [lng - 105, lat - 35]
  const wave = (size: number, halfTurns: number) => (size * sin(halfTurns * PI) * 2) / 3
  const ripple = wave(20, 6 * x) + wave(20, 2 * x)
  const eastWaves = wave(20, x) + wave(40, x / 3) + wave(150, x / 12) + wave(300, x / 30)
  const northWaves = wave(20, y) + wave(40, y / 3) + wave(160, y / 12) + wave(320, y / 30)
  const east = 300 + x + 2 * y + 0.1 * x * x + 0.1 * x * y + 0.1 * sqrt(abs(x)) + ripple + eastWaves
  const north = -100 + 2 * x + 3 * y + 0.2 * y * y + 0.1 * x * y + 0.2 * sqrt(abs(x)) + ripple + northWaves

  const latitude = (lat * PI) / 180
  const flattening = 1 - ECCENTRICITY * sin(latitude) ** 2
  const parallelRadius = (AXIS / sqrt(flattening)) * cos(latitude)
  const meridianRadius = (AXIS * (1 - ECCENTRICITY)) / flattening ** 1.5
  return [(east * 180) / (parallelRadius * PI), (north * 180) / (meridianRadius * PI)]
}

export function wgs84togcj02(lng: number, lat: number): Coordinates {
  const [east, north] = offsetAt(lng, lat)
  return [lng + east, lat + north]
}

/** Right to a metre or two. */
export function gcj02towgs84(lng: number, lat: number): Coordinates {
  const [east, north] = offsetAt(lng, lat)
  return [lng - east, lat - north]
}

function turned(x: number, y: number, direction: 1 | -1): Coordinates {
  const radius = hypot(x, y) + direction * 0.00002 * sin(y * BD_TURN)
  const angle = atan2(y, x) + direction * 0.000003 * cos(x * BD_TURN)
  return [radius * cos(angle), radius * sin(angle)]
}

export function gcj02tobd09(lng: number, lat: number): Coordinates {
  const [x, y] = turned(lng, lat, 1)
  return [x + 0.0065, y + 0.006]
}

export const bd09togcj02 = (lng: number, lat: number) => turned(lng - 0.0065, lat - 0.006, -1)
