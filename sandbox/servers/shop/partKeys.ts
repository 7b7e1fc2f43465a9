/*
 * Tells the client which fields of a part to show and in which rows, and serves the photos of
 * parts. One drawing is registered as a route, and the photo list refers to it by the same path.
 */
import type { PartKey } from '../../../plugins/shared/ui/cells/partLine'
import { Content, route } from '../../core/http'
import { shopActions } from './server'

const PART_KEYS: PartKey[] = [
  { FieldName: 'PartName', FontWeight: true, FontLineBreak: true, RowNo: 1 },
  { FieldName: 'PartCode', Title: '编码：', BgColor: '#eef1f5', FontColor: '#566074', RowNo: 2 },
  { FieldName: 'PartBrand', BgColor: '#fef3e2', FontColor: '#b45309', RowNo: 3 },
]

/**
 * Kept without the /api/ prefix, which only the route adds.
 */
const PHOTO = 'upload/parts/brakeDisc.svg'

route(
  `/api/${PHOTO}`,
  () =>
    new Content(
      'image/svg+xml',
      `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100" width="600" height="600">
      <path fill="#f4f1ea" d="M0 0h100v100H0z"/><circle cx="50" cy="50" r="40" fill="#aab2bd"/>
      <circle cx="50" cy="50" r="22" fill="#6b7380"/><circle cx="50" cy="50" r="8" fill="#f4f1ea"/></svg>`,
    ),
)

/** By the part's id. */
const PHOTOS: Record<string, string[]> = { 'part-brake-disc': [PHOTO] }

shopActions({
  JC10024: () => PART_KEYS,
  // A part without photos gives an empty list, not an error.
  TY01006: ({ PartID }) => (PHOTOS[String(PartID)] ?? []).map((Pic) => ({ Pic })),
})
