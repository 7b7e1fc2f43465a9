import { TransportFailure } from '../server/failure'
import { dialog } from './dialog'

/** Without an answer, nobody knows whether a write was done. `tell` says so before the failure goes on. */
export const onLost = <Reply>(request: Promise<Reply>, tell: (failure: TransportFailure) => Promise<void>) =>
  request.catch(async (error) => {
    if (error instanceof TransportFailure) await tell(error)
    throw error
  })

/** For a write that makes something new: after a lost answer it may exist, and a second tap would make another. */
export const warnIfLost = <Reply>(request: Promise<Reply>, whereToLook: string) =>
  onLost(request, (failure) => {
    failure.untold = false
    return dialog.alert(`${failure.message}。请先到${whereToLook}查看，避免重复提交。`, '结果未知')
  })
