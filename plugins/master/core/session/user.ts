/*
 * Fetches the current user's record, stores it and connects the messages with its id and token. A
 * password in the reply goes to `protectedStore` instead of the record.
 */
import { protectedStore } from '@shared/host/protectedStore'
import { existing } from '@shared/server/failure'
import { settings } from '@shared/settings'
import { accountApi } from '../accountApi'
import { connectMessages } from '../messages'
import type { UserRecord } from '../records'
import { tradeStored } from '../stored'
import { tradeStore } from '../tradeStore'

async function refresh() {
  const data = existing((await accountApi.getUserInfo({ id: tradeStored.userid.get() })).data)
  // The computed key takes out the field that `settings.imTokenField` names, so `user` lacks that
  // token too.
  const { password, token, [settings.imTokenField]: imToken, ...user } = data
  tradeStored.loginname.set(data.loginCode)
  tradeStore.updateUserInfo(user as unknown as UserRecord)
  connectMessages(data.yxId, imToken as string | undefined)
  if (password) await protectedStore.set('tradePassword', String(password))
}

/**
 * Cleared on success and failure alike, so a later call asks anew.
 */
let running: Promise<void> | undefined

/** Refreshes the stored user record, which lacks the secrets. A page and its first screen share one request. */
export const getUserInfo = () => (running ??= refresh().finally(() => (running = undefined)))
