/*
 * Starts and ends a user's login. Both ways of logging in get a token from `accountApi` and pass
 * it to `openSession`, which clears another user's data before it stores the new token and id.
 */
import { forgetLogins } from '@shared/account/forgetLogins'
import { sameId } from '@shared/helpers/records'
import { nativeBridge } from '@shared/host/nativeBridge'
import { protectedStore } from '@shared/host/protectedStore'
import { reportUnexpected } from '@shared/server/failure'
import { TRADE_RECORDS } from '@shared/session/lifetimes'
import { forgetStored } from '@shared/session/storage'
import { accountApi, type LoginReply } from '../accountApi'
import { tradeStored } from '../stored'
import { leaveCompany } from './company'
import { turnPageToLogin } from './pages'

/** Stores a confirmed token. When it is another user's, nothing of the former one stays. */
export async function openSession({ token, userId }: LoginReply) {
  // Has to be compared before `userid` is overwritten below.
  if (!sameId(userId, tradeStored.userid.get())) {
    forgetStored(TRADE_RECORDS)
    leaveCompany()
    await protectedStore.remove('tradePassword')
  }
  tradeStored.token.set(token)
  tradeStored.userid.set(String(userId))
}

export async function loginByPassword(loginCode: string, password: string) {
  await openSession(await accountApi.login({ loginCode, password }))
  tradeStored.loginname.set(loginCode)
  // `openSession` keeps the company of a returning user, so it is emptied here.
  tradeStored.clientid.empty()
  // Comes after `openSession`, which would remove the password when the user differs.
  await protectedStore.set('tradePassword', password)
}

export async function loginByCode(mobile: string, no: string) {
  await openSession(await accountApi.msgLogin({ mobile, no }))
  tradeStored.loginname.set(mobile)
}

/**
 * The server call is not awaited and its failure is only reported, so logging out goes on without
 * a network.
 */
export async function logOut() {
  // Sent while the token is still stored.
  accountApi.loginOut({ userId: tradeStored.userid.get() }).catch(reportUnexpected)
  await forgetLogins()
  nativeBridge.LoginOut()
  turnPageToLogin()
}
