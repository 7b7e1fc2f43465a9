import { markRaw } from 'vue'
import { stored } from '../session/stored'
import { settings } from '../settings'
import { appStore } from '../store/appStore'
import { enterChatroom } from './chatrooms'
import { eventsOf, type ImCredentials } from './events'
import { loadImService } from './service'
import { state } from './state'

export { updateUserUID } from './events'

const SYNC = { db: true, syncSessionUnread: true, syncRobots: true, syncTeams: true, autoMarkRead: true }

type ConnectRequest =
  | {
      type?: 'nim'
      /** Replaces a connection that is already there. */
      force?: boolean
      /** Without it, the account of the shop session. */
      login?: Partial<ImCredentials>
    }
  | { type: 'chatroom'; chatroomId: string }

/** A log-out or another connection, asked for while the client's script is loading, wins. */
let newestRequest = 0

export function logout() {
  newestRequest++
  state.nim?.disconnect()
}

export async function initNimSDK(credentials: ImCredentials) {
  logout()
  const request = newestRequest
  appStore.showLoading()
  const service = await loadImService()
  if (!service || request !== newestRequest) return appStore.hideLoading()
  const options = { ...SYNC, appKey: settings.imAppKey, account: credentials.uid, token: credentials.sdktoken }
  state.nim = markRaw(service.connect(options, eventsOf(credentials)))
}

function shopCredentials(): Partial<ImCredentials> {
  const { PentID, SSOID, YunXinToken } = stored.operatorbaseinfo.get() ?? {}
  return PentID && SSOID ? { uid: `${PentID}_${SSOID}`, sdktoken: YunXinToken } : {}
}

/** Without an account or a message service the app works on without messages, and says nothing. */
export async function connect(request: ConnectRequest = {}) {
  if (request.type === 'chatroom') return enterChatroom(request.chatroomId)
  if (state.nim && !request.force) return
  const { uid, sdktoken } = request.login ?? shopCredentials()
  return uid && sdktoken ? initNimSDK({ uid, sdktoken }) : appStore.hideLoading()
}
