import { useScreen } from '@shared/screens'
import { warnIfLost } from '@shared/ui/lostAnswer'

/** A write that failed may have been made all the same: the screen below, where the user looks, loads anew. */
export function useLostAnswer() {
  const screen = useScreen()
  return (write: Promise<unknown>) =>
    warnIfLost(write, '上一页').catch((failure) => {
      screen.onLeaveHandBack(() => ({ reload: true }))
      throw failure
    })
}
