// Every picture of the mall is drawn on request, from the shape, the colour and the words in its address.
import { Content, route } from '../../../core/http'

const [DARK, GREY, STEEL, LIGHT] = ['#2b3140', '#6b7485', '#b4bcc9', '#e3e7ee']

/**
 * Calls draw with 0 up to count - 1 and joins the pieces of markup without a separator.
 */
const times = (count: number, draw: (index: number) => string) =>
  Array.from({ length: count }, (_, index) => draw(index)).join('')
/**
 * Turns copies about the centre of the 200 square, so the shape has to be drawn off centre. A
 * count of 12 puts one at every 30 degrees.
 */
const around = (count: number, shape: string) =>
  times(count, (index) => `<g transform="rotate(${(index * 360) / count} 100 100)">${shape}</g>`)
const tilted = (degrees: number, shapes: string) => `<g transform="rotate(${degrees} 100 100)">${shapes}</g>`
const box = (x: number, y: number, width: number, height: number, fill: string, round = 4) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${round}" fill="${fill}"/>`
const disc = (radius: number, fill: string, x = 100, y = 100) =>
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="${fill}"/>`
const area = (path: string, fill: string) => `<path d="${path}" fill="${fill}"/>`
/**
 * Unlike area this leaves the path unfilled, which suits open curves such as handles and cables.
 */
const line = (path: string, stroke: string, width: number) =>
  `<path d="${path}" fill="none" stroke="${stroke}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`
/**
 * The text goes into the markup as it is, so characters with a meaning in SVG must be gone before
 * this is called. The y value is the baseline, not the middle of the letters.
 */
const words = (text: string, x: number, y: number, size: number, fill = '#fff', anchor = 'middle') =>
  `<text x="${x}" y="${y}" font-size="${size}" font-weight="600" font-family="sans-serif" fill="${fill}" text-anchor="${anchor}">${text}</text>`

const pad = (ink: string) =>
  area('M32 78q68-44 136 0l-10 34q-58-22-116 0z', ink) +
  area('M46 80q54-30 108 0l-6 20q-48-17-96 0z', DARK) +
  line('M100 66v20', GREY, 3)

