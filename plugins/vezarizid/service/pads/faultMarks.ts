// The marks of the fault diagram, between the drawing's frame and the bill's rows.
import { newGuid } from '@shared/helpers/ids'
import type { FaultRow } from '../records'

export const FRAME = { width: 300, height: 422 }
export const FAULTS = ['划痕', '凹陷', '破损']
export const MOST_OF_A_KIND = 8

/** By its top left corner. */
export interface Mark {
  kind: number
  left: number
  top: number
}

const kindOf = ({ ImageType }: FaultRow) => [0, 1].find((kind) => kind === Number(ImageType)) ?? 2

/** The rows count in a frame that lies on its side. Those that find no mark are the `surplus`. */
export function marksOf(rows: FaultRow[]) {
  const marks: Mark[] = []
  const surplus: FaultRow[] = []
  for (const row of rows) {
    const kind = kindOf(row)
    if (marks.filter((mark) => mark.kind === kind).length === MOST_OF_A_KIND) surplus.push(row)
    else marks.push({ kind, left: 288 - Number(row.ImageY), top: Number(row.ImageX) + 35 })
  }
  return { marks, surplus }
}

export const rowOf = ({ kind, left, top }: Mark): FaultRow => ({
  ID: newGuid(),
  ImageType: kind,
  ImageX: top - 35,
  ImageY: 288 - left,
})

export const isOnCar = ({ left, top }: Mark) => left >= 0 && left <= FRAME.width && top >= 0 && top <= FRAME.height
