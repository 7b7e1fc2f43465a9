const DAY = 86_400_000

function write(name: string, value: string, expires: number) {
  document.cookie = `${name}=${escape(value)};expires=${new Date(expires).toUTCString()}`
}

/** Cookies last a day. Values are escaped in the old "%uXXXX" form, in which phones may already hold them. */
export const cookie = {
  setCookie: (name: string, value: string) => write(name, value, Date.now() + DAY),
  readCookie(name: string) {
    const pair = document.cookie.split('; ').find((entry) => entry.startsWith(`${name}=`))
    return pair ? unescape(pair.slice(name.length + 1)) : null
  },
  delCookie: (name: string) => write(name, '', 0),
}
