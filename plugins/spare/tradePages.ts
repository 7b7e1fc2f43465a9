import { siblingPage } from '@shared/session/page'

export const showNav = (path: string) => ['/', '/shopMall', '/mycenter', '/message'].includes(path)

const NAMED_ROUTES = new Map([
  ['login', '/'],
  ['regist', '/Register'],
])

/** Says why, and then goes to an address, or to "login" or "regist". */
export function turnPage(message?: string, target?: string) {
  if (message) alert(message)
  if (!target) return
  const route = NAMED_ROUTES.get(target)
  location.replace(route ? siblingPage('login.html', route) : target)
}
