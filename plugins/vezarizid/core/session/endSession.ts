import { leaveForLogin } from '@shared/account/credentials'
import { forgetShopLogin } from '@shared/account/forgetLogins'
import { nativeBridge } from '@shared/host/nativeBridge'
import { isPlugIn } from '@shared/profile'
import { stored } from '@shared/session/stored'
import { shopStored } from '../stored'

function forgetMenus() {
  stored.menudetail_list.remove()
  for (const editionSuffix of ['', 'garviolt', 'delmora']) shopStored.menu_top(editionSuffix).remove()
}

// prettier-ignore
const OF_THE_ACCOUNT = [
  'gvToken', 'loginMess', 'ProductVersion', 'ssoUser', 'gylUserInfo', 'loginUserinfo', 'functionData', 'priceRight',
  'uniqueId', 'operatorInfo', 'operatorbaseinfo', 'daikeright', 'gylToken',
] as const

/** After a login of another account, perhaps in the employee app, nothing of the former session is shown or used. */
export function forgetFormerAccount() {
  const former = shopStored.sessionAccount.get()
  if (!former || former === stored.loginName.get()) return
  for (const key of OF_THE_ACCOUNT) stored[key].remove()
  forgetMenus()
}

export async function leaveSession() {
  await forgetShopLogin()
  nativeBridge.LoginOut()
  forgetMenus()
  leaveForLogin()
}

/** The login was taken over. As a plug-in the app only drops the token: the session is the host's. */
export async function forceLogOut() {
  stored.gvToken.empty()
  if (!isPlugIn()) await leaveSession()
}
