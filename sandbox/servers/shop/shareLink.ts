/*
 * Builds a link from the sent domain and a record's ID, and stores a QR picture of it.
 */
import { toDataURL } from 'qrcode'
import { refuse } from '../../core/http'
import { storePicture } from '../pictures'
import { shopActions } from './server'

shopActions({
  async JC08051({ ID, domain }) {
    if (!ID) refuse('请先保存单据')
    const url = `${domain}?id=${encodeURIComponent(ID)}`
    return { url, qrCode: storePicture(await toDataURL(url, { width: 400, margin: 1 })) }
  },
})
