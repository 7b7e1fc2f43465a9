import { md5 } from '../helpers/md5'
import { settings } from '../settings'

export const newNonce = () => Math.floor(Math.random() * 10_000)

/** What the file service and the signed paths of the parts-trading server ask for. */
export function signedKey() {
  const currTime = Date.now()
  return {
    appKey: settings.uploadAppKey,
    currTime,
    checkSum: md5(settings.uploadAppKey + currTime + settings.uploadMixIn),
  }
}

export function ssoSignedHeaders() {
  const [nonce, curtime] = [newNonce(), Date.now()]
  return { appkey: settings.ssoAppKey, nonce, curtime, checksum: md5(settings.ssoMixIn + nonce + curtime) }
}
