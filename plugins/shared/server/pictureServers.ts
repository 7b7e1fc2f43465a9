import { dataAddress, type PictureUploader, type TakenPictures } from '../host/pictures'
import { stored } from '../session/stored'
import { settings } from '../settings'
import { toast } from '../ui/toast'
import { formBody, jsonBody } from './body'
import { Refusal, untold } from './failure'
import { post, type Server, type WireRequest, withLoading } from './request'
import { shopServerBase } from './shopServer'
import { signedKey } from './signatures'

interface UploadReply {
  success?: boolean
  discussionId?: string
  code?: number
  url?: string
  data?: { url?: string } | null
}

/** What was refused or lost on its way is left out; it only fails when the connection took all. */
export async function thoseStored(uploads: Promise<string>[]): Promise<string[]> {
  const outcomes = await Promise.allSettled(uploads)
  if (outcomes.every(({ status }) => status === 'rejected')) await uploads[0]
  return outcomes.flatMap((outcome) => (outcome.status === 'fulfilled' && outcome.value) || [])
}

/** Posts all at once. */
export function uploadAll(requests: WireRequest[]): Promise<string[]> {
  const uploads = requests.map((request) => {
    const server: Server<UploadReply> = {
      timeout: 60_000,
      request: () => request,
      read: (reply) =>
        (reply.success && reply.discussionId) || (reply.code === 200 && (reply.url ?? reply.data?.url)) || '',
      onFailure: ({ message }) => toast.failed(message),
    }
    return post<string>(server, { action: request.url, data: undefined })
  })
  return thoseStored(uploads)
}

export function uploadToFileService({ photos, several }: TakenPictures) {
  const url = `${settings.fileServiceBase}/ortavnet-client/v1/api/sys/file/upload/base64`
  const [headers, encode] = [signedKey(), several ? jsonBody : formBody]
  return uploadAll(photos.map((photo) => ({ url, headers, body: encode({ file: dataAddress(photo) }) })))
}

/** One picture in the envelope of the shop server, which the employee server shares. */
export const pictureRequest = (url: string, sessionid: string | undefined, data: object): WireRequest => ({
  url,
  body: jsonBody({
    data: {
      picType: 'jpg',
      month: stored.operatorbaseinfo.get()?.CreateSysMonth,
      pentid: stored.loginMess.get()?.PentID,
      piccategory: '',
      ...data,
    },
    extra: '',
    clienttype: 'app',
    sessionid,
  }),
})

async function uploadToShopServer({ photos, several, target, lockFlag }: TakenPictures) {
  const session = stored.loginMess.get()
  if (!session?.PentID) throw untold(new Refusal('pentid不存在，请重新登录后尝试！'))
  const url = `${shopServerBase()}img/${target}`
  const sessionid = several ? session.OperatorID : settings.uploadSessionId
  const rest = { gvToken: stored.gvToken.get(), flagpicsuo: lockFlag ?? '' }
  const requests = photos.map((picCode) => pictureRequest(url, sessionid, { picCode, ...rest }))
  return several ? withLoading(() => uploadAll(requests)) : uploadAll(requests)
}

/** Resolves with the stored picture's path; with nothing when the server refused it. */
export async function uploadSignature(picCode: string): Promise<string | undefined> {
  const data = { picCode, picType: 'jpeg', piccategory: 'sign' }
  const request = pictureRequest(`${shopServerBase()}img/AppIndex`, stored.loginMess.get()?.OperatorID, data)
  const [path] = await withLoading(() => uploadAll([request]))
  if (!path) toast.failed('签名上传失败')
  return path
}

export const shopPictures: PictureUploader = {
  mayUpload() {
    const known = !!stored.loginMess.get()?.PentID
    if (!known) toast.info('pentid不存在，无法上传图片')
    return known
  },
  upload: (taken) => (taken.target === 'bxBill' ? uploadToFileService(taken) : uploadToShopServer(taken)),
}
