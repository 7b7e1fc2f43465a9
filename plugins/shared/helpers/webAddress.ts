/** An address from outside, if it is an http or https one. Any other might run a script when it is framed or opened. */
export function webAddress(address: unknown) {
  const text = typeof address === 'string' ? address.trim() : ''
  try {
    return /^https?:\/\//i.test(text) && new URL(text) ? text : undefined
  } catch {
    return undefined
  }
}
