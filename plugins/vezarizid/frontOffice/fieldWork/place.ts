import { type MapPoint, phonePoint, placeAt } from '@shared/map/places'

/** What the fine-tune map hands back, as "map". */
export interface ChosenPlace extends MapPoint {
  title: string
  address: string
}

/** Where the phone is, and what lies around it; undefined when it cannot say. */
export async function placeOfPhone() {
  const point = await phonePoint()
  return point && { ...(await placeAt(point)), ...point }
}

/** Field work takes three pictures, which are kept under their full addresses. */
export const FIELD_PICTURES = { most: 3, target: 'AppAbsoluteIndex', fullText: '图片不能超过3张' }
