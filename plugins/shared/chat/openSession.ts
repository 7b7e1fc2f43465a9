/*
 * Controls the session that is open on screen: its id, the entries shown with their time tags, and
 * the paging to older messages. Changes to the display run through `updateCurrSessionMsgs`.
 * `currSessionLastMsg` holds the oldest message loaded, from which the next older page is asked;
 * this is why a page must be handed over with its oldest message first.
 */
import { ask, withLoadingFlag } from './calls'
import { entriesAfter, replaceEntry, withTimeTags } from './lists'
import { parseRobotMsg } from './normalise'
import type { Message, Recipient } from './records'
import type { ImClient, PageRequest } from './service'
import { localMsglimit, state } from './state'

type DisplayChange =
  | { type: 'init' | 'destroy' }
  | { type: 'put'; msg: Message }
  | { type: 'concat'; msgs: Message[] }
  | { type: 'replace'; idClient: string; msg: Message }

export function updateCurrSessionId(change: { type: 'init'; sessionId: string } | { type: 'destroy' }) {
  state.currSessionId = change.type === 'init' ? change.sessionId : null
}

/** Also after a reconnection, which leaves the older pages to be loaded again. */
function display(msgs: Message[]) {
  state.currSessionMsgs = withTimeTags(msgs)
  // Stored messages run from old to new, so the first is the anchor for paging.
  state.currSessionLastMsg = msgs[0] ?? null
  resetNoMoreHistoryMsgs()
}

export function updateCurrSessionMsgs(change: DisplayChange) {
  const { currSessionId: id, currSessionMsgs: shown } = state
  switch (change.type) {
    case 'init':
      // Only the newest stored messages are shown, up to the limit; without an open session
      // nothing happens.
      return id ? display(state.msgs[id]?.slice(-localMsglimit) ?? []) : undefined
    case 'put':
      // In an empty session the first message to arrive becomes the anchor.
      state.currSessionLastMsg ??= change.msg
      return void shown.push(...entriesAfter(shown[shown.length - 1], change.msg))
    case 'concat':
      // With messages 5 to 9 shown, a page of 2 to 4 moves the anchor from 5 to 2.
      state.currSessionLastMsg = change.msgs[0] ?? state.currSessionLastMsg
      return void shown.unshift(...withTimeTags(change.msgs))
    case 'replace':
      return replaceEntry(shown, change.idClient, change.msg)
    case 'destroy':
      updateCurrSessionId({ type: 'destroy' })
      return display([])
  }
}

export function sendMsgReceipt() {
  const session = state.sessionMap[state.currSessionId ?? '']
  if (session?.scene === 'p2p' && session.lastMsg) state.nim?.sendMsgReceipt(session.lastMsg)
}

export function setCurrSession(sessionId?: string | null) {
  if (!sessionId) return
  updateCurrSessionId({ type: 'init', sessionId })
  // Without a client the id is still kept, so a later 'init' knows what to show.
  if (!state.nim) return
  state.nim.setCurrSession(sessionId)
  updateCurrSessionMsgs({ type: 'init' })
  sendMsgReceipt()
}

export function resetCurrSession() {
  state.nim?.resetCurrSession()
  updateCurrSessionMsgs({ type: 'destroy' })
}

export const setNoMoreHistoryMsgs = () => void (state.noMoreHistoryMsgs = true)
export const resetNoMoreHistoryMsgs = () => void (state.noMoreHistoryMsgs = false)

async function showOlderPage(
  { scene, to }: Recipient,
  fetchPage: (nim: ImClient, page: PageRequest) => Promise<Message[]>,
) {
  if (!state.nim) return
  // Remembered before the request, to be compared with the state after it.
  const { currSessionId, currSessionLastMsg: anchor } = state
  const page = {
    scene,
    to,
    limit: localMsglimit,
    before: anchor ? { idServer: anchor.idServer, time: anchor.time } : undefined,
  }
  const msgs = await withLoadingFlag(() => ask((nim) => fetchPage(nim, page)))
  // Meanwhile the user may have left the session, or a second pull may have brought this same page.
  if (currSessionId !== state.currSessionId || anchor !== state.currSessionLastMsg) return
  if (msgs.length) updateCurrSessionMsgs({ type: 'concat', msgs: msgs.map(parseRobotMsg) })
  else setNoMoreHistoryMsgs()
}

/**
 * Local messages are turned round to bring the oldest to the front, as 'concat' expects.
 */
export const getLocalMsgs = (session: Recipient) =>
  showOlderPage(session, async (nim, page) => (await nim.getLocalMsgs(page)).reverse())

export const getHistoryMsgs = (session: Recipient) => showOlderPage(session, (nim, page) => nim.getHistoryMsgs(page))
