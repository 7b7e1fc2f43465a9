import { hasInjectionContext, inject } from 'vue'
import { delay } from '../helpers/async'
import { Overtaken } from '../server/failure'
import { entries, topEntry, type Entry } from './stack'
import { ENTRY } from './useScreen'

/**
 * Pictures on their way to a server belong to the screen that they were taken on, and to the record that it showed. Once
 * either is gone, they are dropped.
 */
export async function uploadFor<T>(screen: Entry | undefined, upload: Promise<T>) {
  screen?.uploads.add(upload)
  try {
    const stored = await upload
    if (screen && !(screen.uploads.has(upload) && entries.value.includes(screen))) throw new Overtaken()
    return stored
  } finally {
    screen?.uploads.delete(upload)
  }
}

/** Whether pictures for the record on the screen are on their way. */
export const isUploading = () => !!topEntry()?.uploads.size

/** What a command waits for before it works with the record. */
export async function picturesArrived() {
  const uploads = topEntry()?.uploads
  while (uploads?.size) {
    await Promise.allSettled(uploads)
    // Whoever has taken them puts them into the record first.
    await delay(0)
  }
}

/** For a screen on which another record takes the place of the one at hand: gives the way to forget its uploads. */
export function useRecordUploads() {
  const screen = hasInjectionContext() ? inject(ENTRY, undefined) : undefined
  return () => screen?.uploads.clear()
}
