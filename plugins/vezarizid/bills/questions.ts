// What editors ask and answer in the same words. Each gives yes or no, so that a command reads as one line of `&&`.
import { useScreen } from '@shared/screens'
import { dialog } from '@shared/ui/dialog'
import { toast } from '@shared/ui/toast'

export const askToLeave = () => dialog.confirm('确定要离开此页吗？', { danger: true })

/** Asks before a step back. Gives the way out that does not ask. */
export function useLeaveQuestion() {
  const screen = useScreen()
  screen.guardLeaving(askToLeave)
  return function leave(steps = 1) {
    screen.guardLeaving(undefined)
    return screen.close(steps)
  }
}

/** Before changes are lost. No answer means that the user stays with them. */
export const askToSave = () => dialog.either('数据未保存，是否保存？', '否', '是')

/** The way into a goods bill names its party. Until it has goods, too, there is nothing to lose. */
export const isBegun = ({ master, details }: { master: { BillNo: string }; details: unknown[] }) =>
  !!master.BillNo || details.length > 0

/** Before the drafts open, whose choice takes the bill's place. No answer, or a save that fails its checks, keeps it. */
export async function mayBeReplaced(isUnsaved: boolean, checkAndSave: () => Promise<boolean>) {
  const answer = isUnsaved ? await askToSave() : '否'
  if (answer === '否') return true
  if (!answer || !(await checkAndSave())) return false
  toast.info('保存成功！')
  return true
}
