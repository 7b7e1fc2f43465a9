const MARKERS = ['/Shop/Register.aspx?k=', '/zhuce/?k=']

/** The mall and the key that a scanned registration code names; nothing for any other text. */
export function readMallCode(text: string) {
  const marker = MARKERS.find((one) => text.includes(one))
  if (!marker || !/^https?:\/\//i.test(text)) return
  try {
    return { Url: new URL(text).origin, Key: text.split(marker)[1]! }
  } catch {
    return
  }
}
