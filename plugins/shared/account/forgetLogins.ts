import { protectedStore } from '../host/protectedStore'
import { stored } from '../session/stored'

/** The shop app and the employee app share one account, and keep it also when another app handed it over. */
export async function forgetShopLogin() {
  for (const key of ['gvToken', 'loginMess'] as const) stored[key].empty()
  for (const key of ['sfToken', 'gylToken', 'gylMallToken', 'daikeright'] as const) stored[key].remove()
  for (const key of ['ssoUser', 'uniqueId', 'operatorInfo', 'operatorbaseinfo'] as const) stored[key].remove()
  await Promise.all((['loginPassword', 'gv_password', 'sf_password'] as const).map(protectedStore.remove))
}

/** For a log-out from any app: they open each other, so the phone keeps nothing that opens one or that a server accepts. */
export async function forgetLogins() {
  stored.tradeToken.empty()
  await Promise.all([forgetShopLogin(), protectedStore.remove('tradePassword')])
}
