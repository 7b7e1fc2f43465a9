import { existsSync } from 'node:fs'
import { delimiter, join } from 'node:path'

/** The browser named by `CHROMIUM`, else the first one on the PATH; without either, Playwright takes its own. */
export function systemChromium() {
  const folders = (process.env.PATH ?? '').split(delimiter)
  const names = ['chromium-headless-shell', 'chromium', 'google-chrome']
  const candidates = names.flatMap((name) => folders.map((folder) => join(folder, name)))
  return process.env.CHROMIUM ?? candidates.find((path) => existsSync(path))
}
