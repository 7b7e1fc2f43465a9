import { TransportFailure } from '../server/failure'
import { dialog } from './dialog'

/**
 * For a write that costs money or stock, and whose request has no id of ours: after a lost answer it may have been done,
 * and a second tap would do it again.
 */
export const warnIfLost = <Reply>(request: Promise<Reply>, whereToLook: string) =>
  request.catch(async (error) => {
    if (error instanceof TransportFailure) {
      error.untold = false
      await dialog.alert(`${error.message}。请先到${whereToLook}查看，避免重复提交。`, '结果未知')
    }
    throw error
  })
