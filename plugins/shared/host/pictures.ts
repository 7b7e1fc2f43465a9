import { parseJson } from '../helpers/records'
import { profile } from '../profile'
import { topEntry } from '../screens/stack'
import { uploadFor } from '../screens/uploads'
import { askHost } from './hostBridge'

interface PictureOptions {
  /** Where the pictures are filed; "sendMessPic" keeps them on the phone, as data addresses. */
  target?: string
  /** The most that the user may pick; without it the host takes one. */
  count?: number
  lockFlag?: number
  /** Runs when the host has answered with pictures, before they are uploaded. */
  onTaken?: () => void
}

export interface TakenPictures {
  target: string
  lockFlag?: number
  /** Base64 JPEG texts. */
  photos: string[]
  /** The host answered with a list. Servers take a batch in another form than a single picture. */
  several: boolean
}

export interface PictureUploader {
  /** Asked before the host is; says why when it refuses. */
  mayUpload?(): boolean
  /** The data address of a picture that was taken alone; without it, as in a batch. */
  singleAddress?(photo: string): string
  /** Resolves with the references of the pictures that were stored, in their order. */
  upload(taken: TakenPictures): Promise<string[]>
}

export const dataAddress = (photo: string) => `data:image/jpeg;base64,${photo}`

export async function takePictures({ target, count, lockFlag, onTaken }: PictureOptions = {}): Promise<string[]> {
  const screen = topEntry()
  const uploader = await profile.pictures()
  if (uploader.mayUpload?.() === false) return []

  const answer = await askHost('Picture', count ? { count } : undefined)
  const list = count ? parseJson(answer) : undefined
  const several = Array.isArray(list)
  const photos = (several ? (list as string[]) : [answer]).filter(Boolean)

  if (!photos.length) return []
  if (target === 'sendMessPic') return photos.map((!several && uploader.singleAddress) || dataAddress)
  onTaken?.()
  return uploadFor(screen, uploader.upload({ photos, several, target: target || 'AppIndex', lockFlag }))
}
