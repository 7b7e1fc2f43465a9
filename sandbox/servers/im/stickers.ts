// Faces, cats and cars. A sticker's number chooses its eyes, its mouth and its colour.
import { Content, route } from '../../core/http'

const line = (path: string) => `<path d="${path}"/>`

const BODIES: Record<string, string> = {
  ajmd: '<circle cx="50" cy="50" r="44"/>',
  xxy: '<path d="M14 8l26 14h20l26-14v46q0 38-36 38t-36-38z"/>',
  lt: '<path d="M24 14h52l12 28q8 2 8 12v26H84v10H70V80H30v10H16V80H4V54q0-10 8-12z"/>',
}
const EYES = ['M34 42v4M66 42v4', 'M28 44q6-8 12 0M60 44q6-8 12 0', 'M28 38l12 6l-12 6M72 38l-12 6l12 6']
const MOUTHS = ['M36 70q14-14 28 0', 'M34 60q16 18 32 0', 'M38 65h24', 'M44 62q6 10 12 0q-6-10-12 0']

// Three pairs of eyes and four mouths share no factor, so twelve numbers in a row give twelve
// different faces. Number 7 takes eyes 1, mouth 3 and hue 203.
route(/^\/stickers\/\w+\/\w+\.png$/, ({ path }) => {
  // Only the file name counts, not the folder before it: letters choose the body and digits the
  // number, so 'ajmd007.png' gives 'ajmd' and 7.
  const [, album = '', digits] = /\/([a-z]+)(\d+)\.png$/.exec(path) ?? []
  const number = Number(digits)
  const body = `<g fill="hsl(${number * 29},78%,68%)">${BODIES[album]}</g>`
  const face = line(EYES[number % EYES.length]!) + line(MOUTHS[number % MOUTHS.length]!)
  return new Content(
    'image/svg+xml',
    `<svg xmlns="http://www.w3.org/2000/svg" width="100" height="100" viewBox="0 0 100 100">${body}<g fill="none" stroke="#2b3140" stroke-width="6" stroke-linecap="round">${face}</g></svg>`,
  )
})
