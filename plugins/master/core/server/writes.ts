import { Refusal, untold } from '@shared/server/failure'
import type { PartsReply } from './clients'

/** The JSON client lets code 402 pass, which is no proof that anything was written. */
export async function written<Reply extends PartsReply>(request: Promise<Reply>) {
  const reply = await request
  if (reply.code !== 200) throw untold(new Refusal(reply.msg || '操作未成功', reply))
  return reply
}
