import { delPic } from '@shop/ui/pictures/delPic'
import { watch } from 'vue'

/** The files that were taken off a record. Another record, or a reload, forgets them: the server still uses them. */
export function useDroppedPictures(record: () => unknown) {
  const paths: string[] = []
  watch(record, () => paths.splice(0), { flush: 'sync' })
  return {
    drop: (path: string) => void paths.push(path),
    /** Once the record is stored, and before it is reloaded. */
    deleteAll: () => delPic(paths.splice(0)),
  }
}
