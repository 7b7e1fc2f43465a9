// How parts are shown: the company's key fields, and drawings that stand in for photos.
import type { PartKey } from '../../../../plugins/vezarizid/ui/cells/partLine'
import { Content, route } from '../../../core/http'
import { shopActions } from '../server'

const PART_KEYS: PartKey[] = [
  { FieldName: 'PartName', FontWeight: true, FontLineBreak: true, RowNo: 1 },
  { FieldName: 'PartCode', Title: '编码：', BgColor: '#eef1f5', FontColor: '#566074', RowNo: 2 },
  { FieldName: 'PartBrand', BgColor: '#eef1f5', FontColor: '#566074', RowNo: 3 },
]

/**
 * Drawn for a view box of 100 by 100, like the other shapes; only the body takes the colour.
 */
const can = (color: string) =>
  `<path fill="#39414f" d="M32 14h14v10H32z"/><path fill="${color}" d="M28 24h28l18 14v48H28z"/><path fill="#fff" d="M36 50h30v24H36z"/>`
const ring = (outer: string, inner: string) =>
  `<circle cx="50" cy="50" r="38" fill="${outer}"/><circle cx="50" cy="50" r="22" fill="${inner}"/><circle cx="50" cy="50" r="8" fill="#f4f1ea"/>`

/** By the inner code of the category. */
const DRAWINGS: Record<string, string> = {
  '0101': can('#d9a028'),
  '0102': can('#c4493d'),
  '0103': can('#3d8fc4'),
  '0201':
    '<rect x="30" y="20" width="40" height="60" rx="8" fill="#39414f"/><path fill="#e8c33c" d="M30 40h40v22H30z"/>',
  '0301': ring('#aab2bd', '#6b7380'),
  '0501': '<path fill="#39414f" d="M26 26h12v8H26zm36 0h12v8H62z"/><path fill="#2f6fb5" d="M16 34h68v42H16z"/>',
  '06': ring('#2b303a', '#c3c9d2'),
}

/**
 * The one place where the path is formed, so that the photo a part carries and the route that
 * serves it agree. The route adds /api/ in front.
 */
const pathOf = (category: string) => `upload/parts/${category}.svg`

/**
 * '0301' gives 'upload/parts/0301.svg'; '0202' has no drawing and gives undefined, so no part
 * points to a route that does not exist.
 */
export const photoOf = (category: string) => (category in DRAWINGS ? pathOf(category) : undefined)

// Runs once on loading and registers one route for each drawing, so a new entry in DRAWINGS needs
// nothing more.
for (const [category, drawing] of Object.entries(DRAWINGS)) {
  // Built ahead of the requests: the background fills the box first, or it would cover the
  // drawing.
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100" width="600" height="600"><path fill="#f4f1ea" d="M0 0h100v100H0z"/>${drawing}</svg>`
  route(`/api/${pathOf(category)}`, () => new Content('image/svg+xml', svg))
}

shopActions({ JC10024: () => PART_KEYS })
