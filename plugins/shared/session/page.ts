type Page = 'index.html' | 'login.html'

/** The address of a page in the same folder as the current one. */
export const siblingPage = (page: Page, route = '') =>
  new URL(page, location.href).href + location.search + (route && `#${route}`)

// Both replace the page, so that "back" never returns to the one that was left.
export const turnPageToLogin = (route?: string) => location.replace(siblingPage('login.html', route))
export const turnPageToIndex = (route?: string) => location.replace(siblingPage('index.html', route))
