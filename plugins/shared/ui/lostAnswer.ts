import { TransportFailure } from '../server/failure'
import { dialog } from './dialog'

/** For a write that makes something new: after a lost answer it may exist, and a second tap would make another. */
export const warnIfLost = <Reply>(request: Promise<Reply>, whereToLook: string) =>
  request.catch(async (error) => {
    if (error instanceof TransportFailure) {
      error.untold = false
      await dialog.alert(`${error.message}。请先到${whereToLook}查看，避免重复提交。`, '结果未知')
    }
    throw error
  })
