import { leaveForLogin } from '@shared/account/credentials'
import { nativeBridge } from '@shared/host/nativeBridge'
import { protectedStore } from '@shared/host/protectedStore'
import { isPlugIn } from '@shared/profile'
import { stored } from '@shared/session/stored'
import { shopStored } from '../stored'

function forgetIdentity() {
  const { uniqueId, operatorInfo, operatorbaseinfo, daikeright, gylToken } = stored
  for (const slot of [uniqueId, operatorInfo, operatorbaseinfo, daikeright, gylToken]) slot.remove()
}

function forgetMenus() {
  stored.menudetail_list.remove()
  for (const editionSuffix of ['', 'garviolt', 'delmora']) shopStored.menu_top(editionSuffix).remove()
}

/** After a login of another account, perhaps in the employee app, nothing of the former session is shown or used. */
export function forgetFormerAccount() {
  const former = shopStored.sessionAccount.get()
  if (!former || former === stored.loginName.get()) return
  for (const key of ['gvToken', 'loginMess', 'ProductVersion', 'ssoUser', 'gylUserInfo'] as const) stored[key].remove()
  for (const key of ['loginUserinfo', 'functionData', 'priceRight'] as const) stored[key].remove()
  forgetIdentity()
  forgetMenus()
}

/** Takes from this phone what would let the next person act as the operator. The token is the caller's affair. */
export async function forgetOperator() {
  forgetIdentity()
  await Promise.all([protectedStore.remove('loginPassword'), protectedStore.remove('gv_password')])
  nativeBridge.LoginOut()
}

export function leaveSession() {
  stored.gvToken.empty()
  forgetMenus()
  leaveForLogin()
}

/** The login was taken over. As a plug-in the app only drops the token: the session is the host's. */
export async function forceLogOut() {
  stored.gvToken.empty()
  if (isPlugIn()) return
  await forgetOperator()
  leaveSession()
}
