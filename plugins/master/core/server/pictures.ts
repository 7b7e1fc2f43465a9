/*
 * Uploads base64 pictures to the parts-trading server, one request for each photo. Several go as
 * JSON without a token, inside `withLoading`; otherwise the photo goes as a form with the stored
 * token.
 */
import { dataAddress, type PictureUploader } from '@shared/host/pictures'
import { FORM_TYPE, formBody, jsonBody } from '@shared/server/body'
import { uploadAll } from '@shared/server/pictureServers'
import { withLoading } from '@shared/server/request'
import { settings } from '@shared/settings'
import { tradeStored } from '../stored'

const singleAddress = (photo: string) => `data:image/jpg;base64,${photo}`

/** Stores all pictures or, for the caller, none. */
export const tradePictures: PictureUploader = {
  singleAddress,
  async upload({ photos, several }) {
    const requests = photos.map((photo) => ({
      url: `${settings.partsServerBase}v1/client/file/uploadBody/base64`,
      headers: several ? {} : { token: tradeStored.token.get() },
      body: several ? jsonBody({ file: dataAddress(photo) }, FORM_TYPE) : formBody({ file: singleAddress(photo) }),
    }))
    const urls = await (several ? withLoading(() => uploadAll(requests)) : uploadAll(requests))
    // Three photos that bring back two addresses give [], so a partial upload cannot pass for a
    // whole one.
    return urls.length === photos.length ? urls : []
  },
}
