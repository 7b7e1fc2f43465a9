import { delay } from '../helpers/async'
import { Overtaken } from '../server/failure'
import { entries, type Entry, topEntry } from './stack'

/** Pictures on their way to a server belong to the screen that they were taken on. Once it is gone, they are dropped. */
export async function uploadFor<T>(screen: Entry | undefined, upload: Promise<T>) {
  screen?.uploads.add(upload)
  try {
    const stored = await upload
    if (screen && !entries.value.includes(screen)) throw new Overtaken()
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
