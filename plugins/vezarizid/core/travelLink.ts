import { webAddress } from '@shared/helpers/webAddress'
import { stored } from '@shared/session/stored'
import { tencentTravelApi } from '@shop/frontOffice/tencentTravelApi'

/** The names by which the travel platform knows the shop and its operator. */
export function travelIdentity() {
  const { PentID = '', EntInnerCode = '', OperationID = '', OperatorName = '' } = stored.operatorbaseinfo.get() ?? {}
  return { bizStoreId: `${PentID}${EntInnerCode}`, bizUserId: OperationID, name: OperatorName, telephone: '' }
}

/** Hands the page over to the platform. False when the shop is no merchant there yet. */
export async function enterTravel() {
  const reply = await tencentTravelApi.loginToTencent(travelIdentity())
  if (!('authUrl' in reply)) return false
  if (webAddress(reply.authUrl)) location.assign(`${reply.authUrl}&config=${encodeURIComponent('{"nav":1}')}`)
  return true
}
