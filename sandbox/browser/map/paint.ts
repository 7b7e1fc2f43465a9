/*
 * Draws the sandbox town onto a canvas for a given frame, and converts between map points and
 * pixels. `paint` finds the grid lines in sight, then lays ground, blocks with their houses and
 * places, roads and road names over one another in that order. Nothing is kept between calls, so
 * each change of the frame needs a full repaint.
 */
import type { MapPoint } from '../../../plugins/shared/map/service'
import { avenueName, BLOCK, isPark, placeIn, RIVER, streetName } from './town'

/** What is in sight: the centre, pixels per degree, and the size in pixels. */
export interface Frame {
  centre: MapPoint
  scale: number
  width: number
  height: number
}

/**
 * Latitude grows upwards and y downwards, hence the minus. At scale 1000, a point 0.1 degrees
 * north of the centre lies 100 pixels above the middle.
 */
export const pixelOf = ({ centre, scale, width, height }: Frame, { lng, lat }: MapPoint) =>
  [width / 2 + (lng - centre.lng) * scale, height / 2 - (lat - centre.lat) * scale] as const

/**
 * The exact inverse of `pixelOf`; a change to one must be mirrored in the other.
 */
export const pointAt = ({ centre, scale, width, height }: Frame, x: number, y: number): MapPoint => ({
  lng: centre.lng + (x - width / 2) / scale,
  lat: centre.lat - (y - height / 2) / scale,
})

/**
 * Numbers of the lines that enclose the range, one beyond each end where it falls inside a block:
 * from 2.3 to 5.6 blocks gives 2, 3, 4, 5, 6.
 */
function gridLines(from: number, to: number) {
  const first = Math.floor(from / BLOCK)
  return Array.from({ length: Math.ceil(to / BLOCK) - first + 1 }, (_, index) => first + index)
}

export function paint(canvas: HTMLCanvasElement, frame: Frame) {
  const { width, height, scale } = frame
  // Setting the size clears the canvas and resets its transform, so the scaling must follow it.
  // From then on the drawing is in CSS pixels.
  Object.assign(canvas, { width: width * devicePixelRatio, height: height * devicePixelRatio })
  const pen = canvas.getContext('2d')!
  pen.scale(devicePixelRatio, devicePixelRatio)
  Object.assign(pen, { font: '11px sans-serif', textAlign: 'center', textBaseline: 'middle' })

  // The bottom left and top right corners, as y = `height` is the southern edge.
  const [low, high] = [pointAt(frame, 0, height), pointAt(frame, width, 0)]
  const [columns, rows] = [gridLines(low.lng, high.lng), gridLines(low.lat, high.lat)]
  const corner = (column: number, row: number) => pixelOf(frame, { lng: column * BLOCK, lat: row * BLOCK })
  const side = BLOCK * scale
  // Every third line is a wider road: blocks of 100 pixels give 10 and 14, and from 140 pixels on
  // the widths stay at 14 and 19.6.
  const road = (line: number) => Math.min(side / 10, 14) * (line % 3 ? 1 : 1.4)
  const roadColour = (line: number) => (line % 3 ? '#fff' : '#fde3a7')

  function box(colour: string, x: number, y: number, w: number, h: number) {
    pen.fillStyle = colour
    pen.fillRect(x, y, w, h)
  }
  function label(colour: string, text: string, x: number, y: number) {
    pen.fillStyle = colour
    // Blocks of 80 pixels or less are too small for text, so every label is left out.
    if (side > 80) pen.fillText(text, x, y)
  }

  box('#f1efe9', 0, 0, width, height)
  for (const column of columns)
    for (const row of rows) {
      // Boxes are drawn downwards from the top left, which is the block's northern line, `row +
      // 1`.
      const [x, y] = corner(column, row + 1)
      const place = placeIn(column, row)
      // The extra pixel overlaps the neighbouring block and hides seams. River wins where a park
      // would lie in the same row.
      if (row === RIVER || isPark(column, row)) box(row === RIVER ? '#a9d3f5' : '#cde8c4', x, y, side + 1, side + 1)
      else
        for (const [house, left] of [0.14, 0.4, 0.66].entries()) {
          // Varies the houses without randomness, so that they keep their shape on every repaint.
          // The remainder 0 to 3 gives depths of 0.12 to 0.24 of a block; `Math.abs` keeps it from
          // going negative west or south of zero.
          const depth = 0.12 + (Math.abs(column * 5 + row * 3 + house * 7) % 4) * 0.04
          box('#e3e0d8', x + left * side, y + 0.15 * side, 0.2 * side, depth * side)
        }
      if (!place) continue
      const [placeX, placeY] = pixelOf(frame, place.point)
      label('#7f9cc4', '●', placeX, placeY)
      label('#55657d', place.title, placeX, placeY + 14)
    }

  // Roads come after the blocks, whose edges they cover.
  for (const column of columns)
    box(roadColour(column), corner(column, 0)[0] - road(column) / 2, 0, road(column), height)
  for (const row of rows) box(roadColour(row), 0, corner(0, row)[1] - road(row) / 2, width, road(row))
  for (const column of columns)
    for (const row of rows) {
      const [x, y] = corner(column, row)
      // Crossings alternate like a chessboard, so the two kinds of name do not collide: an odd sum
      // writes the avenue's name along the row, an even one the street's, one character below
      // another every 12 pixels.
      if ((column + row) % 2) label('#8a8577', avenueName(row), x + side / 2, y)
      else [...streetName(column)].forEach((sign, index) => label('#8a8577', sign, x, y - side * 0.65 + index * 12))
    }
}
