/*
 * Takes pictures in by two routes with different checks: form uploads need a known session or a
 * signer's ID, base64 uploads a checksum over their own `currtime` header. Both hand the content
 * to `storePicture`, and a shop action deletes pictures again.
 */
import { type Fields, route } from '../../core/http'
import { uploadChecksum } from '../../core/settings'
import { pictures, storePicture } from '../pictures'
import { sessions, shopActions } from './server'

/** A signature comes with its sender alone. */
const isKnown = ({ data, sessionid }: Fields) =>
  data?.piccategory === 'sign'
    ? [...sessions.values()].some(({ personId }) => personId === sessionid)
    : sessions.has(data?.gvToken)

route(/^\/api\/img\//, ({ path, origin, body }) => {
  const { data } = body
  if (!isKnown(body) || !data.picCode) return { success: false }
  const discussionId = (path.endsWith('AppAbsoluteIndex') ? `${origin}/api/` : '') + storePicture(data.picCode)
  return { success: true, discussionId, data: { discussionId } }
})

route('/ortavnet-client/v1/api/sys/file/upload/base64', ({ headers, origin, body }) => {
  const signed = headers.checksum === uploadChecksum(headers.currtime)
  return signed ? { code: 200, url: `${origin}/${storePicture(body.file)}` } : { code: 403, msg: '签名错误' }
})

shopActions({
  // The greedy match drops everything through the last `/api/`, so a full address and the bare
  // name delete the same entry.
  TY01020: ({ path }) => void pictures.delete(String(path).replace(/^.*\/api\//, '')),
})
