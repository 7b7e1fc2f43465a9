import { Refusal, TransportFailure, untold } from '@shared/server/failure'
import { dialog } from '@shared/ui/dialog'
import type { PartsReply } from '../core/server/clients'

/** The JSON client lets code 402 pass, which is no proof that anything was written. */
export async function written<Reply extends PartsReply>(request: Promise<Reply>) {
  const reply = await request
  if (reply.code !== 200) throw untold(new Refusal(reply.msg || '操作未成功', reply))
  return reply
}

/** For a write that makes something new: after a lost answer it may exist, and a second tap would make another. */
export const created = <Reply extends PartsReply>(request: Promise<Reply>, whereToLook: string) =>
  written(request).catch(async (error) => {
    if (error instanceof TransportFailure) {
      error.untold = false
      await dialog.alert(`${error.message}。请先到${whereToLook}查看，避免重复提交。`, '结果未知')
    }
    throw error
  })
