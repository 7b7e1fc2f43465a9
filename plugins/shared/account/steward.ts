import { action, actions } from '../server/actions'
import { reasonOf, unlessRefused } from '../server/failure'
import { withLoading } from '../server/request'
import { ssoApi } from '../server/ssoServer'
import { newService, serviceManagerAxios } from '../server/stewardServers'
import type { StewardOperator } from '../session/records'
import { stored } from '../session/stored'
import { toast } from '../ui/toast'
import type { Credentials } from './credentials'

type OperatorKey = { pentId?: string; operatorId?: string }

const OPERATOR = 'v1/api/kfManager/operator/'

// The steward is an extra: its troubles are no news to someone who is logging in or out.
const quietService = { ...newService, onFailure: undefined }

export const kfManager = {
  ...actions(serviceManagerAxios, {
    getOperator: action<{ operatorID: string }, { carOwnerNum: number; state: number } | null>('operator/getOperator'),
  }),
  ...actions(quietService, {
    getOperatorByRzId: action<{ rzId: string }, StewardOperator | null>(`${OPERATOR}getOperatorByRzId`),
    getUserByClientIdAndOperatorId: action<OperatorKey, { station: string; onlineStatus: boolean } | null>(
      `${OPERATOR}getUserByClientIdAndOperatorId`,
    ),
    changeOperatorState2: action<OperatorKey>(`${OPERATOR}updateOperatorOnlineStatus`),
  }),
}

const ownKey = (): OperatorKey => ({ pentId: stored.ssoUser.get()?.pentid, operatorId: stored.uniqueId.get() })

/** Switches the operator between online and offline. */
export const changeState = (key = ownKey()) => kfManager.changeOperatorState2(key)

/** The service can only switch the state, so it is asked for it first. Does nothing for someone who is no steward. */
export async function setStewardOnline(online: boolean) {
  const key = ownKey()
  const place = key.pentId && key.operatorId && (await kfManager.getUserByClientIdAndOperatorId(key))
  if (!place) return
  stored.userStation.set(place.station)
  if (!!place.onlineStatus !== online) await changeState(key)
}

/** Resolves with the account's id. An account that the service refuses has none. */
async function askForAccount(credentials: Credentials) {
  const login = await ssoApi.applogin(credentials).catch(unlessRefused)
  if (login === 'refused') return
  const { user } = login
  stored.userStation.empty()
  const known = await kfManager.getOperator({ operatorID: user.authid })
  stored.ssoUser.set({ ...user, isUse: !!known, ...(known && { carOwnerNum: known.carOwnerNum, state: known.state }) })
  return user.authid
}

/** Logs in to the single-sign-on service, and ties the account to its steward operator. The shop works without it. */
export async function loginSSO(credentials: Credentials) {
  // The last user of this phone may have left without logging out, so another account's login is removed.
  if (stored.ssoUser.get()?.logincode !== credentials.logincode)
    for (const slot of [stored.ssoUser, stored.uniqueId, stored.operatorInfo, stored.userStation]) slot.remove()

  const rzId = await withLoading(() => askForAccount(credentials)).catch((failure) => {
    toast.failed(`操作有误${reasonOf(failure)}`)
    throw failure
  })
  const operator = rzId && (await kfManager.getOperatorByRzId({ rzId }))
  if (!operator) return
  stored.uniqueId.set(operator.id)
  stored.operatorInfo.set(operator)
  await setStewardOnline(true)
}