/** Each fills a square of 200, in the colour and with the name of its brand. */
const GOODS = {
  // One brake pad drawn twice, moved up by 14 and down by 48, makes the pair.
  pads: (ink: string) =>
    `<g transform="translate(0 -14)">${pad(ink)}</g><g transform="translate(0 48)">${pad(ink)}</g>`,
  // Later shapes cover earlier ones, so the order runs from the rim inwards. The holes lie 54 and
  // about 44 from the centre, between the hub of 33 and the edge of 62, and the bolts sit on the
  // hub.
  brakeDisc: (ink: string) =>
    disc(68, STEEL) +
    disc(62, LIGHT) +
    around(12, disc(2.5, GREY, 100, 46) + disc(2.5, GREY, 108, 57)) +
    disc(33, ink) +
    around(5, disc(4, LIGHT, 100, 78)) +
    disc(11, LIGHT),
  oilFilter: (ink: string, brand: string) =>
    box(60, 40, 80, 112, ink, 16) +
    box(56, 144, 88, 14, STEEL) +
    box(60, 82, 80, 34, '#fff', 0) +
    times(6, (index) => box(70 + index * 11, 48, 4, 22, '#ffffff44', 2)) +
    words(brand, 100, 105, 17, ink),
  // The fourteen pleats start at 46 and step by 8, so the last ends at 153, inside the paper that
  // reaches to 158.
  airFilter: (ink: string) =>
    tilted(
      -12,
      box(32, 56, 136, 88, ink, 12) +
        box(42, 66, 116, 68, '#fbf3d9') +
        times(14, (index) => box(46 + index * 8, 66, 3, 68, '#dcc88a', 0)),
    ),
  oil: (ink: string, brand: string) =>
    box(66, 30, 28, 18, DARK) +
    area('M62 46h40l40 22q6 4 6 12v78q0 10-10 10H62q-10 0-10-10V58q0-12 10-12z', ink) +
    line('M112 66l22 12v10', '#eef1f5', 8) +
    box(62, 102, 76, 52, '#fff') +
    words(brand, 100, 124, 17, ink) +
    box(76, 134, 48, 8, '#f0b429'),
  battery: (ink: string, brand: string) =>
    box(50, 48, 18, 16, '#d5453c') +
    box(132, 48, 18, 16, GREY) +
    box(36, 72, 128, 80, DARK, 6) +
    box(32, 60, 136, 20, ink) +
    box(50, 94, 100, 42, ink) +
    words(brand, 100, 122, 20),
  // Drawn upright and then turned by 40 degrees as a whole, which keeps the coordinates of the
  // rings and the thread simple.
  plug: (ink: string) =>
    tilted(
      40,
      box(95, 20, 10, 18, STEEL) +
        box(88, 36, 24, 62, '#fff', 8) +
        times(3, (index) => box(87, 46 + index * 9, 26, 4, ink, 2)) +
        box(80, 96, 40, 22, GREY) +
        box(87, 118, 26, 44, STEEL, 2) +
        times(6, (index) => box(85, 124 + index * 6, 30, 2, GREY, 1)) +
        line('M108 162v14h-9', GREY, 4),
    ),
  // Thirty tread blocks stand 12 degrees apart on the dark rubber, and five spokes 72 degrees
  // apart on the rim.
  tyre: (ink: string) =>
    disc(72, DARK) +
    around(30, box(98, 27, 4, 11, GREY, 1)) +
    disc(46, STEEL) +
    disc(40, '#454c5c') +
    around(5, area('M94 100l-3-40h18l-3 40z', LIGHT)) +
    disc(13, LIGHT) +
    disc(7, ink),
  wiper: (ink: string) =>
    tilted(
      -28,
      line('M24 92q76-36 152 0', DARK, 7) +
        box(86, 63, 28, 13, ink) +
        line('M40 134q60-30 120 0', DARK, 7) +
        box(86, 108, 28, 13, ink),
    ),
  // Each repeat goes 40 right and 40 back while sinking 16, so five of them wind the spring from
  // 50 down to 130.
  shock: (ink: string) =>
    tilted(
      35,
      disc(12, DARK, 100, 26) +
        disc(5, LIGHT, 100, 26) +
        box(96, 36, 8, 70, STEEL) +
        box(87, 96, 26, 68, DARK) +
        disc(12, DARK, 100, 172) +
        disc(5, LIGHT, 100, 172) +
        line(`M80 50${'l40 8l-40 8'.repeat(5)}`, ink, 6),
    ),
  lamp: (ink: string) =>
    area('M26 84q70-34 148-12q4 44-24 60H52q-22-16-26-48z', DARK) +
    disc(20, STEEL, 78, 102) +
    disc(13, '#fff', 78, 102) +
    disc(20, STEEL, 128, 100) +
    disc(13, '#cfe6ff', 128, 100) +
    line('M42 85q58-24 120-6', ink, 4),
  scanner: (ink: string) =>
    box(38, 48, 124, 92, ink, 14) +
    box(50, 58, 100, 64, DARK) +
    line('M58 96h22l8-22l12 36l8-18h34', '#6fe3a5', 3) +
    line('M100 140q0 26 36 22', DARK, 5) +
    box(134, 152, 26, 18, DARK),
}

/**
 * Taken from the keys above, so a new drawing becomes a permitted shape for the goods classes
 * without a second list.
 */
export type GoodsShape = keyof typeof GOODS

/**
 * Steps of 47 degrees set neighbouring colour numbers well apart. Hues wrap at 360, so colour 4
 * gives 400, which shows as 40.
 */
