import type { ImClient, ImEvents, ImService } from '../../plugins/shared/chat/service'
import type { HubOperation } from '../servers/im/server'

const connect: ImService['connect'] = ({ appKey, account, token }, events) => {
  const login = { appKey, account, token }
  /** Up to when the peer has read, by session. */
  const receipts = new Map<string, number>()

  const stream = new EventSource(`/im/events?${new URLSearchParams(login)}`)
  stream.onmessage = ({ data }) => {
    const { event, payload } = JSON.parse(data)
    if (event === 'disconnected') stream.close()
    if (event === 'sessions') for (const { id, msgReceiptTime } of payload) receipts.set(id, msgReceiptTime)
    events[event as keyof ImEvents](payload as never)
  }

  // One call after the other, as on a real client's single socket.
  let queue: Promise<unknown> = Promise.resolve()
  const call = (operation: HubOperation) => async (argument?: unknown) => {
    const reply = queue
      .then(() => fetch('/im/call', { method: 'POST', body: JSON.stringify({ ...login, operation, argument }) }))
      .then((response) => response.json())
      .catch(() => ({ error: { code: 'offline', message: '网络连接失败，请检查网络' } }))
    queue = reply
    const { result, error } = await reply
    if (error) throw error
    return result
  }
  const tell = (operation: HubOperation) => (argument?: unknown) => void call(operation)(argument).catch(() => {})

  const client: ImClient = {
    disconnect: () => stream.close(),
    setCurrSession: tell('setCurrSession'),
    resetCurrSession: tell('resetCurrSession'),
    sendMsgReceipt: tell('sendMsgReceipt'),
    isMsgRemoteRead: ({ sessionId, status, time }) => status === 'success' && time <= (receipts.get(sessionId) ?? 0),
    send: (draft) =>
      call('send')(draft).catch((error) => {
        const [time, sessionId] = [Date.now(), `${draft.scene}-${draft.to}`]
        return {
          error,
          msg: { ...draft, idClient: `${time}`, time, sessionId, from: account, flow: 'out', status: 'fail' },
        }
      }),
    deleteSession: call('deleteSession'),
    deleteLocalSession: call('deleteLocalSession'),
    updateLocalSession: call('updateLocalSession'),
    saveLocalTip: call('saveLocalTip'),
    recallMsg: call('recallMsg'),
    getLocalMsgs: call('getLocalMsgs'),
    getHistoryMsgs: call('getHistoryMsgs'),
    markSysMsgRead: call('markSysMsgRead'),
    getUsers: call('getUsers'),
    addFriend: call('addFriend'),
    updateFriend: call('updateFriend'),
    deleteFriend: call('deleteFriend'),
    markInBlacklist: call('markInBlacklist'),
    getTeam: call('getTeam'),
    getTeamMembers: call('getTeamMembers'),
    getChatroomAddress: call('getChatroomAddress'),
    enterChatroom() {
      throw new Error('The sandbox has no live rooms.')
    },
    thumbnail: (url) => url,
    parseRobotTemplate: (template) => template,
  }
  return client
}

window.imService = { connect }
