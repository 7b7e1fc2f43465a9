import { useLoad } from '@shared/helpers/async'
import { onShown, useScreen } from '@shared/screens'
import { dialog } from '@shared/ui/dialog'
import type { BarAction } from '@shared/ui/frame/OtActionBar.vue'
import { toast } from '@shared/ui/toast'

/** What a detail screen shows. After an edit it is loaded again, and the list below hears of the change. */
export function useStoredRecord<Whole>(load: () => Promise<Whole>) {
  const screen = useScreen()
  const record = useLoad(load)
  onShown(({ handed }) => {
    if (!handed?.reload) return
    screen.onLeaveHandBack(() => ({ reload: true }))
    return record.reload()
  })
  return record
}

interface Removal {
  remove: () => Promise<unknown>
  question?: () => string
  title?: string
  tell?: () => void
}

/** Asks, deletes, and goes back to a list that then starts anew. */
export function useDeleteAction({
  remove,
  question = () => '您确定要删除当前数据吗？',
  title = '提示',
  tell = () => toast.info('操作成功！'),
}: Removal): BarAction {
  const screen = useScreen()
  async function onClick() {
    if (!(await dialog.confirm(question(), { title, danger: true }))) return
    await remove()
    tell()
    await screen.handBack({ reload: true })
  }
  return { text: '删除', type: 'warning', onClick }
}

/** The words that most records are deleted with. */
export const PLAIN_REMOVAL = { question: () => '您确定要删除吗？', tell: () => toast.succeed('删除成功') }
