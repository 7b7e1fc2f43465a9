import { useScreen } from '@shared/screens'
import { TransportFailure } from '@shared/server/failure'
import { dialog } from '@shared/ui/dialog'

/** A write whose answer is lost may have been made. The user is told where to look, and that screen loads anew. */
export function useLostAnswer() {
  const screen = useScreen()
  return (write: Promise<unknown>) =>
    write.catch(async (failure) => {
      if (failure instanceof TransportFailure && screen.isTop()) {
        screen.onLeaveHandBack(() => ({ reload: true }))
        await dialog.alert('未收到服务器的回复，结果未知。请先返回上一页查看，再决定是否重试。', '提示')
      }
      throw failure
    })
}
