/** The address if it is an http or https one: nothing else from outside may be framed or opened. */
export const webAddress = (address?: string | null) => (address && /^https?:\/\/./i.test(address) ? address : undefined)
