import type { Credentials } from '@shared/account/credentials'
import { deviceIdentity } from '@shared/account/deviceIdentity'
import { Refusal, reportUnexpected } from '@shared/server/failure'
import { loginApi } from '@shared/server/shopApi'
import type { Edition, EditionOffer, FunctionRight } from '@shared/session/records'
import { stored } from '@shared/session/stored'
import { appStore } from '@shared/store/appStore'
import { shopStored } from '../stored'
import { forgetFormerAccount } from './endSession'
import { loadReferenceLists } from './referenceLists'
import { sessionReady } from './sessionState'

const PRICE_RIGHTS: Record<number, string> = {
  2205: 'inP1',
  2210: 'inP2',
  2215: 'inP3',
  2220: 'outP1',
  2225: 'outP2',
  2230: 'outP3',
  2233: 'lowestP',
  2240: 'kcjP',
  2245: 'scjsP',
  2250: 'zjxP',
  2255: 'zjjP',
  2260: 'inPE1',
  2265: 'inPE2',
  2270: 'inPE3',
  2275: 'outPE1',
  2280: 'outPE2',
  2285: 'outPE3',
  2286: 'lowestPE',
}

const priceRights = (rights: FunctionRight[]) =>
  Object.fromEntries(
    rights
      .filter(({ FunctionCode }) => FunctionCode in PRICE_RIGHTS)
      .map(({ FunctionCode, OperRight }) => [PRICE_RIGHTS[FunctionCode], Number(OperRight)]),
  )

/** These logins run in the background. Their code is fetched only now, so that the first screen comes faster. */
function loginToOtherServers(credentials: Credentials, hasSupplyChain: boolean) {
  import('@shared/account/steward').then(({ loginSSO }) => loginSSO(credentials)).catch(reportUnexpected)
  if (hasSupplyChain)
    import('@shared/server/supplyServer').then(({ formLogin }) => formLogin(credentials)).catch(reportUnexpected)
}

/** Lets this page's screens work with the session that is stored. */
export function takeUpSession() {
  import('@shared/chat/imStore').then(({ imStore }) => imStore.connect())
  appStore.updateRefreshState()
  sessionReady.value = true
}

/**
 * Logs in again, in spite of the spelling: to one edition of the account, whose session it stores. Resolves as soon as
 * screens can work; the rest loads behind them.
 */
export async function loginAgin(offer: EditionOffer, credentials: Credentials) {
  sessionReady.value = false
  const reply = await loginApi.LoginGVAgain({ ...offer, UniqueIdentity: deviceIdentity() }, true)
  const edition = reply.ProductVersion.split(':')[0] as Edition
  const { OperatorID } = reply
  forgetFormerAccount()
  shopStored.sessionAccount.set(credentials.logincode)
  stored.loginMess.set({ ...reply, ProductVersion: edition })
  stored.gvToken.set(reply.GvToken)
  stored.ProductVersion.set(edition)

  const [operator, rights, options, warehouses, serviceClasses, company] = await Promise.all([
    loginApi.getUserMess({ ID: OperatorID }, true),
    loginApi.getUserFunction({ RightKind: 1, MasterID: OperatorID, TypeCode: '', type: edition }, true),
    loginApi.getOperatorInfo({ OperatorID }),
    loginApi.getStorageList(),
    loginApi.getServiceClass(),
    loginApi.getOperatorBaseInfo(),
  ])
  if (!rights) throw new Refusal('未能取得您的操作权限，请重新登录')
  stored.loginUserinfo.set(operator)
  stored.functionData.set(rights)
  stored.operatorData.set(options)
  stored.storage.set(warehouses)
  stored.serviceClass.set(serviceClasses)
  stored.operatorbaseinfo.set(company)
  stored.priceRight.set(priceRights(rights))

  loadReferenceLists(company.EntInnerCode).catch(reportUnexpected)
  loginToOtherServers(credentials, !!company.MainOutUrl)
  takeUpSession()
  loginApi.getPrintUser().then(stored.printUser.set, reportUnexpected)
}
