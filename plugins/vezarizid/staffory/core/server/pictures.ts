/*
 * Sends taken pictures to the server that their target calls for, and resolves with what that
 * server stored. A "bxBill" goes to the file service whether one or several were taken; otherwise
 * several go to the employee server's upload path, and one goes to the image path of its target.
 */
import type { PictureUploader, TakenPictures } from '@shared/host/pictures'
import { Refusal, untold } from '@shared/server/failure'
import { pictureRequest, thoseStored, uploadAll, uploadToFileService } from '@shared/server/pictureServers'
import { withLoading } from '@shared/server/request'
import { stored } from '@shared/session/stored'
import { settings } from '@shared/settings'
import { staffStored } from '../stored'
import { fetchPost, staffServerBase } from './staffServer'

/**
 * Each picture is a request of its own, so one that fails costs only itself.
 */
function uploadSeveral({ photos }: TakenPictures) {
  const upload = (picCode: string) => fetchPost<string>('/FileUpLoad/FileUpLoad', { picCode, picType: 'jpg' })
  return withLoading(() => thoseStored(photos.map(upload)))
}

/**
 * Only the first picture is read. Without a PentID it refuses before anything is sent.
 */
async function uploadOne({ photos: [picCode], target }: TakenPictures) {
  if (!stored.loginMess.get()?.PentID) throw untold(new Refusal('pentid不存在，请重新登录后尝试！'))
  const data = { picCode, sfToken: staffStored.sfToken.get() }
  return uploadAll([pictureRequest(`${staffServerBase()}/img/${target}`, settings.uploadSessionId, data)])
}

export const staffPictures: PictureUploader = {
  upload(taken) {
    if (taken.target === 'bxBill') return uploadToFileService(taken)
    return taken.several ? uploadSeveral(taken) : uploadOne(taken)
  },
}
