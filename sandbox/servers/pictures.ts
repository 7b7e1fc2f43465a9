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
