import OtChooser from '@shared/ui/choosers/OtChooser.vue'
import { showPopup } from '@shared/ui/frame/showPopup'
import type { useCamera } from '@shared/ui/pictures/useCamera'
import { toast } from '@shared/ui/toast'

const MOST_AT_ONCE = 9

/** Takes pictures for a group of at most `most`. Those that find no room are left out. */
export async function takeForGroup(
  camera: ReturnType<typeof useCamera>,
  held: () => number,
  most: number,
  fullText = `最多可上传${most}张图片`,
  target?: string,
) {
  const isFull = held() >= most
  const taken = isFull ? [] : await camera.take(target, Math.min(most, MOST_AT_ONCE))
  const room = most - held()
  if (isFull || taken.length > room) toast.info(fullText)
  return taken.slice(0, Math.max(0, room))
}

interface Choices {
  view(): unknown
  remove?(): unknown
}

/** What a tap on a picture under edit offers. */
export function offerPicture({ view, remove }: Choices, title = '更多操作') {
  const options = [{ text: '查看大图', value: view }, ...(remove ? [{ text: '删除', value: remove }] : [])]
  const onChoose = ({ value }: (typeof options)[number]) => value()
  showPopup(OtChooser, { title, describe: '请选择', options, onChoose })
}

/** The same menu over a picture that is only shown. */
export const offerView = ({ view }: Choices) => offerPicture({ view })
