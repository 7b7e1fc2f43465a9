import { CITY, PROVINCE } from '../browser/map/town'
import { Content, route } from '../core/http'
import { bundle } from '../core/pages'

let script: Promise<string> | undefined

/** The map service's web script, which calls the page back once it stands. */
route('/sandbox/map.js', async ({ query: { callback = '' } }) => {
  const service = await (script ??= bundle(['sandbox/browser/map/service.ts']))
  return new Content('text/javascript; charset=utf-8', service + (/^\w+$/.test(callback) ? `${callback}()` : ''))
})

/** Every place that the sandbox knows lies in the one city. */
route('/reverse_geocoding/v3/', ({ query: { callback = '' } }) => {
  const reply = { status: 0, result: { addressComponent: { province: PROVINCE, city: CITY } } }
  return new Content('text/javascript; charset=utf-8', `${callback.replace(/\W/g, '')}(${JSON.stringify(reply)})`)
})
