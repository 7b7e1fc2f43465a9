import { hasInjectionContext, inject } from 'vue'
import { delay } from '../helpers/async'
import { Overtaken } from '../server/failure'
import { toast } from '../ui/toast'
import { entries, topEntry, type Entry } from './stack'
import { ENTRY } from './useScreen'

/**
 * Pictures on their way to a server belong to the screen that they were taken on, and to the record that it showed.
 * Once either is gone, the upload ends without a word. `isWhole` tells whether each picture got through.
 */
export async function uploadFor<T>(screen: Entry | undefined, upload: Promise<T>, isWhole: (stored: T) => boolean) {
  const isWanted = () => !screen || (screen.uploads.has(outcome) && entries.value.includes(screen))
  const outcome: Promise<boolean> = upload.then(
    (stored) => isWanted() && isWhole(stored),
    () => false,
  )
  screen?.uploads.add(outcome)
  try {
    const stored = await upload
    if (!isWanted()) throw new Overtaken()
    return stored
  } finally {
    screen?.uploads.delete(outcome)
  }
}

/** Whether pictures for the record on the screen are on their way. */
export const isUploading = () => !!topEntry()?.uploads.size

/** What a command waits for before it works with the record. False when a picture was lost, which the user has been told. */
export async function picturesArrived() {
  const uploads = topEntry()?.uploads
  let areWhole = true
  if (uploads?.size) toast.info('图片上传中，请稍候')
  while (uploads?.size) {
    const outcomes = await Promise.all(uploads)
    areWhole &&= outcomes.every(Boolean)
    // Whoever has taken them puts them into the record first.
    await delay(0)
  }
  return areWhole
}

/** For a screen on which another record takes the place of the one at hand: gives the way to forget its uploads. */
export function useRecordUploads() {
  const screen = hasInjectionContext() ? inject(ENTRY, undefined) : undefined
  return function forget() {
    if (screen?.uploads.size) toast.info('未传完的图片没有保留')
    screen?.uploads.clear()
  }
}