const inkOf = (colour: number, lightness = 46) => `hsl(${212 + colour * 47},58%,${lightness}%)`
const svg = (width: number, height: number, shapes: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}">${shapes}</svg>`

const OTHERS = {
  logo: (colour: number, text: string) =>
    svg(
      100,
      100,
      box(0, 0, 100, 100, inkOf(colour, 40), 0) + disc(70, '#ffffff1c', 100, 100) + words(text, 50, 61, 30),
    ),
  // The three doors start at 68, 160 and 252 and are 80 wide, so they end at 332, within the wall
  // that reaches to 350.
  front: (colour: number, text: string) =>
    svg(
      400,
      200,
      box(0, 0, 400, 200, inkOf(colour, 92), 0) +
        box(50, 60, 300, 124, '#fff', 0) +
        box(38, 32, 324, 48, inkOf(colour, 38)) +
        words(text, 200, 65, 24) +
        times(
          3,
          (door) =>
            box(68 + door * 92, 98, 80, 86, STEEL, 2) +
            times(6, (slat) => box(68 + door * 92, 108 + slat * 13, 80, 2, LIGHT, 0)),
        ) +
        box(0, 184, 400, 16, GREY, 0),
    ),
  banner(colour: number, text: string) {
    // The text packs title, note and goods shape, parted by upright bars. Parts left out become
    // blank.
    const [title = '', note = '', shape = ''] = text.split('|')
    // The own-key test keeps inherited names such as toString from being called as drawings. An
    // unknown or blank shape leaves the circle empty.
    const drawing = Object.hasOwn(GOODS, shape) ? GOODS[shape as GoodsShape](inkOf(colour), '') : ''
    return svg(
      470,
      200,
      box(0, 0, 470, 200, inkOf(colour, 30), 0) +
        disc(130, inkOf(colour, 92), 395, 100) +
        `<g transform="translate(275)">${drawing}</g>` +
        words(title, 28, 92, 30, '#fff', 'start') +
        words(note, 28, 126, 16, '#ffffffcc', 'start'),
    )
  },
}

/**
 * Yields just an address, and the drawing happens when that is requested. Encoding is needed
 * because the text may hold Chinese characters, or signs that would otherwise split the query.
 */
export const picture = (shape: GoodsShape | keyof typeof OTHERS, colour: number, text = '') =>
  `/mall/pictures/${shape}?colour=${colour}&text=${encodeURIComponent(text)}`

function draw(shape: string, colour: number, text: string) {
  // These drawings bring their own svg element and size, whereas the goods are bare shapes that
  // still need wrapping. An unknown shape falls through to undefined, which answer turns into a
  // 404.
  if (Object.hasOwn(OTHERS, shape)) return OTHERS[shape as keyof typeof OTHERS](colour, text)
  if (Object.hasOwn(GOODS, shape)) return svg(200, 200, GOODS[shape as GoodsShape](inkOf(colour), text))
}

const answer = (drawing?: string) => new Content('image/svg+xml', drawing ?? '', drawing ? 200 : 404)
/**
 * Drops the three characters that would break the text element or start an entity in it.
 */
const plain = (text = '') => text.replace(/[<>&]/g, '')

route(/^(\/api)?\/mall\/pictures\//, ({ path, query }) =>
  answer(draw(path.split('/').pop()!, Number(query.colour) || 0, plain(query.text))),
)

// The marks of lorry brands and of business types.
route(/^\/image\/public\/flags\/(syc|ysj)\//, ({ path }) => {
  // The last part of the path is split off before decoding, so an encoded slash stays part of the
  // name.
  const name = plain(decodeURIComponent(path.split('/').pop()!))
  // The first character picks one of eight colours, so a name keeps its colour on each request.
  // 解放.gif gives colour 3 and the words 解放.
  return answer(draw('logo', name.charCodeAt(0) % 8, name.replace('.gif', '').slice(0, 2)))
})
