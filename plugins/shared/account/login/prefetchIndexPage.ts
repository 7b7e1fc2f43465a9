import { siblingPage } from '../../session/page'

let started = false

async function fetchFiles() {
  const address = siblingPage('index.html')
  const page = new DOMParser().parseFromString(await (await fetch(address)).text(), 'text/html')
  const files = page.querySelectorAll('script[type=module], link[rel=modulepreload], link[rel=stylesheet]')
  const paths = [...files].flatMap((file) => file.getAttribute('src') ?? file.getAttribute('href') ?? [])
  // Plain requests, because iOS ignores prefetch links.
  await Promise.all(paths.map(async (path) => (await fetch(new URL(path, address).href)).blob()))
}

/** Brings the index page's files into the cache while the user is still typing. */
export function prefetchIndexPage() {
  if (started) return
  started = true
  fetchFiles().catch(() => (started = false))
}
