/** An address from outside, if it is an http or https one. Any other might run a script when it is opened. */
export function webUrl(address?: string | null) {
  try {
    const url = new URL(address ?? '')
    return /^https?:$/.test(url.protocol) ? url : undefined
  } catch {
    return undefined
  }
}
