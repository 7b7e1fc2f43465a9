import { createHash } from 'node:crypto'
import { readFileSync } from 'node:fs'
import { runInNewContext } from 'node:vm'
import type { Settings } from '../../plugins/shared/settings'

const page = { window: {} as { ortavSettings: Settings }, location: { origin: '' } }
runInNewContext(readFileSync('public/settings.js', 'utf8'), page)

/** The servers check signatures against the same keys that the apps are given. */
export const settings = page.window.ortavSettings

/** Not the apps' own digest, so that a fault in that one would show. */
export const md5 = (text: string) => createHash('md5').update(text).digest('hex')

/** How the trading platform's services sign a request's time. */
export const uploadChecksum = (time: unknown) => md5(`${settings.uploadAppKey}${time}${settings.uploadMixIn}`)
