import { protectedStore } from '@shared/host/protectedStore'
import { Refusal, untold } from '@shared/server/failure'
import { settings } from '@shared/settings'
import { accountApi } from '../accountApi'
import { connectMessages } from '../messages'
import type { UserRecord } from '../records'
import { tradeStored } from '../stored'
import { tradeStore } from '../tradeStore'

async function refresh(id?: string) {
  const { data } = await accountApi.getUserInfo({ id })
  if (tradeStored.userid.get() !== id) throw new Refusal('用户已切换')

  if (!data) throw untold(new Refusal('未能取得您的用户信息，请重新登录'))
  const { password, token, [settings.imTokenField]: imToken, ...user } = data
  tradeStored.loginname.set(data.loginCode)
  tradeStore.updateUserInfo(user as unknown as UserRecord)
  connectMessages(data.yxId, imToken as string | undefined)
  if (password) await protectedStore.set('tradePassword', String(password))
}

let running: { id?: string; done: Promise<void> } | undefined

/** Refreshes the stored user record, which is kept without its secrets. Callers that overlap share one request. */
export function getUserInfo(): Promise<void> {
  const id = tradeStored.userid.get()
  if (!running || running.id !== id) running = { id, done: refresh(id).finally(() => (running = undefined)) }
  return running.done
}
