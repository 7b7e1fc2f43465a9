import { webAddress } from '@shared/helpers/webAddress'

const MARKERS = ['/Shop/Register.aspx?k=', '/zhuce/?k=']

/** The mall and the key that a scanned registration code names; nothing for any other text. */
export function readMallCode(text: string) {
  const marker = MARKERS.find((one) => text.includes(one))
  const address = webAddress(text)
  if (marker && address) return { Url: new URL(address).origin, Key: address.split(marker)[1]! }
}
