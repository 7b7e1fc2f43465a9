import { Content, route } from '../core/http'
import { register } from '../core/world'

const FOLDER = 'upload/'

/** By path, for all servers that take uploads. */
export const pictures = register<Buffer>()
let lastNumber = 0

/** Takes Base64 text or a data address, and gives the path under which "/api/" and "/" serve it. */
export function storePicture(base64: string): string {
  const path = `${FOLDER}${++lastNumber}.jpg`
  pictures.set(path, Buffer.from(base64.replace(/^data:.*?,/, ''), 'base64'))
  return path
}

route(/^(\/api)?\/upload\//, ({ path }) => {
  const picture = pictures.get(path.slice(path.indexOf(FOLDER)))
  return new Content('image/jpeg', picture ?? '', picture ? 200 : 404)
})

/** A coloured disc with the brand's first character; no picture for a brand that is not among the known. */
export function brandLogo(brand = '', known: unknown[]) {
  const place = known.indexOf(brand)
  if (place < 0) return new Content('text/plain', '', 404)
  const disc = `<circle cx="20" cy="20" r="20" fill="hsl(${210 + place * 67},38%,48%)"/>`
  const letter = `<text x="20" y="26" font-size="18" font-family="sans-serif" fill="#fff" text-anchor="middle">${brand[0]}</text>`
  return new Content(
    'image/svg+xml',
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 40 40">${disc}${letter}</svg>`,
  )
}
